namespace Components.ScriptObject.Script;

/// <summary>
/// One mark of the player. Its copies (in the run, in the piles, in the save, on the battlefield) share its <see cref="uid"/>,
/// and marks are told apart by that alone.
/// </summary>
public sealed class MarkEntity
{
    // Keeps every uid positive, and far from the end of the range.
    private const int UidBits = (1 << 29) - 1;

    public int uid = 1 + (Guid.NewGuid().GetHashCode() & UidBits);
    public ColorType colorType;
    public NumberEffect numberEffect = NumberEffect.Default;
    public List<NumberType> numberType = [];
    public int markNumber;
    public ItemSO? itemMarkSO;
    public MarkType markType;
    public bool isVisible = true;

    /// <summary>The same mark in another object, with a normalised type list of its own.</summary>
    public MarkEntity Copy() => new()
    {
        uid = uid,
        colorType = colorType,
        numberEffect = numberEffect,
        numberType = NumberTypeSemantics.Normalize(numberType),
        markNumber = markNumber,
        itemMarkSO = itemMarkSO,
        markType = markType,
        isVisible = isVisible,
    };
}
