namespace Game;

// The energy and the preview of its settlement.
public sealed partial class RunningPanelNewCtrl
{
    private const float RefreshEnergySpendBurstDuration = 0.18f;
    private const float RefreshEnergySpendBurstPeakScale = 2;

    public EnergyDisplay Energy { get; private set; } = null!;

    public void ForceRefreshEnergyPreview() => Energy.Foretell();

    /// <summary>A slot's self-destruction was switched.</summary>
    public void ForceRefreshEnergyPreviewFromOverload() => Energy.Foretell(punchesCost: true);

    public Task PlayEnergySettlementPreviewAsync() => Energy.PlaySettlementAsync();

    public void RefreshEnergyPreviewAfterSettlement() => Energy.CloseSettlement();

    public Task PlayRefreshEnergySpendBurstAsync() =>
        Energy.Bar.PlayStoredEnergySpendBurstAsync(RefreshEnergySpendBurstPeakScale, RefreshEnergySpendBurstDuration);

    private void AddEnergyDisplay(SceneObject page) => Energy = EnergyDisplay.AddTo(page);

    private void RefreshEnergyPreviewUi() => Energy.Refresh();

    /// <summary>From the end of the turn until the next one opens.</summary>
    private void SuppressEnergyRefreshDuringAttack(bool isSuppressed) => Energy.SetAttacking(isSuppressed);
}
