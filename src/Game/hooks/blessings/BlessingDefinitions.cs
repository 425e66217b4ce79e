/*
 * Turns the entries of the "blessings" content files into blessing definitions and links effect
 * class names to blessing numbers. Source offers one asset per entry, with Make as its factory,
 * and NewEffect creates the effect by its class name. OidOf and Oids share a dictionary that is
 * built at first use.
 */
using System.Collections.Frozen;

namespace BuffSystem;

/// <summary>The blessings of the content as assets, each at its number and under its faction's label.</summary>
public static class BlessingDefinitions
{
    /// <summary>
    /// Cached because every pass through Entries reads the content again.
    /// </summary>
    private static readonly Lazy<FrozenDictionary<string, int>> oidsByScript =
        new(() => Entries.ToFrozenDictionary(entry => entry.RogueLogic, entry => entry.Id));

    /// <summary>
    /// Ascending, and a new list at each access.
    /// </summary>
    public static IReadOnlyList<int> Oids => [.. oidsByScript.Value.Values.Order()];

    public static AssetSource Source { get; } = AssetSource.Of<RogueBuffBase>(() =>
        from entry in Entries
        let label = GameInfoManager.convertBuffTypeToBuffLable(entry.RogueType)
        select Asset.Of($"{entry.Id}", () => Make(entry), [label]));

    /// <summary>
    /// Lazy: nothing is read until someone enumerates it.
    /// </summary>
    private static IEnumerable<Entry> Entries =>
        from file in ContentFiles.In("blessings")
        from written in ContentFiles.Entries(file, "blessings")
        select ContentFiles.Read<Entry>(file, written);

    /// <summary>The number of the blessing that this class is the effect of.</summary>
    public static int OidOf(string script) => oidsByScript.Value[script];

    /// <summary>
    /// Sets no crystal value, as RogueBuffBase works that out from the price when a copy is set up.
    /// The effect has no owner yet, so the copy clones it first.
    /// </summary>
    private static RogueBuffBase Make(Entry entry) => new()
    {
        oId = entry.Id,
        ObjectName = entry.Name,
        imageUI = Sprites.Find($"icon_buff_{entry.Id}"),
        highResImage = $"icon_buff_{entry.Id}",
        rogueType = entry.RogueType,
        rogueLogicType = entry.RogueLogicType,
        buffRarity = entry.BuffRarity,
        rogueLogic = NewEffect(entry.RogueLogic),
        maxStacks = 1,
        CurrentStacks = 1,
    };

    /// <summary>
    /// The class needs a constructor without parameters. An unknown name fails here with the name
    /// in the message.
    /// </summary>
    private static RogueLogic NewEffect(string name) => Scripts<RogueLogic>.Find(name) is { } effect
        ? (RogueLogic)Activator.CreateInstance(effect)!
        : throw new InvalidDataException($"There is no blessing script \"{name}\".");

    /// <summary>
    /// RogueLogic is the effect's class name here, not the effect itself.
    /// </summary>
    internal sealed record Entry(
        int Id, string Name, BuffType RogueType, BuffLogicType RogueLogicType, RogueBuffRarity BuffRarity, string RogueLogic);
}
