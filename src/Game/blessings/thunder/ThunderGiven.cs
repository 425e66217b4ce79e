/*
 * Counts the marks used in attacks and uses a thunder sigil as the reward for each 20.
 */
namespace Game;

/// <summary>敲门二十下</summary>
public sealed class ThunderGiven() : CountingBlessing("yellowCounter", Threshold)
{
    private const int Threshold = 20;

    public override string GetDescription() => $"攻击中每累计使用{Number(Threshold)}个刻印，立即使用{Number(1)}次雷神符印。{Standing}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    protected override Task RewardAsync() => UseSigilAsync(GiftOids.ThunderSigil, "雷神符印");

    /// <summary>
    /// Marks of every colour count, not just the yellow ones that the key suggests.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => CountAsync(slots.Used());
}
