namespace Game;

/// <summary>The cellar, in which all that was brought home is kept.</summary>
public sealed class GoToInventoryObjectScript : RingBuilding
{
    protected override string PanelName => PlayerRoomUIPanels.stockUIPanel;

    protected override TriggerPoint? Story => TriggerPoint.OnEnterInventory;
}
