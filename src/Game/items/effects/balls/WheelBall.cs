namespace Game;

/// <summary>扭蛋球: two balls, drawn one by one. One that finds no room becomes crystals.</summary>
public sealed class WheelBall : OperationScript
{
    private const int Balls = 2;

    private static readonly IReadOnlyList<int> ballOids =
        [230002, 230003, 230004, 230005, 230006, 230007, 230008, 230009, 230010, 230011, 230018];

    public override Task DoEffectAsync(ItemUseContext context) => Task.CompletedTask;

    // Only now is its own slot free for one of them.
    public override async Task doAfterEffect()
    {
        if (DungeonInventoryPanel.Instance is { } strip && UsedSlot.Position is { } slot)
            strip.ItemBurstOrigin = slot;
        for (int ball = 0; ball < Balls; ball++)
        {
            ItemSO drawn = DungeonInventoryManager.NewUsableItem(Chance.Rules.Pick(ballOids))!;
            await DungeonInventoryManager.Instance.ObtainOrPayAsync(drawn, UsedSlot.PayCrystalsAsync);
        }
    }
}
