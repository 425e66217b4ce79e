/*
 * Adds a flat 5 attack power for good at each healing, whatever its size, so many small healings
 * pay best.
 */
namespace Game;

/// <summary>回甘</summary>
public sealed class SurgeCapacitor : HookedBlessing
{
    private const float AttackGain = 5;

    public override string GetDescription() => $"生命值恢复时，攻击力永久{Power(AttackGain)}";

    protected override void Listen(BlessingHooks on) => on.Healing(OnHeal);

    private Task OnHeal(float _) => ChangePowerAsync(AttackGain);
}
