namespace Game;

// The button that ends the turn and names the spell.
public sealed partial class RunningPanelNewCtrl
{
    /// <summary>By the player, or by an enemy that fell. The next hand opens it.</summary>
    public bool IsTurnClosed => energy.IsAttacking;

    public void OnEndTurnBtnClick()
    {
        // The hand is not whole while marks are on their way through the bottle.
        if (IsRefreshingHand || TutorialManager.InstanceOrNull is { IsTooEarlyToEndTurn: true })
            return;
        TutorialManager? tutorial = TutorialManager.InstanceOrNull;
        if (tutorial != null && tutorial.GetEndTurnBlockReason() is { Length: > 0 } reason)
        {
            AudioManager.PlaySfx("UI_Error");
            UiPresentTool.showSystemToast(reason).Forget();
            return;
        }
        if (tutorial != null)
        {
            tutorial.NotifyEndTurnAccepted();
            tutorial.NotifyOpeningBattleEndTurnClicked();
        }
        Log.Info("[RunningPanelNewCtrl] EndTurn button clicked");
        AudioManager.PlaySfx("Atk_Cast_Skill", volumeScale: 0.4f);
        CloseTurn();
        GameManager.Instance.AttackEnemy();
    }

    /// <summary>The marks stay as they lie now.</summary>
    public void CloseTurn()
    {
        energy.SetAttacking(true);
        SetEndTurnButtonVisible(false, animateOnShow: false);
        SetRefreshButtonVisible(false);
        DraggableMarkCtrl.CancelActiveDrag();
        DraggableMarkCtrl.SetDragEnabled(false);
    }

    /// <summary>The button keeps its place: while it is not "visible" it is grey and without a name.</summary>
    public void SetEndTurnButtonVisible(bool visible, bool animateOnShow)
    {
        if (visible)
            energy.SetAttacking(false);
        ApplyEndTurnButtonInteractable(visible);
        spellButton.IsNamed = visible;
        RefreshSpellNameDisplay(allowPulse: visible, forcePulse: animateOnShow);
        foreach (WeaponSlotUICtrl slot in App.Current.Scenes.FindAll<WeaponSlotUICtrl>())
            slot.RefreshDisplay();
    }

    public bool IsEndTurnButtonVisible() => endTurnBtn.Interactable;

    public void ApplyEndTurnButtonInteractable(bool interactable) => spellButton.SetUsable(interactable);

    public void RefreshSpellNameDisplay(bool allowPulse, bool forcePulse)
    {
        spellButton.Show(SpellVisualResolver.ResolveCurrent(), allowPulse, forcePulse);
        RefreshEnergyPreviewUi();
    }

    /// <summary>Where there are slots, the button is the only way to end the turn, and so it is never locked from here.</summary>
    public void CheckMagicSpell(bool canClick, bool isAvailable)
    {
        if (canClick || App.Current.Scenes.Find<WeaponSlotUICtrl>(includeInactive: true) == null)
            spellButton.SetUsable(canClick);
        spellButton.SetAvailable(isAvailable);
    }
}
