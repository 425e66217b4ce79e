/*
 * Raises the multiplier of the current attack by 0.3 if it uses any red mark; further red marks
 * add nothing.
 */
namespace Game;

/// <summary>见红加料</summary>
public sealed class RedMistEnhance : HookedBlessing
{
    private const float Bonus = 0.3f;

    public override string GetDescription() => $"本次攻击使用红色刻印时，攻击倍率{Times(1 + Bonus)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        slots.Used(ColorType.Red) > 0 ? MultiplyThisAttackAsync(Bonus) : Task.CompletedTask;
}
