namespace Game;

/// <summary>One thing that the player can do in an event. It is known by its index in the event's list.</summary>
public sealed class EventOptionDefinition
{
    /// <summary>Needed only by an option that announces a colour orb.</summary>
    public string? optionId { get; set; }

    /// <summary>"SAFE", "GREED" or "HIDDEN"; anything else is neutral.</summary>
    public string? kind { get; set; }

    public string? title { get; set; }
    public string? triggerClass { get; set; }
    public string? summary { get; set; }

    /// <summary>What the hero says.</summary>
    public string? actingLine { get; set; }

    /// <summary>Its tokens are filled in by <see cref="EventRoomService.GetOptionEffectText"/>.</summary>
    public string? effectText { get; set; }

    public List<string> chips { get; set => field = EventConfigData.Present(value); } = [];
    public EventUnlockData? unlock { get; set; }
    public List<EventOpData> ops { get; set => field = EventConfigData.Present(value); } = [];

    /// <summary>It has a card only while it is unlocked.</summary>
    public bool IsHidden => "HIDDEN".Equals(kind, StringComparison.OrdinalIgnoreCase);
}
