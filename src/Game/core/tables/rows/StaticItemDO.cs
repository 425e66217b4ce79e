namespace Persistence.TableDataObject;

/// <summary>A kind of item.</summary>
public sealed class StaticItemDO
{
    public int oid;
    public string? firstType;
    public string? secondType;
    public string? thirdType;
    public int rarity;
    public string? name;
    public string? description;

    /// <summary>Each one is an entry of its own and is taken away by its unique id.</summary>
    public bool repeatable;

    /// <summary>All that are owned add up in one entry.</summary>
    public bool stackable;
    public bool unique;
    public bool dungeonUsable;
    public bool valid;
    public bool equippable;
    public bool levelable;
    public int maxLevel = 1;
}
