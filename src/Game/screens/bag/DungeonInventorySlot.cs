namespace Game;

/// <summary>One place of the bag.</summary>
public sealed partial class DungeonInventorySlot : Component
{
    // TODO: its look and its motions.
    public static string ColorizeEffectText(BuffEffectType type, string text, bool isPositive) => text;
}
