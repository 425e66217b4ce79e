namespace Game;

/// <summary>One operation of an option. Each of the <see cref="EventOps"/> reads a few of the fields.</summary>
public sealed class EventOpData
{
    public string? op { get; set; }
    public int amount { get; set; }

    /// <summary>When it is larger than <see cref="amount"/>, a number from the one to the other is drawn.</summary>
    public int amountMax { get; set; }

    /// <summary>One for each land, in place of <see cref="amount"/>.</summary>
    public List<int>? amounts { get; set; }

    public int count { get; set; } = 1;
    public int oid { get; set; }
    public string? itemSelector { get; set; }

    public string? rarity { get; set; }
    public string? minRarity { get; set; }

    /// <summary>No other rarity stands in for one that has nothing left.</summary>
    public bool strict { get; set; }

    /// <summary>In percent.</summary>
    public int rarityBoost { get; set; }

    public string? family { get; set; }
    public string? tag { get; set; }

    /// <summary>The tag for the blessing that the player picks.</summary>
    public string? tagPicked { get; set; }

    /// <summary>The marks' effects of which one is drawn.</summary>
    public List<string> effects { get; set => field = EventConfigData.Present(value); } = [];

    public string? alsoType { get; set; }
    public List<EventBranchData> branches { get; set => field = EventConfigData.Present(value); } = [];

    public int Times => Math.Max(1, count);
}

/// <summary>One outcome of a random operation.</summary>
public sealed class EventBranchData
{
    public int weight { get; set; } = 1;
    public List<EventOpData> ops { get; set => field = EventConfigData.Present(value); } = [];
}
