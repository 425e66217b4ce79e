namespace Game;

/// <summary>One line of a price.</summary>
public sealed record CostItem(int Oid, int Amount)
{
    public bool IsHeld => InventoryLocalService.CountOf(Oid) >= Amount;

    /// <summary>Lines without an item or an amount are dropped; two lines of one item stay two.</summary>
    public static List<CostItem> ReadAll(TownRow costs) =>
    [
        .. costs.Elements.Select(cost => new CostItem(cost["oid"].Integer ?? 0, cost["amount"].Integer ?? 0))
            .Where(cost => cost is { Oid: > 0, Amount: > 0 }),
    ];
}
