namespace Game;

/// <summary>A material that the town's shop buys for gold.</summary>
public sealed record SellItemData(int Oid, string Name, int SellPrice)
{
    public static SellItemData Read(TownRow row)
    {
        int oid = row["oid"].Integer ?? 0;
        return new SellItemData(oid, row["name"].Text ?? $"{oid}", row["sellPrice"].Integer ?? 0);
    }
}
