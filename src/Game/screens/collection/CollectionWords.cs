/*
 * Reads the panel's texts from the CollectionUIPanel entry of town/words.json, asking the shared
 * content again at each use of All.
 */
namespace Game;

/// <summary>What the wall of names says.</summary>
internal sealed record CollectionWords(
    string title, string achievements, string catalog, string items, string monsters, string blessings, string emptyPage,
    string onlyCompleted)
{
    public static CollectionWords All => ContentFiles.Shared<Words>("town/words.json").CollectionUIPanel;

    private sealed record Words(CollectionWords CollectionUIPanel);
}
