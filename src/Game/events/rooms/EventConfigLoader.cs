namespace Game;

/// <summary>The events that event rooms draw from.</summary>
public static class EventConfigLoader
{
    // TODO: comes with the event rooms; until then none is available, so no card offers one.
    public static Task Initialize() => Task.CompletedTask;

    public static int CountAvailableEvents(int zone, IReadOnlyCollection<string> seenKeys) => 0;
}
