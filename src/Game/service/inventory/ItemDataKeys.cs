namespace Game;

/// <summary>The members of an item in the game service's replies.</summary>
public static class ItemDataKeys
{
    public const string ServerId = "serverId";
    public const string Name = "name";
    public const string IsValid = "isValid";
    public const string Oid = "oid";
    public const string Num = "num";
    public const string IsEquipped = "isEquipped";
    public const string ItemType = "itemType";
    public const string ItemId = "itemId";
}
