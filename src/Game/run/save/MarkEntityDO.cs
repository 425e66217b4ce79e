namespace KelmoroScript.Model;

/// <summary>A saved mark.</summary>
public sealed class MarkEntityDO
{
    public int uid;
    public ColorType colorType;
    public NumberEffect numberEffect;
    public List<NumberType>? numberType;
    public int markNumber;

    /// <summary>-1 without an item.</summary>
    public int itemMarkSOId;
    public MarkType markType;
    public bool isVisible = true;

    public MarkEntityDO Copy()
    {
        var copy = (MarkEntityDO)MemberwiseClone();
        copy.numberType = NumberTypeSemantics.Normalize(numberType);
        return copy;
    }
}
