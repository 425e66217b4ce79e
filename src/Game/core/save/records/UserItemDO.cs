namespace Persistence.TableDataObject;

/// <summary>An entry of the items that the player owns between runs.</summary>
public sealed record UserItemDO
{
    /// <summary>Unique; 0 until the entry is stored.</summary>
    public long guid;
    public int oid;
    public long quantity;
    public bool equipped;
    public int itemLevel;
}
