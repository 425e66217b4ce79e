namespace Game;

/// <summary>Turns the pages of the settlement, and leaves from the last.</summary>
public sealed class SettlementPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player) =>
        GameManager.InstanceOrNull is { IsRunTerminating: true } && player.TryTap(FinalSettlementPanelCtrl.ContinueButton);
}
