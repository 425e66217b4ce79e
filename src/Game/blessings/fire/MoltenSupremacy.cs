/*
 * An overload attack rolls for a permanent gain in the attack multiplier; red marks raise the
 * chance, and each success kept under "successCount" halves it.
 */
namespace Game;

/// <summary>炉神掷骰</summary>
public sealed class MoltenSupremacy : HookedBlessing
{
    private const string ParamSuccessCount = "successCount";
    private const float InitChance = 0.1f;
    private const float FireBonus = 0.2f;
    private const float SuccessMult = 0.5f;

    private int SuccessCount => GetParam(ParamSuccessCount, 0);

    public override string GetDescription() =>
        $"{Term.OverloadAttack}时，有{Percent(ChanceWith(0))}基础概率使攻击倍率永久{Times(1 + SuccessMult)}；"
        + $"每含{Number(1)}个火元素，本次概率+{Percent(FireBonus)}；每触发{Number(1)}次，之后该总概率减半。";

    protected override void PrepareParams() => SetParam(ParamSuccessCount, SuccessCount);

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// Two red marks after one success give (0.1 + 0.4) × 1/2 = 0.25.
    /// </summary>
    private float ChanceWith(int fireElements) => (InitChance + FireBonus * fireElements) * MathF.Pow(2, -SuccessCount);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        // Without overload there is no roll, while an overload without red still has the base
        // chance.
        if (slots.Overloaded() == 0 || !Roll(ChanceWith(slots.Overloaded(ColorType.Red))))
            return Task.CompletedTask;
        SetParam(ParamSuccessCount, SuccessCount + 1);
        return MultiplyForGoodAsync(SuccessMult);
    }
}
