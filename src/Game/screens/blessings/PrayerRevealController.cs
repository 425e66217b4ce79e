namespace Game;

/// <summary>Shows a prayer before it acts.</summary>
public static class PrayerRevealController
{
    // TODO: comes with the panels of a run.
    public static Task ShowAsync(RogueBuffBase prayer) => Task.CompletedTask;
}
