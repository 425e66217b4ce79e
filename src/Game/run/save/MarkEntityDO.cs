/*
 * Converts a mark to its saved form and back, holding the item by id alone. From, ToMark and Copy
 * each pass numberType through NumberTypeSemantics.Normalize.
 */
namespace KelmoroScript.Model;

/// <summary>A saved mark.</summary>
public sealed class MarkEntityDO
{
    public int uid;
    public ColorType colorType;
    public NumberEffect numberEffect = NumberEffect.Default;
    public List<NumberType>? numberType;
    public int markNumber;

    /// <summary>-1 without an item.</summary>
    public int itemMarkSOId;
    public MarkType markType;
    public bool isVisible = true;

    /// <summary>
    /// MemberwiseClone takes along fields that are added later, whereas From and ToMark name each
    /// field and must be extended by hand.
    /// </summary>
    public MarkEntityDO Copy()
    {
        var copy = (MarkEntityDO)MemberwiseClone();
        copy.numberType = NumberTypeSemantics.Normalize(numberType);
        return copy;
    }

    public static MarkEntityDO From(MarkEntity mark) => new()
    {
        uid = mark.uid,
        colorType = mark.colorType,
        numberEffect = mark.numberEffect,
        numberType = NumberTypeSemantics.Normalize(mark.numberType),
        markNumber = mark.markNumber,
        itemMarkSOId = mark.itemMarkSO?.oId ?? -1,
        markType = mark.markType,
        isVisible = mark.isVisible,
    };

    /// <summary>
    /// An item id below 1, such as the -1 that From writes, gives a null itemMarkSO without a
    /// lookup.
    /// </summary>
    public MarkEntity ToMark() => new()
    {
        uid = uid,
        colorType = colorType,
        numberEffect = numberEffect,
        numberType = NumberTypeSemantics.Normalize(numberType),
        markNumber = markNumber,
        itemMarkSO = itemMarkSOId >= 1 ? AddressableResourceLoader<ItemSO>.Instance.GetResource(itemMarkSOId) : null,
        markType = markType,
        isVisible = isVisible,
    };
}
