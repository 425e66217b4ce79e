/*
 * Adds 0.05 to the attack multiplier when it is applied, and listens to no later event.
 */
namespace Game;

/// <summary>轻轻一麻</summary>
public sealed class ThunderPremotion : BlessingScript
{
    private const float Bonus = 0.05f;

    public override string GetDescription() => $"攻击倍率永久{Times(1 + Bonus)}";

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackMultiplier(Bonus);
        return Task.CompletedTask;
    }
}
