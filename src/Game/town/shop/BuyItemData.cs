/*
 * Holds one good and reads it from a row of the town's data, giving null for a row that cannot be
 * used.
 */
namespace Game;

/// <summary>A good of the town's shop.</summary>
public sealed record BuyItemData(
    string Id, string Name, string Description, int ProductOid, int ProductAmount, int DisplayOrder, bool Repeatable, bool StartUnlocked,
    List<CostItem> Costs, UnlockConditions? UnlockConditions)
{
    public static BuyItemData? Read(TownRow row)
    {
        // Without an id the row is dropped silently; without a displayOrder it is dropped with an
        // error. Other gaps get defaults, such as the id for a name and 1 for the amount.
        if (row["id"].Text is not { Length: > 0 } id)
            return null;
        if (row["displayOrder"].Integer is not { } order)
        {
            Log.Error($"[TownShop] Item {id} is missing displayOrder. Fix StaticJsonEntryConfig.json.");
            return null;
        }
        return new BuyItemData(
            id, row["name"].Text ?? id, row["description"].Text ?? "", row["productOid"].Integer ?? 0, row["productAmount"].Integer ?? 1,
            order, row["repeatable"].IsTrue, row["startUnlocked"].IsTrue, CostItem.ReadAll(row["costs"]),
            UnlockConditions.Read(row["unlockConditions"]));
    }
}
