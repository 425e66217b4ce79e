namespace Game;

/// <summary>Shows what the player has just got, until he taps.</summary>
public sealed class PurchaseResultPanelCtrl : NoticePanel
{
    public SceneObject itemContentRoot = null!;
    public Label tipsText = null!;

    public static string GetObtainTextContent(ObtainType obtainType) => obtainType switch
    {
        ObtainType.Purchase => "购买成功！",
        ObtainType.Claim => "领取成功！",
        ObtainType.Craft => "合成成功！",
        ObtainType.Upgrade => "升级成功！",
        ObtainType.Cancel => "取消成功！",
        _ => "",
    };

    public void SetPanel(IEnumerable<ItemSO> items, ObtainType obtainType)
    {
        tipsText.Text = GetObtainTextContent(obtainType);
        foreach (ItemSO item in items)
            ItemSlotShowUICtrl.AddTo(itemContentRoot).InitItemSlot(item);
    }

    [Template(UniversalUIPanels.purchaseResultPanel)]
    private static void Build(SceneObject root)
    {
        PurchaseResultPanelCtrl panel = root.AsPage().Add<PurchaseResultPanelCtrl>();
        root.Veil(0.82f, panel.ClosePanel);
        SceneObject content = root.Layer("Content");
        content.Add<RiseIn>();
        content.Picture("Rays", Zone.Around(600, 885, 1000, 1000), "ui/rays").Color = Palette.Brass400.WithAlpha(0.22f);
        content.Trim("Ribbon", (150, 820, 900, 130), "ui/ribbon");
        panel.tipsText = content.Label("Headline", (150, 820, 900, 130), Lettering.Title.At(84).Engraved);
        panel.itemContentRoot = content.Box("Items", (120, 1020, 960, 1300));
        panel.itemContentRoot.Add<GridLayout>(grid =>
            (grid.CellSize, grid.Spacing, grid.ChildAlignment) =
                (new Vector2(ItemSlotShowUICtrl.Size), new Vector2(36), Alignment.UpperCenter));
    }
}
