/*
 * Takes a tenth of maximum health, then adds a tenth of current attack: 300 maximum health and 50
 * attack give -30 and +5.
 */
namespace Game;

/// <summary>甜美果实: attack for health. It can kill.</summary>
public sealed class WoodFruit : OperationScript
{
    private const float Share = 0.1f;

    /// <summary>
    /// Health must exceed the cost: with a maximum of 300, 31 passes and 30 does not.
    /// </summary>
    public override bool IsOfUse => Player.healthPoints > (int)(Player.maxHealthPoints * Share);

    public override async Task DoEffectAsync(ItemUseContext context)
    {
        PlayerStatusController player = Player;
        await player.ModifyHealthPoints(player.maxHealthPoints * -Share);
        player.ModifyAttackPower(player.attackPower * Share);
    }
}
