namespace Game;

/// <summary>What the shop's rows for buying and selling share: a plate with an item and its name.</summary>
public abstract class TownShopRow : HouseRow
{
    /// <summary>With the gap below the plate, so that nothing jumps when a row has shrunk away.</summary>
    private const float Height = 238;

    public ItemSlotUIBaseCtrl itemSlot = null!;
    public Label titleText = null!;

    public Vector2 IconWorldPosition => itemSlot.Object.Position2;

    protected static T AddTo<T>(SceneObject list, string name) where T : TownShopRow, new()
    {
        SceneObject root = NewRow(list, name, Height);
        return root.Add<T>(row =>
        {
            root.Plate("Plate", (0, 0, Width, 220), "house/row");
            row.itemSlot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(root, "Item", (24, 25, 170, 170));
            row.titleText = root.Label("Title", (220, 24, 560, 52), Lettering.Name.In(Palette.Brass300).OnOneLine);
            row.LayOut(root, HouseWords.All.TownShopPanel);
        });
    }

    private protected abstract void LayOut(SceneObject row, HouseWords.Shop words);

    protected void ShowItem(int oid, int count) => itemSlot.InitItemSlot(InventoryService.ParseToItemSO(oid, useable: true, count));
}
