namespace WeaponSystem;

// What the slot hands to its look, where it has one.
public sealed partial class WeaponSlotUICtrl
{
    private const float PunchSeconds = 0.15f;
    private const float PunchSize = 0.25f;

    private static readonly FloatingPopupStyle BeatPopupStyle = new() { textScaleMultiplier = 1.4375f, streamBeat = true };

    public void RefreshDisplay()
    {
        if (bindSlot is null || look == null)
            return;
        MistNumber? mark = GetEquippedMistNumber();
        look.Show(bindSlot);
        if (selfDestructButton != null)
        {
            // A hidden item mark gets the button too, or its absence would give the mark away.
            selfDestructButton.Active = mark != null && (mark.markType != MarkType.ItemMark || !mark.isVisible)
                && AlchemyWorkshopManager.IsCompleted(MarkDeckService.OverloadRecipe);
            selfDestructButton.Get<SelfDestructButtonCtrl>()!.RefreshButtonVisual();
        }
        RefreshEnemyAttackDisplay();
    }

    public void RefreshEnemyAttackDisplay()
    {
        if (attackDisplay != null && bindSlot is not null)
            attackDisplay.ShowAttacks(bindSlot.currentAttacks);
        RefreshShieldIndicator();
    }

    /// <summary>Shows what the mark adds at its present value, and whether it holds against the attacks.</summary>
    public void RefreshShieldIndicator()
    {
        bool isPlanning = BattleViews.Screen is not { } screen || screen.IsEndTurnButtonVisible();
        if (look != null)
            look.ShowContribution(isPlanning ? WeaponCalculator.Foretell(this) : "");
        if (attackDisplay != null)
            attackDisplay.ShowShield(HasMark() ? Defense : null, isSecret: GetEquippedMistNumber() is { isVisible: false });
    }

    public void OnMarkEnter(MistNumber mark)
    {
        if (look != null && (CanAcceptMark(mark) || CanSwapMark(mark)))
            look.Invite(HasMark() ? null : mark);
    }

    public void OnMarkExit()
    {
        if (look != null)
            look.StopInviting();
    }

    public void SetHighlight(bool on)
    {
        if (look != null)
            look.highlightEffect.Active = on;
    }

    /// <summary>One beat of the player's attack: the mark swells and a word rises from it.</summary>
    public void ShowBeatPopup(string message, Color? themeColor = null)
    {
        if (look == null || message == "" || GetEquippedMarkObject() is not { } mark)
            return;
        PlayMarkPunch(mark);
        if (themeColor is { } color)
            message = $"<color={color.ToHex()[..7]}><b>{message}</b></color>";
        UiPresentTool.showFloatingPopup(mark, message, look.popupOffset, 1, BeatPopupStyle);
    }

    public void PlayMarkPunch(SceneObject mark)
    {
        Tween.KillAll(this, complete: true);
        Vector2 scale = mark.LocalScale;
        Tween.Run(PunchSeconds, done => mark.LocalScale = scale * (1 + PunchSize * MathF.Sin(MathF.PI * done)))
            .WithEase(Ease.Linear).BoundTo(this);
    }

    public void PlayEnemyActionIconTremble(float intensity, float duration, bool realtime)
    {
        if (attackDisplay != null)
            attackDisplay.Tremble(intensity, duration, realtime);
    }

    /// <summary>The enemy's blow has landed on this slot, and so much of it got through.</summary>
    public void PlayEnemyDamageFeedback(int damage, float trembleIntensity, float trembleDuration)
    {
        if (attackDisplay != null)
            attackDisplay.Strike(damage, trembleIntensity, trembleDuration);
    }
}
