namespace Game;

public enum GlossaryPlacement
{
    Right = 0,
    Left = 1,
    Above = 2,
}

/// <summary>Shows the one glossary popup.</summary>
public static class KeywordGlossaryController
{
    // TODO: the popup comes with the glossary.
    public static void Show(IReadOnlyList<GlossaryEntry> entries, GlossaryAnchor anchor, GlossaryPlacement placement) { }

    public static void Close() { }
}
