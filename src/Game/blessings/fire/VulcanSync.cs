/*
 * Adds to a stored attack bonus, limited to 1, each time a mark's effect triggers, with burn
 * counting for more.
 */
namespace Game;

/// <summary>锅气渐足</summary>
public sealed class VulcanSync() : StoredBonusBlessing("appliedMult", 0, MaxMult)
{
    private const float BurnStep = 0.05f;
    private const float OtherStep = 0.02f;
    private const float MaxMult = 1;
    private const int CounterSteps = 50;

    /// <summary>
    /// Measures the bonus in fiftieths, so 0.3 shows as 15 of 50; a burn's 0.05 is 2.5 steps, hence
    /// the rounding.
    /// </summary>
    protected override (int Done, int Needed) Progress => (Nearest(StoredBonus * CounterSteps), CounterSteps);

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus, "F2")}。刻印效果生效时，前述加成{FactorChange(OtherStep)}，"
        + $"为{Term.Burn}效果时前述加成{FactorChange(BurnStep)}，最高提升至{Factor(1 + MaxMult)}";

    protected override void Listen(BlessingHooks on) => on.MarkEffect(OnEffectTriggered);

    private Task OnEffectTriggered(NumberType effect) => GrowAsync(effect == NumberType.Burn ? BurnStep : OtherStep);
}
