/*
 * Lets the player arm or disarm the self-destruction of the mark in one weapon slot. Build hangs
 * the control on a button object and leaves it hidden until a caller shows it. A click passes the
 * turn check, then asks the slot to toggle, and the answer decides between the two kinds of
 * feedback. The armed state is not stored here but read from the slot or its mark each time.
 */
using System.Collections;

namespace Game;

/// <summary>The plate below a slot that sets its mark to self-destruct. It answers only during the player's turn.</summary>
public sealed class SelfDestructButtonCtrl : Component, IPointerClick
{
    private static readonly Color DisabledTint = new(0.6f, 0.6f, 0.6f, 0.5f);

    public WeaponSlotUICtrl slotUICtrl = null!;
    public SpriteRenderer plate = null!;

    /// <summary>
    /// Without a battle screen there is no turn to wait for, so clicks are allowed.
    /// </summary>
    public static bool CanClickNow => BattleViews.Screen is not { } screen || screen.IsEndTurnButtonVisible();

    /// <summary>
    /// An empty slot counts as not armed. For a hidden item the flag sits on the bound slot, for
    /// other marks on the mark itself.
    /// </summary>
    public bool IsSelfDestructActive => slotUICtrl.GetEquippedMistNumber() is { } mark
        && (mark.IsHiddenItem ? slotUICtrl.bindSlot is { isMarkedForSelfDestruct: true } : mark.boom);

    public static SceneObject Build(SceneObject button, WeaponSlotUICtrl slot)
    {
        button.Add<BoxCollider>(touch =>
        {
            touch.Size = new Vector2(1.7f, 0.96f);
            touch.Offset = new Vector2(0, -0.1f);
        });
        button.Add<SelfDestructButtonCtrl>(control =>
        {
            control.slotUICtrl = slot;
            control.plate = button.Show(null, WeaponSlotLook.SocketOrder + 2);
        });
        button.Active = false;
        return button;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!CanClickNow)
        {
            PlayRejectFeedback();
            return;
        }
        Log.Info($"[SelfDestructButtonCtrl] Self-destruct button clicked for slot {slotUICtrl.slotIndex}");
        // The slot may still refuse during the player's turn; false then gives the same knock as a
        // click out of turn.
        if (slotUICtrl.SelfDestruct())
            PlayToggleFeedback();
        else
            PlayRejectFeedback();
        WeaponManager.RefreshAttackPreview();
    }

    /// <summary>
    /// Shows the state of this moment only, so it has to run again whenever the turn or the mark
    /// changes.
    /// </summary>
    public void RefreshButtonVisual()
    {
        plate.Sprite = Sprites.Get(IsSelfDestructActive ? "fight/fuse/armed" : "fight/fuse");
        plate.Color = CanClickNow ? Color.White : DisabledTint;
    }

    private void PlayToggleFeedback()
    {
        // Played after the toggle, so the state read is the new one: pitch 1 and the stronger buzz
        // mean just armed, 0.85 and the light one just disarmed.
        AudioManager.PlaySfxWithPitch("SFX_Mark_Boom", IsSelfDestructActive ? 1 : 0.85f, 0.3f);
        VibrationController.Instance.Vibrate(IsSelfDestructActive ? HapticType.Medium : HapticType.Light);
        PressFeedback.Punch(Object, accepted: true);
    }

    private void PlayRejectFeedback()
    {
        AudioManager.PlaySfx("UI_Error", 0, 0.35f);
        PressFeedback.Punch(Object, accepted: false);
        StartRoutine(KnockTwice());
    }

    /// <summary>
    /// Two light buzzes 0.06 seconds apart, timed unscaled so that slowed or halted game time
    /// doesn't stretch the gap.
    /// </summary>
    private static IEnumerator KnockTwice()
    {
        VibrationController.Instance.Vibrate(HapticType.Light);
        yield return Wait.UnscaledSeconds(0.06f);
        VibrationController.Instance.Vibrate(HapticType.Light);
    }
}
