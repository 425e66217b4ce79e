/*
 * Reads the title, filter label and empty hint from the shared town/words.json.
 */
namespace Game;

/// <summary>What the spirits' nest says.</summary>
internal sealed record SpiritWords(string title, string onlyUnlocked, string empty)
{
    public static SpiritWords All => ContentFiles.Shared<Words>("town/words.json").SpiritPanel;

    private sealed record Words(SpiritWords SpiritPanel);
}
