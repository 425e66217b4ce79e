/*
 * Leads the player from the tale to a chosen option and on to its result. OnCreated builds the
 * cards and decides by the record's phase whether the entrance is played or the content stays
 * hidden for a result. Tapping arms a card through ArmCard; OnConfirmClicked checks the option,
 * plays the exit and has the service execute it; ShowResultOverlay then shows the lines, and
 * continuing goes on to the room choices. Steps that could strand the player run through
 * OrLeaveAsync, which abandons the event on failure.
 */
namespace Game;

/// <summary>The screen of an event room: the tale, a card for each option and, when the chosen one has run, its result.</summary>
public sealed partial class RunningEventPanelCtrl : BasePanel
{
    public const string ConfirmName = "ConfirmEventOption";

    private const float ExpandScrollDuration = 0.25f;
    private const float ExpandScrollMargin = 12;

    private static readonly Color IdleColor = new(0.42f, 0.40f, 0.52f);

    public CanvasGroup contentGroup = null!;
    public Button confirmButton = null!;
    public Label confirmButtonText = null!;
    public EventResultOverlayCtrl resultOverlay = null!;
    public EventHealthView health = null!;

    private readonly List<EventOptionCardCtrl> _cards = [];
    /// <summary>
    /// Done when the background has faded in or the entrance was cancelled. Its waiters resume
    /// asynchronously, so they never run in the middle of CancelEntrance.
    /// </summary>
    private readonly TaskCompletionSource _backgroundReadySource = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private CanvasGroup backdrop = null!;
    private Image artImage = null!;
    private Label titleText = null!;
    private Image parchment = null!;
    private CanvasGroup storyGroup = null!;
    private TMPTypewriter storyTypewriter = null!;
    private ScrollView optionScroll = null!;
    private CanvasGroup confirmBar = null!;
    private Image confirmLight = null!;
    private EventDefinition? _eventDef;
    /// <summary>
    /// The very address that was acquired, with or without the land, since the release must name
    /// the same one.
    /// </summary>
    private string? _acquiredArtAddress;
    private Vector2 _titleTargetPosition;
    private Tween? _activeEntranceTween;
    private Tween? _activeExitTween;
    private Tween? _optionScrollTween;
    private bool _isEntering;
    /// <summary>
    /// Set from an accepted tap until the option has run, so a second tap cannot execute it again.
    /// </summary>
    private bool _confirmBusy;
    private bool _contentHidden;

    /// <summary>From the top of the screen down.</summary>
    public IReadOnlyList<EventOptionCardCtrl> Cards => _cards;

    public EventOptionCardCtrl? ArmedCard { get; private set; }

    /// <summary>
    /// False during the entrance, the exit and the result; a refused option leaves it true.
    /// </summary>
    public bool IsChoosing => contentGroup.Interactable;

    private static EventRoomService Service => EventRoomService.Instance;

    public void ArmCard(EventOptionCardCtrl card)
    {
        // Tapping the armed card again does not disarm it, so once a card is armed one stays
        // armed.
        if (card.IsLocked || card == ArmedCard)
            return;
        ArmedCard = card;
        _cards.ForEach(one => one.SetExpanded(one == card));
        UpdateConfirmState();
        ScrollArmedCardIntoView(card);
    }

    public void SetContentHidden(bool hidden)
    {
        _contentHidden = hidden;
        // Hiding during the entrance has to stop it, or its last stage would give input back to
        // content that is not in sight.
        if (hidden && _isEntering)
            CancelEntrance();
        contentGroup.Alpha = hidden ? 0 : 1;
        TakeInput(!hidden);
    }

    public void ShowResultOverlay(EventOptionDefinition option, IReadOnlyList<string> lines) => OrLeaveAsync(async () =>
    {
        SetContentHidden(true);
        // Hiding the content has completed this if an entrance was running; otherwise it waits for
        // the fade that OnStartAsync began. Disabling the panel completes it too, hence the check
        // that follows.
        await _backgroundReadySource.Task;
        if (IsRunning)
            resultOverlay.Show(option, lines, OnResultContinueClicked);
    }).Forget();

    protected override void OnCreated()
    {
        _eventDef = EventRoomService.GetCurrentEventDefinition();
        backdrop.Alpha = health.group.Alpha = 0;
        UpdateConfirmState();
        if (_eventDef is not null)
            BuildContent(_eventDef);
        // Comes after BuildContent because the preparation makes the cards transparent one by one.
        // In a later phase the choice has been made, so only the background will fade in.
        if (_eventDef is not null && EventRoomService.CurrentRecord is { phase: EventRoomRuntimeData.PhaseChoosing })
            PrepareEntranceState();
        else
            SetContentHidden(true);
    }

    protected override void OnEnabled()
    {
        Service.ActivePanel = this;
        World.Block(this);
    }

    protected override Task OnStartAsync()
    {
        if (_eventDef is not null)
            return OrLeaveAsync(_isEntering ? PlayEntranceAsync : FadeInBackgroundAsync);
        Log.Error("[RunningEventPanel] No event definition on current room; panel stays empty.");
        return EventRoomService.AbandonEventAsync();
    }

    protected override void OnDisabled()
    {
        _activeExitTween?.Kill();
        _optionScrollTween?.Kill();
        // Called even when no entrance runs, because it also releases a result that still waits
        // for the background.
        CancelEntrance();
        if (_acquiredArtAddress is not null)
            AddressableSpriteLoader.Instance.Release(_acquiredArtAddress, ShowArt);
        _acquiredArtAddress = null;
        // Another panel may have signed in already and must not be signed out by this one.
        if (Service.ActivePanel == this)
            Service.ActivePanel = null;
        World.Unblock(this);
    }

    /// <summary>A step that fails would leave the player before a screen that takes no input.</summary>
    private static async Task OrLeaveAsync(Func<Task> step)
    {
        if (!await Guard.RunAsync(step))
            await EventRoomService.AbandonEventAsync();
    }

    private static Task OnResultContinueClicked()
    {
        EventRoomService.MarkResultShown();
        return RewardManager.Instance.ProceedToRoomChoicesAfterEventAsync();
    }

    private void BuildContent(EventDefinition definition)
    {
        titleText.Text = definition.title ?? "";
        LayOutStory(definition.story ?? "");
        if (definition.artAddress is { Length: > 0 } address)
        {
            // An event that any land can have is drawn in each of them.
            string inThisLand = $"{address}/{EventRoomService.GetCurrentZone()}";
            _acquiredArtAddress = Assets.Exists<Sprite>(inThisLand) ? inThisLand : address;
            AddressableSpriteLoader.Instance.AcquireAsync(_acquiredArtAddress, ShowArt);
        }

        // The sort is stable and puts false first: if option 1 of three is hidden, the cards stand
        // as 0, 2, 1. Each card therefore keeps its index in the definition, which the service is
        // asked with, and its place in the list must not be used for that.
        foreach ((int index, EventOptionDefinition option) in definition.options.Index().OrderBy(one => one.Item.IsHidden))
        {
            if (!EventRoomService.IsOptionVisible(definition, index))
                continue;
            EventOptionCardCtrl card =
                Templates.Create(EventOptionCardCtrl.Address, optionScroll.Content.Object)!.Get<EventOptionCardCtrl>()!;
            card.Setup(this, option, index, EventRoomService.IsOptionUnlockedEffective(definition, index));
            _cards.Add(card);
        }
    }

    private void ShowArt(Sprite? art)
    {
        // The overlay has its own picture because the panel's one disappears with the content.
        artImage.Show(art);
        resultOverlay.art.Show(art);
    }

    private void TakeInput(bool takesInput)
    {
        contentGroup.Interactable = takesInput;
        contentGroup.BlocksPointer = takesInput;
    }

    private void UpdateConfirmState()
    {
        EventOptionDefinition? option = ArmedCard != null ? ArmedCard.Option : null;
        Color color = option is null ? IdleColor : EventOptionCardCtrl.KindColor(option.kind);
        confirmButton.Interactable = option is not null;
        confirmButtonText.Text = option is null ? "选择行动" : $"确定 · {option.title}";
        confirmButtonText.Color = color;
        confirmLight.Color = color.WithAlpha(option is null ? 0.3f : 1);
    }

    /// <summary>Scrolls to where the card will be when it has opened and the other one has closed.</summary>
    private void ScrollArmedCardIntoView(EventOptionCardCtrl armed)
    {
        RectNode content = optionScroll.Content;
        float window = optionScroll.Viewport.Height;
        // Only the armed card is open in the end, so those above it count as closed: for the third
        // card the top is 24 + 2 * (ClosedHeight + 20).
        float top = StackMargin + _cards.IndexOf(armed) * (EventOptionCardCtrl.ClosedHeight + CardGap);
        float bottom = top + EventOptionCardCtrl.ClosedHeight + armed.ExpandContentHeight;
        // Each card brings a gap, and the one after the last is taken off again.
        float whole = 2 * StackMargin + _cards.Count * (EventOptionCardCtrl.ClosedHeight + CardGap) - CardGap + armed.ExpandContentHeight;

        float offset = content.AnchoredPosition.Y;
        // Scrolls down only if the card's foot is out of sight: with a window of 998, no offset
        // and a foot at 1200, the target is 1200 - 998 + 12 = 214.
        float target = bottom > window + offset ? bottom - window + ExpandScrollMargin : offset;
        // The head wins over the foot when a card is too tall for both, and the clamp keeps within
        // the list's final height, which is 0 if all of it fits.
        target = Math.Clamp(MathF.Min(target, top - ExpandScrollMargin), 0, MathF.Max(0, whole - window));
        if (MathF.Abs(target - offset) < 2)
            return;
        _optionScrollTween?.Kill();
        optionScroll.StopMovement();
        _optionScrollTween = content.MoveAnchoredTo(content.AnchoredPosition with { Y = target }, ExpandScrollDuration)
            .WithEase(Ease.OutCubic).Unscaled();
    }

    private async Task OnConfirmClicked()
    {
        if (_confirmBusy || ArmedCard.IfAlive() is not { } card)
            return;
        // Asked before anything moves, so a refusal costs nothing: the cards stay and another can
        // be armed.
        if (!Service.CanExecuteOption(card.OptionIndex, showFailureToast: true))
        {
            AudioManager.PlaySfx("UI_Error");
            return;
        }

        AudioManager.PlaySfx("UI_Click_Confirm");
        _confirmBusy = true;
        TakeInput(false);
        await OrLeaveAsync(async () =>
        {
            // An exit that was killed, as when the panel closes, yields false, and the option is
            // not executed.
            if (await PlayChoiceExitAsync(card) && IsRunning)
                await Service.ExecuteOptionAsync(card.OptionIndex);
        });
        _confirmBusy = false;
        // A finished exit has hidden the content, so input stays off; if it was cut short, the
        // cards are still there and take taps again.
        TakeInput(!_contentHidden);
        // The option was refused after all, and the cards have left.
        if (IsRunning && _contentHidden
            && EventRoomService.CurrentRecord is { phase: EventRoomRuntimeData.PhaseChoosing })
        {
            Log.Error("[RunningEventPanel] The chosen option could not be executed.");
            await EventRoomService.AbandonEventAsync();
        }
    }
}
