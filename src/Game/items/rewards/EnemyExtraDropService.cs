/*
 * Turns an enemy's enforcement and drop colour into extra loot. The two TryGet methods map them to
 * an item oid, GetBonusCrystalAmount covers yellow, and the async methods pay the result through
 * DungeonInventoryManager. Enforcement goes first: the colour counts just at level None, so an
 * Enforced yellow enemy gives item 210033 and no bonus crystals.
 */
namespace KelmoroScript.Reward;

/// <summary>What a kill drops besides its own pay: by its enforcement, and without one by its colour.</summary>
public static class EnemyExtraDropService
{
    public const int YellowBonusCrystalAmount = 20;

    private const int RedDropOid = 230012;
    private const int BlueDropOid = 210032;
    private const int EnforcedDropOid = 210033;
    private const int SuperEnforcedDropOid = 210034;

    /// <summary>
    /// Yellow yields false here, because it pays in crystals through GetBonusCrystalAmount instead
    /// of an item.
    /// </summary>
    public static bool TryGetColorDropOid(ColorType color, out int oid)
    {
        oid = color switch
        {
            ColorType.Red => RedDropOid,
            ColorType.Blue => BlueDropOid,
            _ => 0,
        };
        return oid != 0;
    }

    public static bool TryGetEnforcementDropOid(EnforcementLevel level, out int oid)
    {
        oid = level switch
        {
            EnforcementLevel.Enforced => EnforcedDropOid,
            EnforcementLevel.SuperEnforced => SuperEnforcedDropOid,
            _ => 0,
        };
        return oid != 0;
    }

    public static int GetBonusCrystalAmount(EnemyBasicData? enemy) =>
        enemy != null && enemy.initialEnforcementLevel == EnforcementLevel.None && enemy.GetDropColor() == ColorType.Yellow
            ? YellowBonusCrystalAmount
            : 0;

    /// <summary>The crystals are the player's at once; the caller completes the gain when their icons have reached the counter.</summary>
    public static async Task<CurrencyGainPresentation> GrantBonusCrystalAsync(EnemyBasicData? enemy)
    {
        int amount = GetBonusCrystalAmount(enemy);
        // A null, enforced or non-yellow enemy ends here with the default gain, and nothing is
        // obtained.
        if (amount == 0)
            return default;
        var gain = CurrencyGainPresentation.Begin(Currencies.CrystalOid, amount);
        try
        {
            await DungeonInventoryManager.Instance.obtainCrystal(amount, gain.Capture, new CrystalGainContext(CrystalGainSourceKind.Enemy));
        }
        catch (Exception)
        {
            // The caller receives no gain when this throws, so it is completed here before the
            // failure goes on.
            gain.Complete();
            throw;
        }
        gain.Seal();
        return gain;
    }

    public static Task ApplyExtraConsumableDropsAsync(EnemyBasicData? enemy, Vector3 deathPos)
    {
        if (enemy == null)
            return Task.CompletedTask;
        // Both branches write the same oid: a red enemy at level None gives 230012, a
        // SuperEnforced one gives 210034 whatever its colour.
        bool drops = enemy.initialEnforcementLevel == EnforcementLevel.None
            ? TryGetColorDropOid(enemy.GetDropColor(), out int oid)
            : TryGetEnforcementDropOid(enemy.initialEnforcementLevel, out oid);
        return drops ? ObtainConsumable(oid, 1, deathPos) : Task.CompletedTask;
    }

    public static Task<bool> ObtainConsumable(int oid, int amount, Vector3 deathPos) =>
        DungeonInventoryManager.Instance.ObtainItemByOid(oid, amount, deathPos, isWorldPosition: true, flyDisplayAmount: amount);
}
