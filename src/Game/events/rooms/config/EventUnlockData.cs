namespace Game;

/// <summary>What an option asks of the player; its type is one of the <see cref="EventConditions"/>.</summary>
public sealed class EventUnlockData
{
    public string? type { get; set; }

    /// <summary>The name of a mark's type or effect.</summary>
    public string? effect { get; set; }

    public int count { get; set; } = 1;

    /// <summary>The highest value of the marks that are counted.</summary>
    public int amount { get; set; }

    /// <summary>The attack that is asked for in each land.</summary>
    public List<int>? amounts { get; set; }

    public string? family { get; set; }
    public List<string> families { get; set => field = EventConfigData.Present(value); } = [];
    public List<EventUnlockData> anyOf { get; set => field = EventConfigData.Present(value); } = [];

    /// <summary>Stands on the locked card.</summary>
    public string? text { get; set; }

    public int Required => Math.Max(1, count);
}
