namespace Game;

// The energy and the preview of its settlement.
public sealed partial class RunningPanelNewCtrl
{
    private const float RefreshEnergySpendBurstDuration = 0.18f;
    private const float RefreshEnergySpendBurstPeakScale = 2;

    public void ForceRefreshEnergyPreview() => energy.Foretell();

    /// <summary>A mark of the table counts for another number, or for none.</summary>
    public void RefreshEnergyPreviewUi() => energy.RefreshEnergyPreviewUi();

    /// <summary>A slot's self-destruction was switched.</summary>
    public void ForceRefreshEnergyPreviewFromOverload() => energy.Foretell(punchesCost: true);

    public Task PlayEnergySettlementPreviewAsync() => energy.PlaySettlementAsync();

    /// <summary>For a presentation that takes the settlement as one step among others, and must know its length beforehand.</summary>
    public float GetEnergyStepAnimationDuration() =>
        EnergyFlameStageController.EstimateLayeredDuration(LayeredEnergyBarState.Of(EnergyDisplay.CalculateEnergyPreviewData()))
        + EnergyFlameStageController.EnergyAnimEndPause;

    public Task PlayEnergyStepAnimationAsync() => PlayEnergySettlementPreviewAsync();

    public void RefreshEnergyPreviewAfterSettlement() => energy.CloseSettlement();

    public Task PlayRefreshEnergySpendBurstAsync() =>
        energy.Bar.PlayStoredEnergySpendBurstAsync(RefreshEnergySpendBurstPeakScale, RefreshEnergySpendBurstDuration);
}
