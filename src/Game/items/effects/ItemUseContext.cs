namespace Game;

/// <summary>The mark that carried a used item; empty for a use from the bag.</summary>
public sealed record ItemUseContext(int? MarkUid = null, MarkSnapshot? MarkSnapshot = null, SceneObject? PresentationAnchor = null)
{
    public static readonly ItemUseContext Empty = new();

    /// <summary>An item that is used by settling the mark which carries it.</summary>
    public static ItemUseContext FromMark(MistNumber mark) => new(
        mark.uid,
        new MarkSnapshot(
            mark.uid, mark.colorType, mark.numberEffect, mark.numberType, (int)MathF.Ceiling(mark.initialValue),
            mark.itemMarkSO, mark.markType, mark.isVisible),
        mark.Object);
}
