namespace Game;

/// <summary>How strong a hit of the player looks.</summary>
public enum DamageImpactTier
{
    Tier1 = 0,
    Tier2 = 1,
    Tier3 = 2,
    Tier4 = 3,
}
