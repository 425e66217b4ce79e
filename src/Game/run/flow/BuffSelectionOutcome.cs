namespace KelmoroScript.SceneSystem;

/// <summary>How a choice of blessings ended.</summary>
public enum BuffSelectionOutcome
{
    Completed = 0,
    RunEnded = 1,
    FailedToOpen = 2,
}
