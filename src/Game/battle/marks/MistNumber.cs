namespace Game;

/// <summary>A mark on the battlefield.</summary>
public class MistNumber : Component
{
    // TODO: keeping its depth and taking over a played mark's values come with the battlefield.
    public bool isVisible = true;
    public ColorType colorType;
    public NumberEffect numberEffect;
    public float initialValue;

    /// <summary>The value before the modifiers that the deck service keeps.</summary>
    public float finalValue;
    public bool boom;
    public int uid;
    public MarkType markType;
    public ItemSO? itemMarkSO;
    public int markIndex;
    public bool lockZPosition = true;

    public List<NumberType> numberType
    {
        get;
        set => field = NumberTypeSemantics.Normalize(value);
    } = [];
}
