/*
 * Opens the shop panel through RingBuilding's tap, with the shop's story fired after arrival.
 */
namespace Game;

/// <summary>The town's shop.</summary>
public sealed class GoToShopObjectScript : RingBuilding
{
    public override string UnlockRecipeId => "910011";

    protected override string PanelName => TownUIPanels.shopPanel;

    protected override TriggerPoint? Story => TriggerPoint.OnEnterShop;
}
