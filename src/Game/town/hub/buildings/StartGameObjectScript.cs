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
            panel.OnPanelClosed += () => TurnHomeAsync().Forget();
        return panel;
    }

    // It is a hole in the ground: every house passes before it.
    protected override void OnLateStep() => Object.Rotation = 0;

    // The panel can be left while the rings still turn, and they would drop the way back.
    private static async Task TurnHomeAsync()
    {
        await Time.Until(() => RingRotationManager.InstanceOrNull is not { IsAnimating: true });
        if (RingRotationManager.InstanceOrNull is { } rings)
            rings.ReturnToHome();
    }
}
