namespace RogueFramework;

/// <summary>A tag that keeps blessings locked until one of its keys is there.</summary>
public sealed class SystemTagEntry
{
    public string TagId { get; set; } = "";
    public string DisplayName { get; set; } = "";
    public List<int> KeyOids { get; set; } = [];
    public List<string> KeyNumberTypes { get; set; } = [];
    public List<int> LockedOids { get; set; } = [];
    public string? RecipeKey { get; set; }
}

public sealed class SystemTagConfigRoot
{
    public List<SystemTagEntry> SystemTags { get; set; } = [];
}
