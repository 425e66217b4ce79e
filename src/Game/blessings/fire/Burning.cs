/*
 * Multiplies an attack that is a triple red cast. The bonus of 2 makes a factor of 3 and holds for
 * that attack alone.
 */
namespace Game;

/// <summary>三火同灶</summary>
public sealed class Burning : HookedBlessing
{
    private const float TempMultBonus = 2;

    public override string GetDescription() => $"使用{Term.FireCast}*三重时，攻击倍率{Times(1 + TempMultBonus)}";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        slots.IsTripleCast(ColorType.Red) ? MultiplyThisAttackAsync(TempMultBonus) : Task.CompletedTask;
}
