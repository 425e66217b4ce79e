namespace Game;

/// <summary>A recipe of the workshop.</summary>
/// <param name="ProductOid">The item that each craft gives; 0 for a recipe that only switches something on.</param>
public sealed record RecipeStaticData(
    string Id, string Name, string IconKey, string Description, List<CostItem> Costs, bool Repeatable, bool StartUnlocked,
    UnlockConditions? UnlockConditions, int ProductOid)
{
    public static RecipeStaticData? Read(TownRow row)
    {
        if (row["id"].Text is not { Length: > 0 } id)
        {
            Log.Warning("AlchemyWorkshopManager: recipe missing id.");
            return null;
        }
        return new RecipeStaticData(
            id, row["name"].Text ?? id, row["icon"].Text ?? "", row["description"].Text ?? "", CostItem.ReadAll(row["costs"]),
            row["repeatable"].IsTrue, row["startUnlocked"].IsTrue, UnlockConditions.Read(row["unlockConditions"]),
            row["productOid"].Integer ?? 0);
    }
}
