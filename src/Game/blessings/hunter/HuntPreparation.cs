/*
 * Refunds the first three uses of items from the bag; "hunterPrepared" holds the free uses left,
 * and at 0 the blessing is spent.
 */
namespace Game;

/// <summary>三口试喝</summary>
public sealed class HuntPreparation : HookedBlessing
{
    private const string ParamCount = "hunterPrepared";
    private const int Threshold = 3;

    /// <summary>
    /// Counts what is left rather than what is done, so it falls from 3 of 3 to 0 of 3.
    /// </summary>
    protected override (int Done, int Needed) Progress => (Math.Max(0, FreeUses), Threshold);

    protected override bool IsSpent => FreeUses < 1;

    private int FreeUses => GetParam(ParamCount, Threshold);

    public override string GetDescription() =>
        $"使用消耗品时，不会消耗该消耗品。触发{Number(Threshold)}次该效果后，此祝福失效。当前：{OutOf(FreeUses, Threshold)}";

    protected override void PrepareParams() => SetParam(ParamCount, FreeUses);

    protected override void Listen(BlessingHooks on) => on.ItemUsedFromBag(preparation);

    private async Task preparation(ItemSO item)
    {
        if (IsSpent)
            return;
        // Taken off before the refund is awaited, so a use arriving meanwhile sees the lower
        // count.
        Store(ParamCount, FreeUses - 1);
        await Bag.RestoreConsumableCharge(item, Bag.ChargesInUse(item), allowTemporaryOverflow: true);
        await Say("免消耗");
    }
}
