namespace Game;

/// <summary>扭蛋球: two balls, drawn one by one.</summary>
public sealed class WheelBall : OperationScript
{
    private const int Balls = 2;

    private static readonly IReadOnlyList<int> ballOids =
        [230002, 230003, 230004, 230005, 230006, 230007, 230008, 230009, 230010, 230011, 230018];

    public override string RefusalText => $"背包放不下{Balls}枚刻印球";

    private static List<ItemSO> Held => GamePlayInfo.Current.DungeonInventoryConsumables;

    /// <summary>The place that it leaves with its last charge is free for one of them.</summary>
    private int PlacesLeft => RuntimeItem is { collapseNum: 1 } wheel && Held.Contains(wheel) ? 1 : 0;

    public override bool CanUse() => DungeonInventoryManager.FreeSlots + PlacesLeft >= Balls;

    public override Task DoEffectAsync(ItemUseContext context) => Task.CompletedTask;

    // Only now is its own slot free for one of them.
    public override async Task doAfterEffect()
    {
        if (DungeonInventoryPanel.Instance is { } strip && UsedSlot.Position is { } slot)
            strip.ItemBurstOrigin = slot;
        for (int ball = 0; ball < Balls; ball++)
            await DungeonInventoryManager.Instance.ObtainItemByOid(Chance.Rules.Pick(ballOids), 1);
    }
}
