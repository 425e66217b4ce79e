/*
 * Covers the screen, changes what lies behind it and uncovers it again, and moves the weapon in
 * and out of view. The two combined transitions wrap the caller's step in a pair of fades; the
 * four single ones leave the pairing to the caller, who must follow each cover with its Complete
 * method. Weapon moves keep the refresh button in step.
 */
namespace Game;

/// <summary>The ways between map, battle and rooms, and the weapon's coming and going.</summary>
public sealed partial class BattleEffectController
{
    /// <summary>The screen clears again even when the step behind the black fails; the failure then reaches the caller.</summary>
    public async Task CombatMapToBattleTransitionAsync(CombatMapPanelCtrl? combatMapPanel, Func<Task>? onDuringBlackScreen)
    {
        // This stands outside the try, so a failed cover is not followed by an uncover.
        await TransitionToBattleAsync();
        try
        {
            if (combatMapPanel != null)
                combatMapPanel.Hide();
            await (onDuringBlackScreen?.Invoke() ?? Task.CompletedTask);
        }
        finally
        {
            await TransitionToBattleCompleteAsync();
        }
    }

    /// <inheritdoc cref="CombatMapToBattleTransitionAsync"/>
    public async Task BattleToCombatMapTransitionAsync(CombatMapPanelCtrl? combatMapPanel, Func<Task>? onDuringBlackScreen)
    {
        await TransitionToMapAsync();
        try
        {
            await (onDuringBlackScreen?.Invoke() ?? Task.CompletedTask);
            // The map returns only after the caller's step has succeeded; if that throws, the
            // screen clears with the panel left as it was.
            if (combatMapPanel != null)
                combatMapPanel.Show();
        }
        finally
        {
            await TransitionToMapCompleteAsync();
        }
    }

    public Task TransitionToBattleAsync() => FadeAsync(toBlack: true);

    public Task TransitionToBattleCompleteAsync() => FadeAsync(toBlack: false);

    public Task TransitionToMapAsync() => FadeAsync(toBlack: true);

    public Task TransitionToMapCompleteAsync() => FadeAsync(toBlack: false);

    public async Task ShowWeaponAsync()
    {
        if (weaponObject == null)
            return;
        // While the tutorial holds the weapon, it stays where it is and the tutorial is asked to
        // refresh its state instead.
        if (TutorialManager.Holds(TutorialLockKey.WeaponPresentation))
        {
            TutorialManager.Instance.RefreshTutorialState();
            return;
        }
        await MoveWeapon(weaponObject, weaponShowPosition);
        if (runningNewPanel != null)
            runningNewPanel.CheckRefreshButtonUnlock();
    }

    public async Task HideWeaponAsync()
    {
        // The button goes before the weapon starts to leave, whereas ShowWeaponAsync checks it
        // only after the weapon has arrived.
        if (runningNewPanel != null)
            runningNewPanel.SetRefreshButtonVisible(false);
        if (weaponObject != null)
            await MoveWeapon(weaponObject, weaponHidePosition);
    }

    private Task FadeAsync(bool toBlack) =>
        (toBlack ? ScreenFade.Cover(fadeDuration, Palette.Ink950) : ScreenFade.Uncover(fadeDuration)).Completion;

    private Tween MoveWeapon(WeaponUIController weapon, Vector3 target)
    {
        // A show and a hide can overlap; without this, both tweens would pull at the same
        // position.
        Tween.KillAll(weapon.Object);
        return weapon.Object.MoveTo(target, weaponMoveDuration).WithEase(Ease.SmoothStep);
    }
}
