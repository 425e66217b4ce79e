/*
 * Puts what a slot does on attack behind one method, with an implementation for each of several
 * slot kinds. The classes here differ only in their log line and in how they print the level
 * bonus; they assign nothing to the slot or the DamageContext, so the bonus has to be applied by
 * other code.
 */
namespace Game;

/// <summary>What a type of slot does when the player's attack reaches it. The built-in ones only report their bonus.</summary>
public interface ISlotEffect
{
    void ApplySlotEffect(WeaponSlot slot, DamageContext context);
}

public sealed class AttackPowerSlotEffect : ISlotEffect
{
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] AttackPower slot (Lv.{slot.level}) applied: +{slot.GetLevelBonus()} to player attack power");
}

public sealed class AttackMultiplierSlotEffect : ISlotEffect
{
    /// <summary>
    /// P0 multiplies by 100 and rounds to whole percent, so a bonus of 0.2 is logged as 20 percent.
    /// </summary>
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] AttackMultiplier slot (Lv.{slot.level}) applied: +{slot.GetLevelBonus():P0} to player attack multiplier");
}

public sealed class ActionPointSlotEffect : ISlotEffect
{
    /// <summary>
    /// The cast drops any fraction: 1.9 would be logged as 1.
    /// </summary>
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] ActionPoint slot (Lv.{slot.level}) applied: +{(int)slot.GetLevelBonus()} action point recovery");
}

public sealed class DefaultSlotEffect : ISlotEffect
{
    public void ApplySlotEffect(WeaponSlot slot, DamageContext context) =>
        Log.Info($"[SlotEffect] Default slot (Lv.{slot.level}) - no special effect");
}
