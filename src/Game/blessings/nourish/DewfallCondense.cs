/*
 * Adds 10 attack power each time healing runs over, however small or large the excess.
 */
namespace Game;

/// <summary>撑得慌</summary>
public sealed class DewfallCondense : HookedBlessing
{
    private const float AttackGain = 10;

    public override string GetDescription() => $"每超额恢复生命值，攻击力永久{Power(AttackGain)}";

    protected override void Listen(BlessingHooks on) => on.Overheal(OnOverheal);

    private Task OnOverheal(float _) => ChangePowerAsync(AttackGain);
}
