/*
 * Recovers energy through the battle controller, and counts as useful below maximum action points
 * or while the merchant's mark container is active.
 */
namespace Game;

/// <summary>蓝潮水珠</summary>
public sealed class EnergyOrb : OperationScript
{
    public int energyAmount = 20;

    public override bool IsOfUse => BattleController.IsMerchantMarkContainerActive() || Player.actionPoint < Player.maxActionPoint;

    public override Task DoEffectAsync(ItemUseContext context) => BattleController.RecoverEnergyByContainer(energyAmount);
}
