namespace Game;

// What stands where.
public sealed partial class RunningPanelNewCtrl
{
    [Template(ForestMainUIPanels.runningPanelNew)]
    private static void Build(SceneObject root)
    {
        root.AsPage().Add<Canvas>(canvas => (canvas.OverrideSorting, canvas.Order) = (true, SortingOrder));
        root.Add<RunningPanelNewCtrl>(screen => screen.LayOut(root));
    }

    private void LayOut(SceneObject page)
    {
        bottomBannerRoot = page.Layer("BottomBanner");
        bottomBannerRoot.Piece("fight/board");
        bottomBannerRoot.Piece("fight/inlay");
        AddEnergyDisplay(bottomBannerRoot);
        spellButton = SpellButton.AddTo(bottomBannerRoot, OnEndTurnBtnClick);
        endTurnBtn = spellButton.button;
        damageTextDisplay = DamageTextDisplayController.AddTo(page);
    }
}
