/*
 * Answers the steps of a fight without any display: the empty methods return at once, the tasks
 * are already completed, damage is rated Tier1 and positions are the default vector. A caller that
 * awaits these steps therefore runs on without a pause.
 */
namespace Game;

public sealed partial class RunningPanelNewCtrl
{
    // TODO: these are the steps that the rules hand to the screen; the screen itself is still to come.

    public DamageImpactTier LastFinalDamageImpactTier => DamageImpactTier.Tier1;


    public void CheckRefreshButtonUnlock() { }
    public void SetRefreshButtonVisible(bool visible) { }
    public void SetRefreshButtonInteractable(bool interactable) { }
    public Vector3 GetDrawBottleWorldPos() => default;
    public void PlayMarkBottleDrawAnimation() { }
    /// <summary>
    /// Null tells the caller that there is no effect to play, so it has to check the result.
    /// </summary>
    public UIFlashScaleFadeEffect? EnsureBottleImpactFx() => null;
    public bool ShowMarkBottleBeatPopup(string message, Color themeColor) => false;

    public void StartCumulativeDisplay(float originalAttack) { }
    public void AddToCumulativeDisplay(float currentWeaponDamage) { }
    public Task FinalizeCumulativeDisplayAsync(float enemyBaseHp) => Task.CompletedTask;
    public Task PlayArea3FactionRevealIfNeeded() => Task.CompletedTask;

    public Task PlayBaseDamageAnimationAsync(float baseDamage) => Task.CompletedTask;
    public Task PlayFinalDamageAnimationAsync(float finalDamage) => Task.CompletedTask;
    public DamageImpactTier ResolveDamageImpactTier(float finalDamage) => DamageImpactTier.Tier1;
    public Vector3 GetFinalDamageTextPosition() => default;
    public void ResetCumulativeDisplay() { }

    /// <summary>Shows a spell's bonus at the magic button.</summary>
    public void ShowMagicPopup(string text) { }

    /// <summary>
    /// Both callbacks run inside this call, the hit first, so the caller's hit is handled before
    /// the attack counts as done. Neither is checked for null: both must be given.
    /// </summary>
    public void StartAttackToEnemy(float totalDamage, int damageLevel, Action onHit, Action onDone)
    {
        onHit();
        onDone();
    }

    public Task WaitForHealthBarAnimationComplete() => Task.CompletedTask;
    public Task PlayPlayerHpDeathShatterAsync() => Task.CompletedTask;
}
