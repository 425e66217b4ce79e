/*
 * Logs the slot's level and leaves the damage context untouched.
 */
namespace Game;

public sealed class DefaultSlotEffect : ISlotEffect
{
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] Default slot (Lv.{slot.level}) - no special effect");
}
