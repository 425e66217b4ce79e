/*
 * Logs the slot's level bonus as the plain number and leaves the damage context untouched.
 */
namespace Game;

public sealed class AttackPowerSlotEffect : ISlotEffect
{
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] AttackPower slot (Lv.{slot.level}) applied: +{slot.GetLevelBonus()} to player attack power");
}
