/*
 * Opens the panel that belongs to targetPanel and listens for its closing, upon which ownerPanel
 * refreshes its display. It holds one subscription at most, kept in observedPanel and dropped when
 * this component is disabled.
 */
namespace Game;

/// <summary>Opens the whole panel of one choice from the hatch, and has the hatch look again when that closes.</summary>
public sealed class ReadyBattleSelectionEntryButton : Component
{
    public ReadyBattleSelectionPanelType targetPanel;
    public HuntedPanelCtrl ownerPanel = null!;

    private BasePanel? observedPanel;

    public async Task OpenTargetPanel()
    {
        if (!HuntedPanelCtrl.CanOpenReadySelectionPanel(targetPanel))
            return;
        GlobalUIManager panels = GlobalUIManager.Instance;
        BasePanel? panel = await (targetPanel switch
        {
            ReadyBattleSelectionPanelType.MarkContainer => panels.OpenOrFocusPanelWithCameraCanvas(HallUIPanels.SelectMarkPanel),
            ReadyBattleSelectionPanelType.Spirit => panels.OpenOrFocusPanelWithCameraCanvas(HallUIPanels.SpiritPanel),
            _ => panels.OpenOrFocusPanelWithOverlayCanvas(HallUIPanels.MagicScentPanel),
        });
        // The button may have been disabled during the await; subscribing then would leave a
        // handler behind, as OnDisabled has already run.
        if (panel == null || !IsRunning)
            return;
        // The call may only have focused the panel that is already observed; without this its
        // closing would refresh the hatch twice.
        StopObserving();
        observedPanel = panel;
        panel.OnPanelClosed += ownerPanel.RefreshReadySelectionDisplay;
    }

    protected override void OnCreated() => Object.Get<Button>()!.Clicked = () => OpenTargetPanel().Forget();

    protected override void OnDisabled() => StopObserving();

    private void StopObserving()
    {
        if (observedPanel != null)
            observedPanel.OnPanelClosed -= ownerPanel.RefreshReadySelectionDisplay;
        observedPanel = null;
    }
}
