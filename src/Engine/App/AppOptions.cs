using System.Reflection;

namespace Engine;

/// <summary>What the program decides before the game starts.</summary>
public sealed record AppOptions
{
    /// <summary>Folder for saves, preferences and logs; a temporary one when empty.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>What carries requests over the network; the game is offline without it.</summary>
    public HttpMessageHandler? Network { get; init; }

    /// <summary>Seed of the rules' random source; drawn from the time when absent.</summary>
    public ulong? Seed { get; init; }

    /// <summary>What the calendar shows in the first frame; the true time when absent.</summary>
    public DateTime? StartUtc { get; init; }

    /// <summary>Names of the sorting layers from back to front.</summary>
    public IReadOnlyList<string> SortingLayers { get; init; } = [Engine.SortingLayers.Default];

    /// <summary>Assemblies of the game that are searched for scenes, templates and step scenes.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    /// <summary>Where the catalog finds everything but templates; of two entries for one thing the earlier source's holds.</summary>
    public IReadOnlyList<AssetSource> Assets { get; init; } = [];

    /// <summary>The game's assemblies and the engine's own, which holds its manual.</summary>
    internal IEnumerable<Assembly> AllAssemblies => Assemblies.Append(typeof(App).Assembly);
}
