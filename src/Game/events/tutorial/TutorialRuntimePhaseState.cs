namespace KelmoroScript.Tutorial;

/// <summary>Where a running phase stands. It is not saved: after a restart the phase begins at its first step.</summary>
public sealed class TutorialRuntimePhaseState
{
    public int CurrentStep { get; set; }

    public int? PendingStep { get; set; }

    public Dictionary<string, int> Counters { get; } = [];
}
