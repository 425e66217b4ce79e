namespace KelmoroScript.Model;

/// <summary>How much stronger the enemy of a map node is.</summary>
public enum EnforcementLevel
{
    None = 0,
    Enforced = 1,
    SuperEnforced = 2,
}
