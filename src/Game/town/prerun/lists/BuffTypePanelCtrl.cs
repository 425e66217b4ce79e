namespace Game;

/// <summary>The gods whose blessings the next run offers. With none picked, all of them speak.</summary>
public sealed class BuffTypePanelCtrl : ReadyGamePanelCtrl<BuffTypeSlotUICtrl>
{
    protected override void HandOver() => huntedPanel.selectedBuffTypes = [.. selectedObjects.Select(slot => slot.currentBuffType)];
}
