/*
 * Reduces a hit to a damage tier and a flag for a kill from full health, from which
 * EnemyHitReactionSettings chooses the reaction.
 */
namespace Game;

/// <summary>How hard a hit lands.</summary>
public readonly record struct EnemyHitImpactProfile(DamageImpactTier damageTier, bool isFullHealthExecute)
{
    public const float FullHealthEpsilon = 0.5f;

    /// <summary>A change of hit points that is no hit.</summary>
    public static EnemyHitImpactProfile None => default;

    /// <summary>
    /// False only in a default value such as None, because default skips this initializer.
    /// </summary>
    public bool enabled { get; } = true;

    public static EnemyHitImpactProfile FromLegacy(EnemyHitReactionType reactionType) =>
        reactionType == EnemyHitReactionType.None ? None : new(DamageImpactTier.Tier1, reactionType == EnemyHitReactionType.CriticalKill);

    /// <summary>
    /// With maxHp 100 a killing blow counts as from full health at 99.5 or more.
    /// </summary>
    public static EnemyHitImpactProfile FromDamage(
        DamageImpactTier tier, float maxHp, float previousHp, float finalHp, float changeValue) =>
        new(tier, finalHp <= 0 && previousHp >= maxHp - FullHealthEpsilon && changeValue < 0);
}

public enum EnemyHitReactionType
{
    None = 0,
    DefaultAttack = 1,
    CriticalKill = 2,
}
