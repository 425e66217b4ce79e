/*
 * Hands its base class a counter of 40 to fade from, and adds just the description.
 */
namespace Game;

/// <summary>刚出炉</summary>
public sealed class FlamePower() : FadingBlessing("currentMultiplier", InitBonusCounter)
{
    private const int InitBonusCounter = 40;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + BonusLeft)}。每次攻击后，前述倍率{FactorChange(-CounterUnit)}；降至{Times(1)}时失效。";
}
