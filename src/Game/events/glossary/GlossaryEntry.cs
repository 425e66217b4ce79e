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
    public string key = "";
    public string displayName = "";
    public string definition = "";
    public Sprite? icon;

    /// <summary>The address of the picture, for an entry without <see cref="icon"/>.</summary>
    public string iconName = "";
    public Color color = Palette.Brass300;
    public NumberType? numberType;
    public NumberEffect? numberEffect;

    /// <summary>What the definition links to; null until the entry is first resolved.</summary>
    public List<GlossaryEntry>? children;

    /// <summary>Shown in place of the definition.</summary>
    public List<GlossaryIconRow>? iconRows;
    public GlossaryRevealPolicy revealPolicy;

    /// <summary>All entries below this one, depth first.</summary>
    public IEnumerable<GlossaryEntry> Nested() => (children ?? []).SelectMany(child => child.Nested().Prepend(child));
}
