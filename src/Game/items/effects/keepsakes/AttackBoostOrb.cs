/*
 * Adds a flat 10 attack power for each charge, with nothing to wait for.
 */
namespace Game;

/// <summary>赤砥石</summary>
public sealed class AttackBoostOrb : OperationScript
{
    private const float AttackPower = 10;

    public override Task DoEffectAsync(ItemUseContext context)
    {
        Player.ModifyAttackPower(AttackPower);
        return Task.CompletedTask;
    }
}
