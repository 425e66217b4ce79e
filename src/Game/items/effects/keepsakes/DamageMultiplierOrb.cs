/*
 * Adds 0.01 to the attack multiplier for each charge, with nothing to wait for.
 */
namespace Game;

/// <summary>回声砂</summary>
public sealed class DamageMultiplierOrb : OperationScript
{
    private const float Growth = 0.01f;

    public override Task DoEffectAsync(ItemUseContext context)
    {
        Player.ModifyAttackMultiplier(Growth);
        return Task.CompletedTask;
    }
}
