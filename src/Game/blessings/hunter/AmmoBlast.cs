/*
 * Every third use of an item raises the attack multiplier for good, and each such reward may end
 * the blessing by storing the "expired" flag.
 */
namespace Game;

/// <summary>第三口最烈</summary>
public sealed class AmmoBlast() : CountingBlessing("blastNum", Threshold), IFedByItems
{
    private const string ParamExpired = "expired";
    private const int Threshold = 3;
    private const float Bonus = 0.15f;
    private const float ExpiryChance = 0.06f;

    protected override bool IsSpent => GetParam(ParamExpired, 0) == 1;

    public bool IsHungry => !IsSpent;

    public override string GetDescription() =>
        $"每使用{Number(Threshold)}次消耗品，攻击倍率永久{Times(1 + Bonus)}。触发此效果时，有{Percent(ExpiryChance)}的概率使此祝福失效。{Standing}";

    protected override void Listen(BlessingHooks on) => on.ItemUsed(BlastUpgrade);

    protected override async Task RewardAsync()
    {
        await MultiplyForGoodAsync(Bonus);
        // Rolled after the reward, so the use that ends the blessing is still paid.
        if (Roll(ExpiryChance))
            Store(ParamExpired, 1);
    }

    /// <summary>
    /// Once spent, further uses are not even counted.
    /// </summary>
    private Task BlastUpgrade(ItemSO _) => IsSpent ? Task.CompletedTask : CountAsync();
}
