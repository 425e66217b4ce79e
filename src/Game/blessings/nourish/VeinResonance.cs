/*
 * Adds the blue marks of each attack to a stored count and pays 15 crystals per full 3. The
 * remainder is kept: a count of 2 and two more pay once and leave 1.
 */
namespace Game;

/// <summary>三滴换糖</summary>
public sealed class VeinResonance() : CountingBlessing("blueCount", Threshold)
{
    private const int Threshold = 3;
    private const int CrystalReward = 15;

    public override string GetDescription() => $"每累计在攻击中使用{Number(Threshold)}个蓝色刻印，奇物水晶+{CrystalReward}。{Standing}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    protected override Task RewardAsync() => GainNormalCrystalAsync(CrystalReward);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => CountAsync(slots.Used(ColorType.Blue));
}
