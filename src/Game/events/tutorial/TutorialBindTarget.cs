namespace KelmoroScript.Tutorial;

/// <summary>The parts of the run's screen that carry a <see cref="TutorialBindPoint"/>.</summary>
public enum TutorialBindTarget
{
    None = 0,
    RogueBuffDisplayPanel = 1,
    DungeonInventoryPanel = 2,
    Energy = 4,
    MarkBottleBtn = 5,
}
