namespace Game;

public enum GlossaryRevealPolicy
{
    Animated = 0,
    Immediate = 1,
}

public sealed record GlossaryIconRow(string label, string amount, Sprite? icon);

/// <summary>The card of one keyword.</summary>
public sealed class GlossaryEntry
{
    // TODO: its picture and nested keywords come with the glossary.
    public string key = "";
    public string displayName = "";
    public string definition = "";
    public Color color = Palette.Brass300;

    /// <summary>Shown in place of the definition.</summary>
    public List<GlossaryIconRow>? iconRows;
    public GlossaryRevealPolicy revealPolicy;
}
