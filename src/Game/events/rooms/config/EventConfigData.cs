namespace Game;

/// <summary>All events, and the pools from which the lands draw them.</summary>
public sealed class EventConfigData
{
    public EventPoolWeightsConfig poolWeights { get; set => field = value ?? new(); } = new();
    public List<string> sharedPool { get; set => field = Present(value); } = [];

    /// <summary>By the name of the land.</summary>
    public Dictionary<string, List<string>?> zonePools { get; set => field = value ?? []; } = [];

    public List<EventDefinition> events { get; set => field = Present(value); } = [];

    /// <summary>A text may hold null for any list and for any entry of one; nobody who reads the records meets either.</summary>
    internal static List<T> Present<T>(List<T>? written) => [.. written?.OfType<T>() ?? []];
}

/// <summary>How often the shared pool is used against the land's own.</summary>
public sealed class EventPoolWeightsConfig
{
    public int shared { get; set; } = 50;
    public int zone { get; set; } = 50;
}
