namespace Game;

/// <summary>The keywords that explain themselves.</summary>
public static class KeywordGlossaryRegistry
{
    // TODO: the keywords come with the glossary.
    public static List<GlossaryEntry> ResolveFromDescription(string description, int oid) => [];
}
