/*
 * Multiplies an overload attack by a factor that grows with its overloaded red marks.
 */
namespace Game;

/// <summary>再添把柴</summary>
public sealed class SamsaraCycle : HookedBlessing
{
    private const float BaseMultiplier = 1.1f;
    private const float BonusPerRed = 0.2f;

    public override string GetDescription() =>
        $"{Term.OverloadAttack}时，攻击倍率{Times(BaseMultiplier)}；每含{Number(1)}个火元素，前述倍率{FactorChange(BonusPerRed)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// The helper takes the part above 1, hence the subtraction: two red marks pass 1.1 + 0.4 - 1 =
    /// 0.5.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => slots.Overloaded() > 0
        ? MultiplyThisAttackAsync(BaseMultiplier + BonusPerRed * slots.Overloaded(ColorType.Red) - 1)
        : Task.CompletedTask;
}
