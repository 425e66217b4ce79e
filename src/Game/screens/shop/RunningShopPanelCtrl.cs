namespace Game;

/// <summary>The stall of the black market.</summary>
public sealed class RunningShopPanelCtrl : BasePanel
{
    // TODO: the stall and all below.
    public static RunningShopPanelCtrl? ActiveInstance => null;

    public static bool IsShopVisible => false;

    public static bool IsSellMode => false;

    public static Task BehindFadeAsync(Func<Task> change) => change();

    public void SetPanel(List<DungeonShopItemModel> offers) { }

    public void RefreshRefreshCostDisplay() { }

    public void RefreshAffordabilityState() { }
}
