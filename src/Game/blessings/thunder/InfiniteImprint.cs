/*
 * Turns the number of marks with an effect into an attack bonus.
 */
namespace Game;

/// <summary>瓶中百艺</summary>
public sealed class InfiniteImprint : BlessingScript
{
    private const float PerMarkMult = 0.1f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + CalcMultiplier(), "F2")}，瓶子中每拥有{Number(1)}个带有刻印效果的刻印，前述加成{FactorChange(PerMarkMult)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(CalcMultiplier());

    /// <summary>
    /// Counted anew at each read, never stored, so it follows the deck: 4 marks give 0.4.
    /// </summary>
    private static float CalcMultiplier() => PerMarkMult * BlessedMarks.WithEffectInDeck;
}
