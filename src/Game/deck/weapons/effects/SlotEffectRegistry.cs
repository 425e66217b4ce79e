/*
 * Finds the effect for a slot's type and runs it on the slot and the damage context.
 */
namespace Game;

public static class SlotEffectRegistry
{
    private static readonly GameLocal<Dictionary<WeaponSlotType, ISlotEffect>> effectRegistry = new(() => new()
    {
        [WeaponSlotType.AttackPower] = new AttackPowerSlotEffect(),
        [WeaponSlotType.AttackMultiplier] = new AttackMultiplierSlotEffect(),
        [WeaponSlotType.ActionPoint] = new ActionPointSlotEffect(),
        [WeaponSlotType.Default] = new DefaultSlotEffect(),
    });

    /// <summary>
    /// Replaces the effect that the type had before.
    /// </summary>
    public static void RegisterEffect(WeaponSlotType slotType, ISlotEffect effect) => effectRegistry.Value[slotType] = effect;

    public static ISlotEffect? GetEffect(WeaponSlotType slotType)
    {
        // A miss leaves the effect null, so after the warning the caller gets null and ApplyEffect
        // does nothing for that slot.
        if (!effectRegistry.Value.TryGetValue(slotType, out ISlotEffect? effect))
            Log.Warning($"No slot effect registered for type: {slotType}");
        return effect;
    }

    public static void ApplyEffect(WeaponSlot slot, DamageContext context) => GetEffect(slot.slotType)?.ApplySlotEffect(slot, context);
}
