namespace KelmoroScript.SceneSystem;

/// <summary>Who asked for a choice of blessings.</summary>
public enum BuffSelectionOrigin
{
    Normal = 0,
    InitialRunReward = 1,
    CombatReward = 2,
    EventReward = 3,
}
