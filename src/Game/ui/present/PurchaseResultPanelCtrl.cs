/*
 * Build lays out the page and ties a tap on the veil to closing it; SetPanel then writes the
 * headline for the way of obtaining and adds the items in centred rows of tiles.
 */
namespace Game;

/// <summary>Shows what the player has just got, until the next tap.</summary>
public sealed class PurchaseResultPanelCtrl : NoticePanel
{
    private const int TilesInRow = 4;
    private const float Gap = 36;

    public SceneObject itemContentRoot = null!;
    public Label tipsText = null!;

    /// <summary>
    /// None and unknown values give an empty headline, not an error.
    /// </summary>
    public static string GetObtainTextContent(ObtainType obtainType) => obtainType switch
    {
        ObtainType.Purchase => "购买成功！",
        ObtainType.Claim => "领取成功！",
        ObtainType.Craft => "合成成功！",
        ObtainType.Upgrade => "升级成功！",
        ObtainType.Cancel => "取消成功！",
        _ => "",
    };

    /// <summary>
    /// Rows are added to those already there, so it is meant to be called once for each panel.
    /// </summary>
    public void SetPanel(IEnumerable<ItemSO> items, ObtainType obtainType)
    {
        tipsText.Text = GetObtainTextContent(obtainType);
        // Seven items give a row of four and a row of three; no items give no rows.
        foreach (ItemSO[] itemsOfRow in items.Chunk(TilesInRow))
        {
            // The row takes the full width of its parent, which lets the layout centre a row that
            // is not full.
            SceneObject row = itemContentRoot.Box("Row", (0, 0, itemContentRoot.Rect!.Width, ItemSlotShowUICtrl.Size));
            row.Add<HorizontalLayout>(tiles =>
            {
                tiles.Spacing = Gap;
                tiles.ChildAlignment = Alignment.MiddleCenter;
            });
            foreach (ItemSO item in itemsOfRow)
                ItemSlotShowUICtrl.AddTo(row).InitItemSlot(item);
        }
    }

    [Template(UniversalUIPanels.purchaseResultPanel)]
    private static void Build(SceneObject root)
    {
        PurchaseResultPanelCtrl panel = root.AsPage().Add<PurchaseResultPanelCtrl>();
        root.Veil(0.82f, panel.ClosePanel);
        SceneObject content = root.Layer("Content");
        // Only the content rises; the veil is outside this layer and stays in place.
        content.Add<RiseIn>();
        content.Picture("Rays", Zone.Around(600, 885, 1000, 1000), "ui/rays").Color = Palette.Brass400.WithAlpha(0.22f);
        content.Trim("Ribbon", (150, 820, 900, 130), "ui/ribbon");
        panel.tipsText = content.Label("Headline", (150, 820, 900, 130), Lettering.Title.At(84).Engraved);
        panel.itemContentRoot = content.Box("Items", (120, 1020, 960, 1300));
        panel.itemContentRoot.Add<VerticalLayout>(rows => rows.Spacing = Gap);
        content.Label("Hint", (150, 2400, 900, 60), Lettering.Body.Centered, "点击任意处继续").Object.Add<TMPTextColorBreathEffect>();
    }
}
