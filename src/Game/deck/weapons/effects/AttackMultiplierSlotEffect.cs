/*
 * Logs the slot's level bonus as a whole percentage, 0.25 as 25, and leaves the damage context
 * untouched.
 */
namespace Game;

public sealed class AttackMultiplierSlotEffect : ISlotEffect
{
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] AttackMultiplier slot (Lv.{slot.level}) applied: +{slot.GetLevelBonus():P0} to player attack multiplier");
}
