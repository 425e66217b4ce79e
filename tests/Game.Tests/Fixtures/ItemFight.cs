namespace Game.Tests.Fixtures;

/// <summary>Sparring with one item in the bag.</summary>
internal sealed class ItemFight(int oid, string hand = Sparring.PlainHand, Func<BattlePlan, BattlePlan>? change = null)
    : Sparring(hand, plan => (change ?? (same => same))(plan with { Items = [oid] }))
{
    /// <summary>Null once it has left the bag.</summary>
    public ItemSO? Item => Run.DungeonInventoryConsumables.Find(held => held.oId == oid);

    /// <returns>False when the use was refused.</returns>
    public bool Use()
    {
        Task<bool> use = DungeonInventoryManager.Instance.UseItem(Item!);
        Game.Await(use);
        return use.Result;
    }

    public void Drop() => Game.Await(DungeonInventoryManager.Instance.AbandonItem(Item!));
}
