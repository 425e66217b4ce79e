/*
 * Holds a single charge that cuts the next loss of health to a quarter; using an item restores it
 * once it is gone.
 */
namespace Game;

/// <summary>侧身一步</summary>
public sealed class HunterDirect : HookedBlessing, IFedByItems
{
    private const string ParamCharge = "HunterPower";
    private const int DamageTakenDivisor = 4;
    /// <summary>
    /// Whole-number arithmetic: 100 - 100 / 4 = 75.
    /// </summary>
    private const int DamageReductionPercent = 100 - 100 / DamageTakenDivisor;

    protected override (int Done, int Needed) Progress => (Charge, 1);

    private int Charge => GetParam(ParamCharge, 0);

    public bool IsHungry => Charge < 1;

    public override string GetDescription() =>
        $"获得{Number(1)}次伤害减免效果：下次受到伤害时减少{DamageReductionPercent}%。使用消耗品可再次获得此效果。当前：{OutOf(Charge, 1)}";

    /// <summary>
    /// A missing value becomes 1, so a new blessing starts charged, while a stored 0 stays 0.
    /// </summary>
    protected override void PrepareParams() => SetParam(ParamCharge, GetParam(ParamCharge, 1));

    protected override void Listen(BlessingHooks on)
    {
        on.ItemUsed(HunterGrow);
        on.HealthChanging(HunterProtect);
    }

    private Task HunterGrow(ItemSO _)
    {
        if (Charge > 0)
            return Task.CompletedTask;
        Store(ParamCharge, 1);
        return Say("就绪");
    }

    private async Task<int> HunterProtect(int change)
    {
        if (change >= 0 || Charge < 1)
            return change;
        // Spent before the message is awaited, so a second loss meanwhile cannot use the same
        // charge.
        Store(ParamCharge, Charge - 1);
        await Say($"受到伤害减免{DamageReductionPercent}%");
        // The division drops the fraction: a loss of 10 becomes 2, and a loss of 3 becomes 0.
        return change / DamageTakenDivisor;
    }
}
