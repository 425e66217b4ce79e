namespace Game;

/// <summary>The card of one keyword.</summary>
public sealed class GlossaryEntry
{
    // TODO: its picture, colour and nested keywords come with the glossary.
    public string key = "";
    public string displayName = "";
    public string definition = "";
}
