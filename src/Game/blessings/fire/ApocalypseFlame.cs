/*
 * Turns the burn effects triggered so far in the run into a single gain of attack multiplier.
 * Later burns add nothing to it.
 */
namespace Game;

/// <summary>旧火总账</summary>
public sealed class ApocalypseFlame : BlessingScript
{
    private const float Step = 0.01f;
    private const float MaxBonus = 1;

    /// <summary>
    /// Read from the run's counter at each use: 35 burns give 0.35, 100 or more give 1, and no run
    /// gives 0.
    /// </summary>
    private static float Bonus =>
        MathF.Min(MaxBonus, Step * (GamePlayInfo.CurrentOrNull?.NumberEffectCounters.GetValueOrDefault(NumberType.Burn) ?? 0));

    public override string GetDescription() =>
        $"攻击倍率永久{Times(1 + Bonus, "F2")}。本局内每触发过{Number(1)}次{Term.Burn}效果，前述加成{FactorChange(Step)}，最高累计至{Factor(1 + MaxBonus)}";

    public override bool IsOfUseFor(int price) => Bonus > 0;

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackMultiplier(Bonus);
        return Task.CompletedTask;
    }
}
