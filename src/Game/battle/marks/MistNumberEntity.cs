namespace Game;

/// <summary>The values of a mark that was played.</summary>
public sealed class MistNumberEntity(
    ColorType colorType, IEnumerable<NumberType>? numberType, float initialValue, float finalValue,
    NumberEffect numberEffect, MarkType markType, ItemSO? itemMarkSO)
{
    // TODO: rolling a new mark comes with the run flow's rolls.
    public ColorType colorType = colorType;
    public List<NumberType> numberType = NumberTypeSemantics.Normalize(numberType);
    public float initialValue = initialValue;
    public float finalValue = finalValue;
    public NumberEffect numberEffect = numberEffect;
    public MarkType markType = markType;
    public ItemSO? itemMarkSO = itemMarkSO;
}
