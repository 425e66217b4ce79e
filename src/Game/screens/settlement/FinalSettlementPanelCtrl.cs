/*
 * Leads the player out of a finished run, with settlementIndex as the state: -1 in the intro, then
 * the index of the shown page. SetSettlementPanel starts it by taking the result, dressing the
 * desk and playing the intro, which calls back ShowDesk and StartSettlementSequence. The continue
 * button then turns the pages, and on the last one LeaveAsync resets the run, fades to ink and
 * returns to town. While the panel is enabled, the world is blocked and the run's menu button is
 * disabled.
 */
namespace Game;

/// <summary>The last screen of a run: how it ended, then its three pages, and from the last of them the way to the town.</summary>
public sealed class FinalSettlementPanelCtrl : BasePanel
{
    public const string ContinueButton = "ContinueButton";
    private const float LeaveSeconds = 0.25f;

    /// <summary>
    /// The order here is the order of the pages, and the count decides when the continue button
    /// leaves, so a further page needs only its entry.
    /// </summary>
    private static readonly IReadOnlyList<Func<SceneObject, SettlementContentUICtrl>> pages =
    [
        page => page.Add<GameInfoSettlementContent>(),
        page => page.Add<ItemInfoSettlementContent>(),
        page => page.Add<PlayerBuildSettlementContent>(),
    ];

    public SceneObject desk = null!;
    public SceneObject settlementRoot = null!;
    public SettlementResultIntroUICtrl resultIntro = null!;
    public Button continueButton = null!;
    public Image ink = null!;

    private SettlementContentUICtrl? currentSettlement;
    /// <summary>
    /// An empty result stands here until SetSettlementPanel fetches the real one.
    /// </summary>
    private SettleResult _finalSettleResult = new();
    /// <summary>
    /// True from the tap that leaves; only a failed reset clears it, so further taps cannot start a
    /// second reset.
    /// </summary>
    private bool _isContinuing;

    /// <summary>The page that is shown; -1 during the intro.</summary>
    public int settlementIndex { get; private set; } = -1;

    public override bool ReleasePrefabOnClose => false;

    public void SetSettlementPanel()
    {
        _finalSettleResult = SettlementManager.Instance.finalSettleResult;
        // Every ending other than Completed is shown as a loss.
        bool isWon = _finalSettleResult.settleType == SettlementTriggerType.Completed;
        AudioManager.PlaySceneBgm(AudioManager.DefaultSceneName);
        AudioManager.PlaySfx(isWon ? "Jingle_Win" : "Jingle_Lose");
        desk.Piece(isWon ? "settlement/desk/won" : "settlement/desk/lost", "Wood");
        RunEndTableau.AddTo(desk, isWon);
        desk.Piece("settlement/ledger");
        resultIntro.Play(isWon, covered: ShowDesk, finished: StartSettlementSequence);
    }

    public void StartSettlementSequence()
    {
        // Both the end of the intro and a tap during it lead here. Whichever comes second finds
        // the index at 0 or more and returns, so the first page is not built again over a later
        // one.
        if (settlementIndex >= 0)
            return;
        resultIntro.StopAndHide();
        // May already have run as the intro's callback; a second call only sets the same flags and
        // arms the button again.
        ShowDesk();
        PlaySettlement(0);
    }

    public void OnClickContinue()
    {
        if (_isContinuing)
            return;
        VibrationController.Instance.Vibrate(HapticType.Light);
        if (settlementIndex < 0)
            StartSettlementSequence();
        else if (settlementIndex < pages.Count - 1)
            PlaySettlement(settlementIndex + 1);
        else
            LeaveAsync().Forget();
    }

    protected override void OnEnabled()
    {
        World.Block(this);
        // The menu button may not exist, in which case there is nothing to disable; OnDisabled
        // mirrors this.
        if (RunningMenuBtnCtrl.InstanceOrNull is { } menu)
            menu.SetInteractable(false);
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        if (RunningMenuBtnCtrl.InstanceOrNull is { } menu)
            menu.SetInteractable(true);
    }

    [Template(ForestMainUIPanels.finalSettlementPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<FinalSettlementPanelCtrl>(panel =>
    {
        root.Veil(0);
        panel.desk = root.Layer("Desk");
        panel.desk.Veil(1);
        // Hidden until ShowDesk, which the intro calls once it covers the screen.
        panel.desk.Active = false;
        panel.settlementRoot = root.Box("Pages", (60, 896, 1080, 1374));

        // Marks are drawn just above their canvas, and what follows has to cover those on the desk.
        SceneObject front = root.Layer("Front");
        front.Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.SortingLayer = CanvasOrder.Layer;
            canvas.Order = CanvasOrder.Settlement + 2;
        });
        panel.resultIntro = front.Layer("Intro").Add<SettlementResultIntroUICtrl>();
        panel.continueButton = front.BrassButton(ContinueButton, (300, 2340, 600, 156), "继续", panel.OnClickContinue)
            .WithCaptionAt(56).Sounding("UI_Click_Small");
        panel.continueButton.Object.Active = false;
        panel.continueButton.Object.Add<RiseIn>();
        panel.ink = front.Veil(1);
        panel.ink.Object.Active = false;
    });

    // The button comes only now: a tap that was meant for the fight must not take the intro away unseen.
    private void ShowDesk()
    {
        desk.Active = true;
        continueButton.Object.Active = true;
        continueButton.Arm();
    }

    private void PlaySettlement(int index)
    {
        // The old page goes first, since all pages are laid into the same root.
        if (currentSettlement != null)
            currentSettlement.Object.Destroy();
        // Set before the page is filled, so the next tap moves on from this page even if filling
        // it fails.
        settlementIndex = index;
        AudioManager.PlaySfx("Mat_Paper");
        currentSettlement = pages[index](settlementRoot.Layer($"Page{index + 1}"));
        Guard.Run(currentSettlement.SetSettlementContent, _finalSettleResult);
    }

    private async Task LeaveAsync()
    {
        // Set before the first await, so that taps during the saving are ignored.
        _isContinuing = true;
        try
        {
            // The reset must succeed before anything fades: on failure the player is told, stays
            // on the last page and can tap again.
            await SettlementManager.ResetRunAsync();
        }
        catch (Exception failure)
        {
            Log.Error($"[FinalSettlementPanel] Continue failed: {failure}");
            UiPresentTool.showSystemToast("进度无法保存，请检查存档位置", 3, 1.5f).Forget();
            _isContinuing = false;
            return;
        }
        AudioManager.PlaySfx("Amb_Scene_Trans", pitchVariation: 0, volumeScale: 0.5f);
        // The next scene rises out of the same ink.
        ink.Color = ink.Color.WithAlpha(0);
        ink.Object.Active = true;
        // Awaited so that the scene changes only once the ink is opaque; the fade runs on unscaled
        // time, so a slowed or stopped game clock does not hold it up.
        await ink.FadeTo(1, LeaveSeconds).Unscaled();
        SettlementManager.ReturnToTown();
    }
}
