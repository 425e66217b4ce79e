/*
 * Opens each panel, takes its picture, dismisses it by a tap and waits until no panel is left. The
 * error is also checked for blocking the world while it is open and freeing it afterwards.
 */
namespace Game;

/// <summary>The two panels that wait to be dismissed: what was obtained, and an error.</summary>
public sealed class NoticesScene : ScreenScene
{
    private static int OpenPanels => GlobalUIManager.Instance.panelDic.Count;

    protected override void Build()
    {
        Step("claim five things", () =>
        {
            // Five items exceed a row of four, so the picture shows a full row and a second one
            // with a single tile.
            ShowDesk();
            (int Oid, int Count)[] claimed = [(300019, 1200), (300020, 30), (300021, 5), (300018, 80), (ItemSO.ShopOrbOid, 1)];
            return UiPresentTool.showObtain(
                [.. claimed.Select(item => InventoryService.ParseToItemSO(item.Oid, false, item.Count)!)], ObtainType.Claim);
        });
        Pause(0.4f);
        Picture("obtained");
        // The veil's tap handler closes the panel.
        Step("tap anywhere", () => Tap("Veil"));
        Until("it is closed", () => OpenPanels == 0);

        Step("the service refuses", () => UiPresentTool.showError("迷宫暂时无法进入，请稍后再试。", "1000001"));
        Pause(0.4f);
        Picture("error");
        Check("the world takes no taps", () => World.IsBlocked);
        Step("dismiss it", () => Tap("Dismiss"));
        Until("nothing is left", () => OpenPanels == 0 && !World.IsBlocked && App.Current.Scenes.Find<CanvasWrapper>() == null);
    }
}
