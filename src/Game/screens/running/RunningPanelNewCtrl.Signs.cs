namespace Game;

// The two signs at the end of a room: to the black market, and onwards.
public sealed partial class RunningPanelNewCtrl
{
    // TODO: all below.
    public void ActiveShopBtn() { }

    public void DisableShopBtn() { }

    public void ActiveGoNextBtn() { }

    public void DisableGoNextBtn() { }

    /// <summary>Puts the open shop aside; its sign brings it back.</summary>
    public void HideShopPanel() { }

    public void DestroyShopPanel() { }

    public void SetShopOrbNum() { }
}
