/*
 * Keeps a mark's values readable after the entity has been changed or removed from the decks. The
 * constructor normalizes the number types into a read-only list. ToMarkEntity turns the values
 * back into an entity for code that takes one, such as the mark-changed notification.
 */
namespace KelmoroScript.DeckSystem;

/// <summary>A mark as it was at one moment.</summary>
public sealed class MarkSnapshot(
    int uid, ColorType colorType, NumberEffect numberEffect, IEnumerable<NumberType>? numberTypes,
    int markNumber, ItemSO? itemMark, MarkType markType, bool isVisible)
{
    public int Uid { get; } = uid;
    public ColorType ColorType { get; } = colorType;
    public NumberEffect NumberEffect { get; } = numberEffect;
    public IReadOnlyList<NumberType> NumberTypes { get; } = NumberTypeSemantics.Normalize(numberTypes).AsReadOnly();
    public int MarkNumber { get; } = markNumber;
    public ItemSO? ItemMark { get; } = itemMark;
    public MarkType MarkType { get; } = markType;
    public bool IsVisible { get; } = isVisible;

    /// <summary>
    /// Each call builds a new entity with its own type list, so editing that list leaves the
    /// snapshot as it was.
    /// </summary>
    public MarkEntity ToMarkEntity() => new()
    {
        uid = Uid,
        colorType = ColorType,
        numberEffect = NumberEffect,
        numberType = [.. NumberTypes],
        markNumber = MarkNumber,
        itemMarkSO = ItemMark,
        markType = MarkType,
        isVisible = IsVisible,
    };
}
