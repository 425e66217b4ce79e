/*
 * Handles the pointer on a card and carries out the pick. Pressing starts a timer; if it runs out,
 * the description opens and the click that follows is ignored, otherwise the click arms the card.
 * Arming goes through the controller, which disarms the previous card. The button then calls
 * Confirm, which disarms everything and moves the run on behind a dark screen, guarded by the
 * controller's lock.
 */
using System.Collections;

namespace Game;

/// <summary>The card of one room. A tap arms it, its button picks it, and a hold describes it.</summary>
public sealed partial class RoomSelectSlotCtrl : Component, IPointerDown, IPointerUp, IPointerClick
{
    public const string ConfirmButtonName = "EnterRoomButton";
    private const float ArmedRise = 34;
    private const float RiseSeconds = 0.18f;

    public float trembleIntensity = 3;
    public float trembleDuration = 0.4f;
    public float descriptionHoldDelay = 0.2f;

    private Image background = null!;
    private Image doorway = null!;
    private Image enemyHardnessIcon = null!;
    private Label titleText = null!;
    private SceneObject dropIconContainer = null!;
    private SceneObject confirmPill = null!;
    private SceneObject selectedHighlight = null!;
    private SceneObject selectedRim = null!;
    private SceneObject lift = null!;
    private UIScaleFlashPulse confirmPulse = null!;
    private int _slotIndex;
    private Routine? _descriptionHoldCoroutine;
    /// <summary>
    /// True while this card has the shared popup open, so a card hides only what it has shown
    /// itself.
    /// </summary>
    private bool _descriptionVisible;
    /// <summary>
    /// Outlives the release on purpose: the click arrives after it and needs to know that the press
    /// was a hold.
    /// </summary>
    private bool _longPressFired;

    public RoomSelectParam Room { get; private set; } = null!;

    public bool IsArmed => confirmPill.Active;

    /// <summary>
    /// Looked up through the parents on each read, so it works only while the card stands in the
    /// panel.
    /// </summary>
    private RoomSelectController Controller => Object.GetInParents<RoomSelectController>()!;

    public void OnPointerDown(PointerEvent pointer)
    {
        _longPressFired = false;
        // Stops a timer left from an earlier press, so two can never run at once.
        CancelDescriptionHold();
        StartRoutine(UITrembleEffect.TrembleDecayRealtime(Object, trembleIntensity, trembleDuration));
        _descriptionHoldCoroutine = StartRoutine(DescribeAfterHold());
    }

    public void OnPointerUp(PointerEvent pointer) => CancelDescriptionHold();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_longPressFired)
            Arm();
        _longPressFired = false;
    }

    public void Arm()
    {
        AudioManager.PlaySelectButtonSfx();
        ShowArmed(true);
        // Must follow every arming, or the previous card would stay armed and the dismiss blocker
        // stay off.
        Controller.NotifyArmed(this);
    }

    public void Disarm() => ShowArmed(false);

    public void Confirm()
    {
        confirmPulse.Play(Color.White);
        Controller.DisarmAll();
        HandleSlotClickAsync().Forget();
    }

    public async Task HandleSlotClickAsync()
    {
        // Kept in a local because the card may be destroyed during the move, and its parents could
        // then no longer be searched.
        RoomSelectController cards = Controller;
        // Another pick holds the lock here, so this call returns without releasing it.
        if (!cards.TryBeginSelection())
        {
            Log.Info("<color=yellow>[RoomSelectSlot] 房间选择已在处理中，忽略重复点击</color>");
            return;
        }
        AudioManager.PlaySfx("UI_Click_Confirm");
        try
        {
            await BattleViews.BehindFadeAsync(() =>
            {
                // The run may have been left while the screen darkened.
                if (IsDestroyed)
                    return Task.CompletedTask;
                Log.Info("<color=yellow>[RoomSelectSlot] RoomSelectObject点击，发起转场</color> ");
                // The presenter, when there is one, takes the pick by index; otherwise the game
                // manager takes the room directly.
                return BattleEffectController.InstanceOrNull is { } presenter
                    ? presenter.OnPlayerChoiceAsync(_slotIndex)
                    : GameManager.Instance.SelectNextRoom(Room);
            });
        }
        catch (Exception failure)
        {
            // Nobody awaits this task when it comes from Confirm, so the failure is logged here,
            // and the code below still frees the lock.
            Log.Error($"<color=yellow>[RoomSelectSlot] 房间选择流程异常，已释放选择锁: {failure}</color>");
        }
        // Cards do not outlast a move: those that still stand may be picked again.
        if (cards != null)
            cards.CancelSelection();
    }

    /// <summary>Towards the other cards, where there is room; above when they stand on both sides, or on none.</summary>
    public PopupPlacementDirection ComputePopupDirection() => (_slotIndex > 0, _slotIndex < Controller.Slots.Count - 1) switch
    {
        (true, false) => PopupPlacementDirection.Left,
        (false, true) => PopupPlacementDirection.Right,
        _ => PopupPlacementDirection.Above,
    };

    /// <summary>
    /// A card that vanishes under the finger gets no release, so the timer and the popup are ended
    /// here.
    /// </summary>
    protected override void OnDisabled() => CancelDescriptionHold();

    private IEnumerator DescribeAfterHold()
    {
        // Real time, so the hold takes equally long when the game is slowed or paused.
        yield return Wait.UnscaledSeconds(descriptionHoldDelay);
        _descriptionVisible = _longPressFired = true;
        AudioManager.PlaySfx("UI_Popup");
        // Of three cards the first opens its popup to the right, the last to the left and the
        // middle one above, as does a lone card.
        Controller.DescriptionPopup.Show(Room, Object.Rect!, ComputePopupDirection());
    }

    private void CancelDescriptionHold()
    {
        _descriptionHoldCoroutine?.Stop();
        // Unlike elsewhere, a missing controller is tolerated, since this also runs while the card
        // is being disabled.
        if (_descriptionVisible && Object.GetInParents<RoomSelectController>() is { } cards)
            cards.DescriptionPopup.Hide();
        _descriptionVisible = false;
    }

    /// <summary>
    /// Sole place where the armed look changes. The place, two levels above the lift, is moved last
    /// among its siblings so that it is drawn over them.
    /// </summary>
    private void ShowArmed(bool isArmed)
    {
        confirmPill.Active = selectedHighlight.Active = selectedRim.Active = isArmed;
        // Its glow and its badge reach over its neighbours.
        if (isArmed)
            lift.Parent!.Parent!.SiblingIndex = Controller.slotPositions.Count - 1;
        RectNode rect = lift.Rect!;
        // The new move starts from wherever the lift is now, so arming and disarming in quick
        // succession reverses without a jump.
        Tween.KillAll(lift);
        Tween.Value(rect.AnchoredPosition, new Vector2(0, isArmed ? ArmedRise : 0), RiseSeconds, place => rect.AnchoredPosition = place)
            .WithEase(Ease.OutCubic).Unscaled().For(lift).BoundTo(this);
    }
}
