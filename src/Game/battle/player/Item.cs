using System.Text.Json.Serialization;

namespace Game;

/// <summary>The record of an obtained item.</summary>
public sealed class Item
{
    public int itemId;
    public long serverId;
    public string name = "";
    public int oid;
    public int num;
    public int rarity;

    /// <summary>The class names of the tags on an item in the bag; absent for an item without any.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public List<string>? tags;

    public Item Copy() => (Item)MemberwiseClone();
}
