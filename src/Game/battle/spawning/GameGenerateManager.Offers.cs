/*
 * Builds the row of choices that the player picks from. SpawnChoiceItem fills the places in order:
 * items from nextChoicePrefabSet, perhaps one from specialChoicePrefabSet, then marks. Both kinds
 * of item go through SpawnItemChoice, which resolves the key to an item and puts its script and
 * picture on a common template. Marks take their values from entities that GameManager keeps by
 * index, so these must be rolled before they are read.
 */
namespace Game;

/// <summary>Marks, items and actions that are laid out as an offer instead of being drawn from the deck.</summary>
public sealed partial class GameGenerateManager
{
    public const string ItemChoiceAddress = "UseAbleItem";
    private const int SpecialChoicePercent = 30;

    /// <summary>First the items that must be offered, then now and again a special one, and marks for the places that are left.</summary>
    public List<SceneObject> SpawnChoiceItem(int maxGenerateCount)
    {
        List<SceneObject> offer = SpawnNextChoice(maxGenerateCount);
        bool hasRoomForSpecial = offer.Count < maxGenerateCount && specialChoicePrefabSet.Count > 0;
        // The roll is made only when a place is free and a special key exists. If the special item
        // cannot be built, its place goes to a mark.
        if (hasRoomForSpecial && Chance.Rules.Range(0, 100) < SpecialChoicePercent && SpawnSpecialChoice() is { } special)
            offer.Add(special);
        // With 3 places, one required item and one special, a single mark is rolled. Its index is
        // 0, since marks are numbered apart from the items before them.
        offer.AddRange(SpawnMistNumber(maxGenerateCount - offer.Count, init: true));
        return offer;
    }

    public SceneObject? SpawnAction()
    {
        ActionStatus status = GameManager.Instance.GetActionChoice();
        SceneObject? action = TryCreate($"{status}", $"Failed to load action prefab: {status}");
        if (action != null && action.Get<PlayerActionCtrl>() is { } tap)
            tap.colorType = GameManager.Instance.GetColorType();
        return action;
    }

    /// <param name="init">Rolls a new offer first.</param>
    public List<SceneObject> SpawnMistNumber(int maxGenerateCount, bool init)
    {
        // The list lives outside the guarded action, so marks spawned before a failure stay in it.
        List<SceneObject> marks = [];
        Guard.Run(() =>
        {
            if (init)
                GameManager.Instance.GenerateCurrentActionMarkEntities(maxGenerateCount);
            for (int index = 0; index < maxGenerateCount; index++)
                marks.Add(SpawnMarkObject(GameManager.Instance.GetMarkEntity(index), index));
        });
        return marks;
    }

    public List<SceneObject> ChangeMarkModeSpawnChoiceItem(int maxGenerateCount) => SpawnMistNumber(maxGenerateCount, init: false);

    /// <summary>
    /// Keeps the object and only refills it, so the mark hooks and the chance of being hidden run
    /// again. The index must fit both the current marks and GameManager's entities.
    /// </summary>
    public void RefreshMark(int index) =>
        Fill(BattleController.Instance.getCurrentMarks()[index].Get<MistNumber>()!, GameManager.Instance.RefreshMarkEntity(index), index);

    /// <summary>
    /// Keys that fail are dropped before Take counts, so they use up no place. The query is lazy,
    /// so no object is created beyond the limit.
    /// </summary>
    private List<SceneObject> SpawnNextChoice(int maxGenerateCount) =>
    [
        .. nextChoicePrefabSet.Select(key => SpawnItemChoice(key, $"Failed to load next choice prefab: {key}"))
            .OfType<SceneObject>().Take(maxGenerateCount),
    ];

    private SceneObject? SpawnSpecialChoice()
    {
        string key = Chance.Rules.Pick([.. specialChoicePrefabSet]);
        return SpawnItemChoice(key, $"Failed to load special choice prefab: {key}");
    }

    private static SceneObject? SpawnItemChoice(string key, string complaint)
    {
        // The item is checked first, so an unusable key leaves no half-built object in the scene.
        if (ItemOfChoice(key, complaint) is not { } item
            || TryCreate(ItemChoiceAddress, $"Failed to load common enemy item prefab: {ItemChoiceAddress}") is not { } choice)
            return null;

        MarkItemOnUseChoice tap = choice.Get<MarkItemOnUseChoice>()!;
        tap.colorType = GameManager.Instance.GetColorType();
        tap.operationScript = item.onUseEffect;
        if (choice.Get<DungeonDropChoiceShow>() is { } look)
        {
            look.SetChoiceColor(tap.colorType);
            look.SetPicture(look.contentSprite, item.imageUI);
        }
        return choice;
    }

    /// <summary>Nothing, and the reason in the log, unless the key names an item that can be used.</summary>
    private static ItemSO? ItemOfChoice(string key, string complaint)
    {
        // Only the part before the first blank counts: "12 Potion" gives oid 12.
        if (!int.TryParse(key.Split(' ')[0], out int oid))
            Log.Error($"无法解析itemOid: {key}");
        else if (AddressableResourceLoader<ItemSO>.Instance.GetResource(oid) is not { } item)
            Log.Error(complaint);
        else if (item.onUseEffect is null)
            Log.Error($"Prefab {key} missing OperationScript component");
        else
            return item;
        return null;
    }
}
