namespace Game;

/// <summary>A mark on the battlefield. It starts as a copy of the deck's record with the same <see cref="uid"/>.</summary>
public class MistNumber : Component
{
    private const float Depth = -1;
    private const float DepthTolerance = 0.01f;

    public bool isVisible = true;
    public ColorType colorType;
    public NumberEffect numberEffect;
    public float initialValue;

    /// <summary>The value before the modifiers that the deck service keeps.</summary>
    public float finalValue;

    /// <summary>Set to self-destruct, or gone off.</summary>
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

    /// <summary>Its colour when the player strikes: a blackened mark has lost its own by then.</summary>
    public ColorType StrikingColor => numberType.Contains(NumberType.Blackened) ? ColorType.None : colorType;

    /// <summary>It will have gone off when the player's attack is over.</summary>
    public bool GoesOff => boom || markType != MarkType.ItemMark && numberType.Contains(NumberType.Boom);

    /// <summary>Such a mark can be set to self-destruct like any other, so as not to give itself away, but nothing comes of it.</summary>
    public bool IsHiddenItem => markType == MarkType.ItemMark && !isVisible;

    /// <summary>Takes over the values of a mark of the deck, and shows them.</summary>
    public void Become(MarkEntity mark, int index = 0)
    {
        TakeValues(mark, index);
        ShowValues();
    }

    public void TakeValues(MarkEntity mark, int index)
    {
        uid = mark.uid;
        markIndex = index;
        markType = mark.markType;
        itemMarkSO = mark.itemMarkSO;
        isVisible = mark.isVisible;
        colorType = mark.colorType;
        numberEffect = mark.numberEffect;
        numberType = mark.numberType;
        initialValue = finalValue = mark.markNumber;
    }

    public void ShowValues()
    {
        if (Object.Get<DungeonDropNumberShow>() is { } look)
            look.SetMistNumber(itemMarkSO?.imageUI, markType, colorType, finalValue, numberEffect, numberType, isVisible);
    }

    public void initNumber(int index) => Become(GameManager.Instance.GetMarkEntity(index), index);

    public void addNumberType(NumberType numberTypeInput) => numberType = [.. numberType, numberTypeInput];

    public void SetNumber(MistNumberEntity entity)
    {
        colorType = entity.colorType;
        numberEffect = entity.numberEffect;
        numberType = entity.numberType;
        initialValue = entity.initialValue;
        finalValue = entity.finalValue;
    }

    /// <summary>Shows the mark as it is now, with this value; what has changed draws the eye.</summary>
    public void Show(float value)
    {
        if (Object.Get<DungeonDropNumberShow>() is { } look)
            look.SyncMistNumber(itemMarkSO?.imageUI, markType, colorType, value, numberEffect, numberType, isVisible);
    }

    /// <summary>The mark is there at once; its picture follows.</summary>
    public void GlideTo(Vector3 position)
    {
        if (Object.Get<DungeonDropNumberShow>() is { } look)
            look.pose.StayBehind(Object.Position2 - new Vector2(position.X, position.Y));
        Object.Position = position;
    }

    protected override void OnLateStep()
    {
        if (lockZPosition && MathF.Abs(Object.Position.Z - Depth) > DepthTolerance)
            Object.Position = Object.Position with { Z = Depth };
    }
}
