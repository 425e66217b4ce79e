namespace KelmoroScript.Model;

/// <summary>How much stronger the enemy of a map node is.</summary>
public enum EnforcementLevel
{
    None = 0,
    Enforced = 1,
    SuperEnforced = 2,
}

public static class EnforcementConfig
{
    public const float MultiplierPerLevel = 0.5f;

    /// <summary>The factor on the enemy's hit points.</summary>
    public static float GetMultiplier(EnforcementLevel level) => 1 + MultiplierPerLevel * (int)level;
}
