namespace Persistence.TableDataObject;

/// <summary>An item's row in which a value that is not given differs from false and 0.</summary>
public sealed class ItemConfig
{
    public string? firstType;
    public string? secondType;
    public string? thirdType;
    public long oid;
    public int? rarity;
    public string? name;
    public string? description;
    public bool? repeatable;
    public bool? stackable;
    public bool? dungeonUsable;
    public bool? valid;
    public bool? equippable;
    public bool? levelable;
    public int? maxLevel;
    public string? iconAddressableKey;
    public string? prefabAddressableKey;
}
