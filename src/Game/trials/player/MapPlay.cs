namespace Game;

/// <summary>Takes any open way over a room's map.</summary>
public sealed class MapPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player) =>
        BattleController.InstanceOrNull is { } battle && battle.IsCombatMapActive()
        && App.Current.Scenes.FindAll<CombatMapPanelCtrl>().FirstOrDefault(map => map.IsWaitingForPlayer) is { } open
        && player.TryTapAny(open.Nodes.Where(view => CombatMapWays.IsOpen(view.Node)));
}
