/*
 * Holds the state of the blessing choice and its life from opening to closing. OpenPanel fetches
 * the offer, has the cards built and starts the entrance; OnStartAsync waits for that entrance
 * before it announces the panel to the guide. A tap on a card goes through ArmSlot to SetArmed,
 * which keeps at most one card armed and refreshes the lights. What OnEnabled takes, the world
 * block, the inspect handler and the orb lift, OnDisabled gives back.
 */
namespace Game;

/// <summary>Offers up to three blessings. The player takes one, swaps one in, pays orbs for others, or takes crystals instead.</summary>
public sealed partial class RunningChooseBuffPanelUICtrl : BasePanel
{
    public const string AbandonName = "AbandonBlessing";
    public const string RerollName = "RerollBlessings";
    public const string ReturnName = "ReturnFromSwap";
    public const int AbandonCrystals = 20;

    /// <summary>
    /// While set, the number of orbs held doesn't matter for a reroll, though the offer must still
    /// have others to show.
    /// </summary>
    public bool rerollForFree;
    public PanelInspectModeController inspectController = null!;
    public Label costText = null!;

    private readonly List<BuffChooseSlotUICtrl> cards = [];
    private readonly List<Image> casts = [];
    private GameManager flow = null!;
    private Image veil = null!;
    private SceneObject content = null!;
    private SceneObject heading = null!;
    private SceneObject swapHint = null!;
    private SceneObject castRoot = null!;
    private SceneObject buffSlotRoot = null!;
    private SceneObject buttonRow = null!;
    private Image armedLight = null!;
    private Button abandonButton = null!;
    private Button rerollButton = null!;
    private Button returnButton = null!;
    /// <summary>
    /// Null until the first swap. It is kept in a field so that OnDisabled can also restore the bar
    /// when the panel goes away in the middle of a swap.
    /// </summary>
    private InspectTarget? swapLift;
    private Tween? swapTransition;
    /// <summary>
    /// Already completed before the first opening, so that an await on it can't hang.
    /// </summary>
    private Task openPresentationTask = Task.CompletedTask;
    /// <summary>
    /// While true, taps on cards and the return from swap mode are ignored, and IsWaitingForPlayer
    /// is false.
    /// </summary>
    private bool isOperationRunning;

    /// <summary>Null while no choice is shown.</summary>
    public static RunningChooseBuffPanelUICtrl? Instance =>
        (GlobalUIManager.Instance.panelDic.GetValueOrDefault(ForestMainUIPanels.runningChooseBuffPanel) as RunningChooseBuffPanelUICtrl)
        .IfAlive();

    public BlessingOffer Offer { get; private set; } = null!;

    public IReadOnlyList<BuffChooseSlotUICtrl> Cards => cards;

    public BuffChooseSlotUICtrl? ArmedSlot { get; private set; }

    /// <summary>The card that waits for an owned blessing to make room for it.</summary>
    public BuffChooseSlotUICtrl? PickedSlot { get; private set; }

    public bool IsInSwapMode => PickedSlot != null;

    public bool IsInspecting => inspectController.IsInspecting;

    /// <summary>False while the cards come in, and while an act of the player is under way.</summary>
    public bool IsWaitingForPlayer => cards.Count > 0 && openPresentationTask.IsCompleted && !isOperationRunning;

    public bool CanReroll => Offer.HasOthers && CanAffordReroll;

    private bool CanAffordReroll => rerollForFree || DungeonShopManager.GetShopOrbCount() >= Offer.RerollCost;

    public override bool ReleasePrefabOnClose => false;

    /// <summary>
    /// Without a flow, as before OpenPanel has run, the run counts as over.
    /// </summary>
    private bool IsRunOver => flow == null || flow.IsRunOver;

    private bool AreCardsLive => !isOperationRunning && !IsInSwapMode && !IsInspecting;

    // Not at its creation: a failure here reaches whoever opens the panel.
    public override void OpenPanel(string name)
    {
        flow = GameManager.Instance;
        // Has to come before the calls below: the cards, their offsets and the reroll cost are all
        // read from Offer.
        Offer = BlessingOffer.GetOrCreate();
        Offer.EmitBuffOffer();
        AssignSelectBuff();
        RefreshRerollCostDisplay();
        base.OpenPanel(name);
        // An empty offer hides everything but the veil and the page itself; OnStartAsync then
        // settles it without the player.
        content.Active = cards.Count > 0;
        // If this is the very offer that a reroll left pending, only the cards come in. The task
        // completes with the sequence and tells others that the entrance is over.
        openPresentationTask = PlayOpening(isReroll: Offer == flow.PendingRerollOffer).Completion;
    }

    public override void ClosePanel()
    {
        // A panel already marked as removed is not closed again, nor is its cleanup scheduled a
        // second time.
        if (isRemove)
            return;
        base.ClosePanel();
        UIMemoryRunner.Instance.SchedulePanelCleanup(name, requestGlobalUnload: false);
    }

    public void ArmSlot(BuffChooseSlotUICtrl slot)
    {
        if (!AreCardsLive)
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        SetArmed(slot);
    }

    protected override void OnEnabled()
    {
        World.Block(this);
        LookAround.Prepare(inspectController);
        inspectController.OnInspectStateChanged += HandleInspectStateChanged;
        LiftOrb(true);
    }

    protected override async Task OnStartAsync()
    {
        await Time.NextFrame();
        if (cards.Count == 0)
        {
            await ResolveEmptyOfferAsync();
            return;
        }
        await openPresentationTask;
        await Time.NextFrame();
        // The panel may have been closed, or the run ended, during the two waits above; no guide
        // may start then.
        if (isRemove || IsRunOver)
            return;
        List<BuffChooseSlotUICtrl> explained = cards.FindAll(card => card.Keywords.Count > 0);
        // The guide points at the first card that has keywords. With none the target isn't
        // attached, while the count of 0 is still noted below.
        if (explained is [var first, ..])
            GuideTarget.AttachOnly(first.Object, "RunningChooseBuffPanel.GuideKeywords");
        NarrativeRunContext.NoteKeywords(explained.Count);
        await DataMgr.FireAsync(TriggerPoint.OnChooseBuffPanel);
    }

    protected override void OnDisabled()
    {
        // Runs whether or not a swap is open, so that a panel closed in the middle of one leaves
        // neither swap buttons nor a lifted bar behind.
        WithdrawSwapButtons();
        swapLift?.Restore();
        World.Unblock(this);
        inspectController.OnInspectStateChanged -= HandleInspectStateChanged;
        LiftOrb(false);
    }

    /// <summary>
    /// The orb display is let down while the player looks around and lifted again afterwards.
    /// </summary>
    private void HandleInspectStateChanged(bool isInspecting) => LiftOrb(!isInspecting);

    private void LiftOrb(bool isLifted)
    {
        if (DungeonInventoryPanel.Instance is not { } bag)
            return;
        if (isLifted)
            bag.RequestOrbLift(this);
        else
            bag.ReleaseOrbLift(this);
    }

    private void RefreshRerollCostDisplay()
    {
        costText.Text = $"x{Offer.RerollCost}";
        // The loss colour shows whenever a reroll is impossible: when orbs are short, and also
        // when the offer has no others.
        costText.Color = CanReroll ? OrbColor : Palette.Loss;
    }

    /// <summary>
    /// Null disarms. Arming the armed card again doesn't hide its confirm button first, because
    /// only a different card is reset.
    /// </summary>
    private void SetArmed(BuffChooseSlotUICtrl? slot)
    {
        if (ArmedSlot != null && ArmedSlot != slot)
            ArmedSlot.SetConfirmVisible(false);
        ArmedSlot = slot;
        if (slot != null)
        {
            // Its glow stays behind its neighbours.
            slot.Object.SiblingIndex = 0;
            slot.SetConfirmVisible(true);
        }
        ShowLights();
    }
}
