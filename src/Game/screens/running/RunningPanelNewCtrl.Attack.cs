/*
 * Passes the steps of the player's blow on to the attack plate, which gathers the power, and to
 * the damage text, which shows the resulting numbers. The steps that return a task end when their
 * display is over, so the battle can await one before it asks for the next. The final damage
 * clears the text when it is done, whereas the base damage leaves its number standing.
 */
namespace Game;

// The player's blow, in the order in which the battle asks for its steps.
public sealed partial class RunningPanelNewCtrl
{
    private const float FinalDamageHoldSeconds = 0.4f;

    public DamageImpactTier LastFinalDamageImpactTier => damageTextDisplay.LastFinalImpactTier;

    public void StartCumulativeDisplay(float originalAttack) => attackPlate.StartCumulativeDisplay(originalAttack);

    public void AddToCumulativeDisplay(float currentWeaponDamage) => attackPlate.AddToCumulativeDisplay(currentWeaponDamage);

    public Task FinalizeCumulativeDisplayAsync(float enemyBaseHp) => attackPlate.FinalizeCumulativeDisplayAsync(enemyBaseHp);

    public Task PlayBaseDamageAnimationAsync(float baseDamage)
    {
        AttackPlate.Announce(attackPlate.attackPowerText);
        return Hold(damageTextDisplay.ShowBaseDamage(baseDamage));
    }

    public async Task PlayFinalDamageAnimationAsync(float finalDamage)
    {
        AttackPlate.Announce(attackPlate.attackMultiplierText);
        await Hold(damageTextDisplay.ShowFinalDamage(finalDamage));
        // The finished number stays for a further 0.4 seconds before it is cleared.
        await Pace.AfterSeconds(FinalDamageHoldSeconds);
        damageTextDisplay.ClearDamage();
    }

    public void SetDamage(float damage) => damageTextDisplay.SetDamage(damage);

    public DamageImpactTier ResolveDamageImpactTier(float finalDamage) => damageTextDisplay.ResolveImpactTier(finalDamage);

    public Vector3 GetFinalDamageTextPosition() => damageTextDisplay.GetTextPosition();

    public void ResetCumulativeDisplay() => attackPlate.ResetCumulativeDisplay();

    /// <summary>Asks for a popup with a spell's bonus at the spell button.</summary>
    public void ShowMagicPopup(string text) => thisEffect.AddPopupInfosQueue(
        [new(EffectThingType.MagicEffect, magicButton.Object.Position, new BuffEffect(BuffEffectType.AttackMultiplierTempAddition, text))]);

    /// <summary>A spell has no flight of its own: it hits at once.</summary>
    public void StartAttackToEnemy(float totalDamage, int damageLevel, Action? onEnemyTakeDamage, Action? onSelfComplete)
    {
        // The hit is reported before the completion, both within this call; a null callback is
        // skipped.
        onEnemyTakeDamage?.Invoke();
        onSelfComplete?.Invoke();
    }

    /// <summary>
    /// Turns a display's length into a wait in whole milliseconds: 0.25 seconds give 250. Negative,
    /// infinite and NaN lengths become 0.
    /// </summary>
    private static Task Hold(float seconds) => Time.After(float.IsFinite(seconds) ? Math.Max(0, (int)(seconds * 1000)) : 0);
}
