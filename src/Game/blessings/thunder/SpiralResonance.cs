/*
 * Trades the Electro of each mark used for a lasting attack multiplier.
 */
namespace Game;

/// <summary>拆雷取芯: the effect is gone before it would have acted.</summary>
public sealed class SpiralResonance : HookedBlessing
{
    private const float MultiplierIncrease = 0.2f;

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个带有{Term.Electro}效果的刻印，攻击倍率永久{Times(1 + MultiplierIncrease)}，并移除该效果。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    /// <summary>
    /// Both changes run together and are awaited as one. Having lost Electro, a mark pays again
    /// only after regaining it.
    /// </summary>
    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) => mark.Has(NumberType.Electro)
        ? Task.WhenAll(MultiplyForGoodAsync(MultiplierIncrease), mark.TakeEffectForGood())
        : Task.CompletedTask;
}
