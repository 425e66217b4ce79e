/*
 * Gives the panels of the preparation their texts from one shared content file, with a record for
 * each panel.
 */
namespace Game;

/// <summary>What the panels say on which a run is prepared.</summary>
internal sealed record HatchWords(HatchWords.Hatch MirrorPanel, HatchWords.Shelf SelectMarkPanel, HatchWords.Censer MagicScentPanel)
{
    /// <summary>
    /// Asked of ContentFiles at each access; nothing is kept here.
    /// </summary>
    public static HatchWords All => ContentFiles.Shared<HatchWords>("town/words.json");

    /// <summary>
    /// The @ lets the C# keyword continue serve as a name; it is not part of the name.
    /// </summary>
    internal sealed record Hatch(
        string title, string start, string @continue, string changeBottle, string changeSpirit, string lightScents, string noSpirit,
        string factionPickerTitle, string allGods, string someGods, string noGraces, string runGoesOn);

    internal sealed record Shelf(string title, string marks, string hint);

    internal sealed record Censer(string title, string confirm, string clearAll, string onlyUnlocked, string hint);
}
