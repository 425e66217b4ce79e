namespace KelmoroScript.Model;

public static class EnforcementConfig
{
    public const float MultiplierPerLevel = 0.5f;

    /// <summary>The factor on the enemy's hit points.</summary>
    public static float GetMultiplier(EnforcementLevel level) => 1 + MultiplierPerLevel * (int)level;
}
