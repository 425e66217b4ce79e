/*
 * Counts the marks used in attacks, whatever their colour, and gives one orb for each 10. The base
 * class counts; RewardAsync only hands over the orb.
 */
namespace Game;

/// <summary>十印一球</summary>
public sealed class ShopEngraving() : CountingBlessing("counter", Threshold)
{
    private const int Threshold = 10;

    public override string GetDescription() => $"攻击中每累计使用{Number(Threshold)}个刻印，命运变换球{NumberChange(1)}。{Standing}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    protected override Task RewardAsync() => GiveOrbAsync();

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => CountAsync(slots.Used());
}
