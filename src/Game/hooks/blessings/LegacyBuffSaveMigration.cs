/*
 * Converts one blessing from a save below schema 4. RuleFor picks a rule by the effect's class
 * name, and MigrateIfNeeded reads the old amount, subtracts it from the player, copies it to the
 * new parameter if the rule names one, and drops the old key. The player must already carry the
 * saved stats, because the amount is taken from the current ones.
 */
namespace BuffSystem;

/// <summary>
/// In old saves some blessings had added their bonus straight to the player. It is taken back, and handed to the
/// parameter from which the blessing contributes it now.
/// </summary>
public static class LegacyBuffSaveMigration
{
    public const int MigratedSchemaVersion = 4;

    /// <summary>
    /// Only saves below this version may use a rule's FallbackKey.
    /// </summary>
    private const int FirstSchemaWithoutFallback = 3;
    /// <summary>
    /// Smaller amounts count as zero and leave the player alone.
    /// </summary>
    private const float Negligible = 0.0001f;

    private enum StatPath
    {
        Multiplier,
        Power,
    }

    public static void MigrateIfNeeded(RogueBuffBase? buff, int schemaVersion)
    {
        if (schemaVersion >= MigratedSchemaVersion || buff?.rogueLogic is not { } effect || RuleFor(effect.GetType().Name) is not { } rule)
            return;
        // FlamePower with only currentMultiplier is converted from version 2, but in version 3 the
        // key is null and nothing happens.
        string? key =
            effect.HasParam(rule.LegacyKey) ? rule.LegacyKey : schemaVersion < FirstSchemaWithoutFallback ? rule.FallbackKey : null;
        if (key is null || !effect.HasParam(key))
            return;

        // A computed 0 stands, since only a rule without Amount falls through to the parameter.
        float amount = rule.Amount?.Invoke(effect) ?? effect.GetParam(key, 0f);
        if (MathF.Abs(amount) > Negligible)
        {
            if (rule.Path == StatPath.Power)
                PlayerStatusController.Instance.ModifyAttackPower(-amount);
            else
                PlayerStatusController.Instance.ModifyAttackMultiplier(-amount);
            Log.Info($"[LegacyBuffSaveMigration] v{schemaVersion} 存档：{effect.GetType().Name}({buff.oId}) "
                + $"回收旧机制预载入 {rule.Path} {amount:0.###}");
        }
        // A value already under the new key wins. That is also the case when the fallback key is
        // the target.
        if (rule.TransferToKey is { } target && !effect.HasParam(target))
            effect.SetParam(target, amount);
        // Without the old key a second pass finds nothing to subtract. BlazingAugury keeps its
        // key, which holds a count and not an amount.
        if (!rule.KeepsKey)
            effect.BuffParam.Remove(rule.LegacyKey);
    }

    /// <summary>
    /// Effects not named here are left as they are. For BlazingAugury with a count of 3, the amount
    /// is 1.1^3 - 1 = 0.331.
    /// </summary>
    private static Rule? RuleFor(string effectClass) => effectClass switch
    {
        "EmberMark" => new("appliedLive"),
        "BreakStrike" or "DoubleConsume" or "ThunderAuthority" or "InfiniteImprint" => new("appliedMult"),
        "OblivionManifesto" => new("appliedMultiplier"),
        "CinderApotheosis" => new("appliedBonus", Amount: effect => effect.GetParam("appliedBonus", false) ? 1.5f : 0),
        "ThunderAdd" or "ImbalanceBalance" => new("appliedPower", Path: StatPath.Power),
        "FlamePower" or "LavaReservoir" => new("appliedMult", "currentMultiplier", TransferToKey: "currentMultiplier"),
        "AshenCalibration" => new("appliedMult", TransferToKey: "currentBonus"),
        "InfernoCoreOverload" => new("appliedMult", "currentBonus", TransferToKey: "currentBonus"),
        "ImbalanceState" or "ChaosEnd" or "ChaosProliferation" or "ThunderOverride" or "BreakIronStar" =>
            new("appliedMult", "multiplier", TransferToKey: "multiplier"),
        "CinderSamsara" or "MotherArbor" or "NectarAnnihilate" or "VulcanSync" => new("appliedLive", "appliedMult"),
        "BlazingAugury" =>
            new("auguryMultCount", KeepsKey: true, Amount: effect =>
                MathF.Pow(1.1f, Math.Max(0, effect.GetParam("auguryMultCount", 0))) - 1),
        "SproutSurge" => new("isActive", Amount: effect => effect.GetParam("isActive", false) ? 0.4f : 0),
        _ => null,
    };

    /// <param name="FallbackKey">Where the oldest saves have the amount.</param>
    /// <param name="Amount">Works the amount out where no parameter holds it.</param>
    private sealed record Rule(
        string LegacyKey, string? FallbackKey = null, StatPath Path = StatPath.Multiplier, string? TransferToKey = null,
        bool KeepsKey = false, Func<RogueLogic, float>? Amount = null);
}
