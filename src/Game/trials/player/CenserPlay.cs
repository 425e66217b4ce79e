namespace Game;

/// <summary>Once in each stay it puts all scents out and lights one.</summary>
public sealed class CenserPlay : HousePlay
{
    private RingRotationManager? clearedIn;
    private RingRotationManager? litIn;

    protected override string House => nameof(ReadyMagicScentObjectScript);

    protected override string PanelName => HallUIPanels.MagicScentPanel;

    protected override bool IsWorthAVisit =>
        IsOpen<ReadyMagicScentObjectScript>() && litIn != RingRotationManager.Instance && MagicScentManager.Instance.CanModifySelection();

    protected override bool Interests(AutoPlayer player) => !player.Habits.LeavesScentsAlone;

    protected override bool TryTapInside(AutoPlayer player, BasePanel panel)
    {
        if (!IsWorthAVisit)
            return false;
        if (clearedIn != RingRotationManager.Instance)
        {
            if (!player.TryTap(MagicScentPanelCtrl.UnequipAllButton))
                return false;
            clearedIn = RingRotationManager.Instance;
            return true;
        }
        if (!player.TryTapAny(((MagicScentPanelCtrl)panel).Items))
            return false;
        litIn = RingRotationManager.Instance;
        return true;
    }
}
