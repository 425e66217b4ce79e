namespace Game;

/// <summary>The way between map and battle, and the weapon's coming and going.</summary>
public sealed partial class BattleEffectController
{
    public Task CombatMapToBattleTransitionAsync(CombatMapPanelCtrl? combatMapPanel, Func<Task>? onDuringBlackScreen) => BehindBlack(async () =>
    {
        if (combatMapPanel != null)
            combatMapPanel.Object.Active = false;
        if (onDuringBlackScreen is not null)
            await onDuringBlackScreen();
    });

    public Task BattleToCombatMapTransitionAsync(CombatMapPanelCtrl? combatMapPanel, Func<Task>? onDuringBlackScreen) => BehindBlack(async () =>
    {
        if (onDuringBlackScreen is not null)
            await onDuringBlackScreen();
        if (combatMapPanel != null)
            combatMapPanel.Object.Active = true;
    });

    public async Task ShowWeaponAsync()
    {
        if (weaponObject == null)
            return;
        if (TutorialManager.Holds(TutorialLockKey.WeaponPresentation))
        {
            TutorialManager.Instance.RefreshOpeningBattleStageVisuals();
            return;
        }
        await MoveWeapon(weaponObject, weaponShowPosition);
        if (runningNewPanel != null)
            runningNewPanel.CheckRefreshButtonUnlock();
    }

    public async Task HideWeaponAsync()
    {
        if (runningNewPanel != null)
            runningNewPanel.SetRefreshButtonVisible(false);
        if (weaponObject != null)
            await MoveWeapon(weaponObject, weaponHidePosition);
    }

    // The screen clears again even when the step fails; the failure then reaches the caller.
    private async Task BehindBlack(Func<Task> step)
    {
        await ScreenFade.Cover(fadeDuration, Palette.Ink950);
        try
        {
            await step();
        }
        finally
        {
            await ScreenFade.Uncover(fadeDuration);
        }
    }

    private Tween MoveWeapon(WeaponUIController weapon, Vector3 target)
    {
        Tween.KillAll(weapon.Object);
        return weapon.Object.MoveTo(target, weaponMoveDuration).WithEase(Ease.SmoothStep);
    }
}
