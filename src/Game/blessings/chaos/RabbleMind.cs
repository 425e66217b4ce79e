/*
 * Raises the attack multiplier for good, at a price of 100 crystals, when one attack overloads
 * red, yellow and blue.
 */
namespace Game;

/// <summary>三色打翻</summary>
public sealed class RabbleMind : HookedBlessing
{
    private const float Bonus = 0.2f;
    private const int Price = 100;

    public override string GetDescription() => $"使用{Term.TriCast}时，攻击倍率永久{Times(1 + Bonus)}，奇物水晶{Signed(-Price)}";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private async Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        // A single missing colour ends it here, before either the gain or the charge.
        if (slots.Overloaded(ColorType.Red) == 0 || slots.Overloaded(ColorType.Yellow) == 0 || slots.Overloaded(ColorType.Blue) == 0)
            return;
        await MultiplyForGoodAsync(Bonus);
        await ChargeCrystalsAsync(Price);
    }
}
