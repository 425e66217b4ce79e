namespace Game;

/// <summary>The mark that carried a used item; empty for a use from the bag.</summary>
public sealed record ItemUseContext(int? MarkUid = null, MarkSnapshot? MarkSnapshot = null, SceneObject? PresentationAnchor = null)
{
    public static readonly ItemUseContext Empty = new();
}
