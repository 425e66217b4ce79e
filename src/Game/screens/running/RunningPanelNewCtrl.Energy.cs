namespace Game;

// The energy and the preview of its settlement.
public sealed partial class RunningPanelNewCtrl
{
    // TODO: all of it comes with the energy display.
    public void ForceRefreshEnergyPreview() { }
    public Task PlayEnergySettlementPreviewAsync() => Task.CompletedTask;
    public void RefreshEnergyPreviewAfterSettlement() { }
    public void ForceRefreshEnergyPreviewFromOverload() { }

    private bool IsPlayingEnergyAnimation => false;

    private void AddEnergyDisplay(SceneObject page) { }
    private void RefreshEnergyPreviewUi() { }

    /// <summary>From the end of the turn until the next one opens.</summary>
    private void SuppressEnergyRefreshDuringAttack(bool isSuppressed) { }

    private Task PlayRefreshEnergySpendBurstAsync() => Task.CompletedTask;
}
