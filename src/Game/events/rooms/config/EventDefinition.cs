namespace Game;

/// <summary>An event: its tale and what the player can do about it.</summary>
public sealed class EventDefinition
{
    public const string SharedPool = "shared";

    public string? eventId { get; set; }

    /// <summary>For an event in a file of its own: <see cref="SharedPool"/> or the name of a land.</summary>
    public string? pool { get; set; }

    public string? title { get; set; }
    public string? rarity { get; set; }

    /// <summary>Below 1 it is never rolled.</summary>
    public int weight { get; set; } = 100;

    public string? artAddress { get; set; }
    public string? story { get; set; }
    public List<EventOptionDefinition> options { get; set => field = EventConfigData.Present(value); } = [];
}
