/*
 * Adds a quarter of each incoming crystal gain, fractions cut off: 10 brings 2 more.
 */
namespace Game;

/// <summary>多给一把</summary>
public sealed class FlexibleEconomy : HookedBlessing
{
    private const float Share = 0.25f;

    public override string GetDescription() => $"获得奇物水晶时，额外获得{Percent(Share)}";

    protected override void Listen(BlessingHooks on) => on.CrystalsComing(Flexible);

    private async Task<int> Flexible(int amount)
    {
        await GainExtraCrystalAsync((int)(amount * Share));
        // The gain itself passes on unchanged; the extra is paid separately.
        return amount;
    }
}
