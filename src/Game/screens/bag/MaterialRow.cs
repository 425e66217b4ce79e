/*
 * Rebuilds a row of material icons and counts from the run's inventory. OnStart registers
 * SetOtherItem with the bag's change event and draws the row once; from then on a change clears
 * the row and lays the entries out again from left to right. OnDestroyed takes the registration
 * back.
 */
namespace Game;

/// <summary>
/// The special materials of the run with their counts, beside the menu button, where they cover no map. Each explains itself while
/// it is held.
/// </summary>
public sealed class MaterialRow : Component
{
    private const float TileSize = 84;
    private const float Gap = 8;

    private DungeonInventoryManager? bag;

    public static MaterialRow AddTo(SceneObject page) => page.Box("Materials", (148, 48, 500, 88)).Add<MaterialRow>();

    public Task SetOtherItem()
    {
        foreach (SceneObject old in Object.Children.ToList())
            old.Destroy();
        // In the swamp the tokens have a display of their own.
        bool hidesTokens = RunningPanelNewCtrl.ShouldHideArea3FactionMaterialsInStandaloneHud();
        float left = hidesTokens ? Area3FactionVsHud.Width + 2 * Gap : 0;
        foreach (Item material in GamePlayInfo.CurrentOrNull?.DungeonInventoryMaterials ?? [])
        {
            // AddEntry returns the width it took: an entry 150 wide puts the next one 150 + 16 =
            // 166 further right. A skipped token takes no room.
            if (!hidesTokens || !IsToken(material))
                left += AddEntry(material, left) + 2 * Gap;
        }
        return Task.CompletedTask;
    }

    protected override void OnStart()
    {
        // Kept in a field so that OnDestroyed unregisters from the same bag. With none, the row is
        // still drawn once below.
        bag = DungeonInventoryManager.InstanceOrNull;
        if (bag != null)
            bag.OnSpecialMaterialChange.RegisterTrigger(SetOtherItem);
        SetOtherItem();
    }

    protected override void OnDestroyed()
    {
        if (bag != null)
            bag.OnSpecialMaterialChange.UnregisterTrigger(SetOtherItem);
    }

    private static bool IsToken(Item material) => RunningPanelNewCtrl.IsArea3FactionMaterial(material.oid);

    /// <summary>
    /// A token shows x3 alone; others have their name in front, or the oid where the name is blank.
    /// </summary>
    private static string CountTextOf(Item material) => IsToken(material)
        ? $"x{material.num}"
        : $"{(string.IsNullOrWhiteSpace(material.name) ? material.oid : material.name)} x{material.num}";

    /// <returns>Its width.</returns>
    private float AddEntry(Item material, float left)
    {
        // An oid without a definition still gets its count, but no explanation on a hold.
        ItemSO? definition = InventoryService.ParseToItemSO(material.oid, useable: true, count: 1);
        SceneObject entry = Object.Layer("Material").Add<Image>(touch => touch.Color = Color.Clear).Object;
        entry.Picture("Icon", (0, 2, TileSize, TileSize)).Show(definition?.imageUI);
        Label count = entry.Label("CountText", Zone.Inset(TileSize + Gap, 0, 0, 0), Lettering.Number.At(34).Left, CountTextOf(material));
        float width = TileSize + Gap + count.PreferredSize().X;
        entry.Rect!.Place(left, 0, width, Object.Rect!.Height);
        if (definition is not null)
            entry.ExplainOnHold(definition.ObjectName, $"特殊材料\n{definition.description}");
        return width;
    }
}
