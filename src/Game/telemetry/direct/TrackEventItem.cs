namespace apiCollections;

/// <summary>An event for the <see cref="TrackApi"/>. Its id and time are made when it is sent, unless it brings its own.</summary>
public sealed record TrackEventItem(
    string? EventName = null, Dictionary<string, object?>? Payload = null, string? EventId = null, long? EventTime = null);
