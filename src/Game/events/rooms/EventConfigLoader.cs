namespace Game;

/// <summary>The events that event rooms draw from.</summary>
public static class EventConfigLoader
{
    // TODO: reading and counting the events comes with the event rooms. Until then there are none, so no card offers one.
    private static readonly GameLocal<int> assumedEventCount = new(() => 0);

    /// <summary>Lets tests and the bench draw room cards as if every zone had this many events.</summary>
    public static void AssumeEvents(int count) => assumedEventCount.Value = count;

    public static Task Initialize() => Task.CompletedTask;

    public static int CountAvailableEvents(int zone, IReadOnlyCollection<string> seenKeys) => assumedEventCount.Value;
}
