/*
 * Multiplies the current attack when it uses enough yellow marks.
 */
namespace Game;

/// <summary>好雷成双</summary>
public sealed class TenOrb : HookedBlessing
{
    private const int YellowMarks = 2;
    private const float BonusMultiplier = 1;

    public override string GetDescription() => $"攻击时，使用至少{Number(YellowMarks)}个黄色刻印时，攻击倍率{Times(1 + BonusMultiplier)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// Overloaded or not, each yellow mark counts. A bonus of 1 doubles the attack, and four marks
    /// give no more than two.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        slots.Used(ColorType.Yellow) >= YellowMarks ? MultiplyThisAttackAsync(BonusMultiplier) : Task.CompletedTask;
}
