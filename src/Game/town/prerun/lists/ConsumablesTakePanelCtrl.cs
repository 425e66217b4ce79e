namespace Game;

/// <summary>Things from the town's store to take along. The hatch does not offer it: nothing bought in town enters a run.</summary>
public sealed class ConsumablesTakePanelCtrl : ReadyGamePanelCtrl<ItemSO>
{
    private const float RowPitch = 180;

    protected override void HandOver() => huntedPanel.selectedConsumables = [.. selectedObjects];

    protected override void InstantiateItems()
    {
        foreach ((int index, ItemSO item) in objectList.Index())
            ConsumablesTakeSlotUICtrl.AddTo(this, (0, index * RowPitch, 1080, 164), item);
    }
}
