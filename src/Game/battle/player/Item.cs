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

    public Item Copy() => (Item)MemberwiseClone();
}
