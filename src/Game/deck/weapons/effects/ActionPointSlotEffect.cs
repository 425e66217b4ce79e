/*
 * Logs the slot's level bonus cut to a whole number, 1.9 as +1, and leaves the damage context
 * untouched.
 */
namespace Game;

public sealed class ActionPointSlotEffect : ISlotEffect
{
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] ActionPoint slot (Lv.{slot.level}) applied: +{(int)slot.GetLevelBonus()} action point recovery");
}
