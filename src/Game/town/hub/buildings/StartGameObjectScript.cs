namespace Game;

/// <summary>The hatch in the middle of the town, at which a run is prepared.</summary>
public sealed class StartGameObjectScript : RingBuilding
{
    protected override string PanelName => PlayerRoomUIPanels.mirrorUIPanel;

    protected override string TapSound => "UI_Click_Confirm";

    protected override void Preload() => Sprites.SendAheadAsync(HuntedPanelCtrl.WellPictures).Forget();

    protected override async Task<BasePanel?> OpenAsync(string panelName)
    {
        BasePanel? panel = await GlobalUIManager.Instance.OpenPanelWithCameraCanvas(panelName);
        if (panel != null)
            panel.OnPanelClosed += () => RingRotationManager.Instance.ReturnToHome();
        return panel;
    }

    // It is a hole in the ground: every house passes before it.
    protected override void OnLateStep() => Object.Rotation = 0;
}
