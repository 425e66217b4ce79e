/*
 * Holds the colour, number types, values and effect of one mark, either given by the caller or
 * rolled from the run's chances. Both ways pass through the constructor, which normalizes the
 * number types.
 */
namespace Game;

/// <summary>The values of a mark that was played.</summary>
public sealed class MistNumberEntity(
    ColorType colorType, IEnumerable<NumberType>? numberType, float initialValue, float finalValue,
    NumberEffect numberEffect, MarkType markType, ItemSO? itemMarkSO)
{
    public ColorType colorType = colorType;
    public List<NumberType> numberType = NumberTypeSemantics.Normalize(numberType);
    public float initialValue = initialValue;
    public float finalValue = finalValue;
    public NumberEffect numberEffect = numberEffect;
    public MarkType markType = markType;
    public ItemSO? itemMarkSO = itemMarkSO;

    /// <summary>A numbered mark by the chances of the run.</summary>
    public static MistNumberEntity Roll()
    {
        GameManager flow = GameManager.Instance;
        // The colour comes first, because the number types and the highest number are both looked
        // up by it.
        ColorType color = flow.GetColorType();
        List<NumberType> types = flow.GetNumberType(color);
        int number = Chance.Rules.Range(1, GamePlayInfo.Current.MaxNumberDict.GetValueOrDefault(color));
        return new MistNumberEntity(color, types, number, number, flow.GetNumberEffect(), MarkType.Number, null);
    }

    /// <summary>
    /// Normalizes a fresh sequence of the old types plus the new one and replaces the field with
    /// the result, instead of adding to the list in place.
    /// </summary>
    public void addNumberType(NumberType numberTypeInput) => numberType = NumberTypeSemantics.Normalize([.. numberType, numberTypeInput]);
}
