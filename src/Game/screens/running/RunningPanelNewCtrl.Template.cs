/*
 * Builds the screen from its template. Build gives the page a canvas with a sorting order of its
 * own and adds the controller, whose LayOut creates the parts, wires their taps and stores them in
 * the fields that the other methods work on. Those methods therefore depend on LayOut having run.
 */
namespace Game;

// What stands where.
public sealed partial class RunningPanelNewCtrl
{
    [Template(ForestMainUIPanels.runningPanelNew)]
    private static void Build(SceneObject root)
    {
        root.AsPage().Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.Order = SortingOrder;
        });
        root.Add<RunningPanelNewCtrl>(screen => screen.LayOut(root));
    }

    private void LayOut(SceneObject page)
    {
        LayOutSigns(page);
        bottomBannerRoot = page.Layer("BottomBanner");
        // Lets the board itself catch taps that miss its buttons.
        bottomBannerRoot.Piece("fight/board").RaycastTarget = true;
        bottomBannerRoot.Piece("fight/inlay");
        health = HealthDisplay.AddTo(bottomBannerRoot);
        energy = EnergyDisplay.AddTo(bottomBannerRoot);
        refreshButton = RefreshButton.AddTo(bottomBannerRoot, OnRefreshHandBtnClick, ExplainRefresh);
        markBottleDrawAnimator = MarkBottleDrawAnimator.AddTo(bottomBannerRoot);
        // The whole bottle serves as the button, so its animator has to exist first.
        openDrawPileBtn = markBottleDrawAnimator.Object.AsButton(() => OpenDrawPilePanel().Forget());
        spellButton = SpellButton.AddTo(bottomBannerRoot, OnEndTurnBtnClick);
        menuBtn = RunningMenuBtnCtrl.AddTo(page).thisBtn;
        currencyGainFeedback = RunningCurrencyGainFeedback.AddTo(page);
        LayOutBelongings(page);
        area3FactionHud = Area3FactionVsHud.AddTo(page);
        shopPanelRoot = page.Layer("Shop");
        damageTextDisplay = DamageTextDisplayController.AddTo(page);
        thisEffect = page.Add<RunningPanelEffect>();

        // The guide and tutorial marks are attached to parts made above, and so have to follow
        // them.
        GuideTarget.Attach(health.sliderCtrl.Object, "RunningPanelNew.GuideHealth");
        GuideTarget.Attach(endTurnBtn.Object, "RunningPanelNew.GuideEndTurn");
        GuideTarget.Attach(openDrawPileBtn.Object, "RunningPanelNew.GuideMarkBottle");
        GuideTarget.Attach(menuBtn.Object, "RunningPanelNew.GuideMenu");
        TutorialBindPoint.AddTo(openDrawPileBtn.Object, TutorialBindTarget.MarkBottleBtn, TutorialLockKey.MarkBottle);
    }
}
