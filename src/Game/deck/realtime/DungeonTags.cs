namespace Tags;

/// <summary>The tags by which the things that move in real time know each other.</summary>
public static class DungeonTags
{
    public const string DungeonGround = "DungeonGround";
    public const string MistNumber = "MistNumber";
    public const string RogueBuffItem = "RogueBuffItem";
}
