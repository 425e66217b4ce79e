namespace KelmoroScript.DeckSystem;

public static class MarkModificationPolicy
{
    /// <summary>Only numbered marks take another number, colour, type or effect.</summary>
    public static bool CanModify(MarkEntity? mark) => mark is { markType: MarkType.Number };
}
