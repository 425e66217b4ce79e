/*
 * Acts only in a TRADE room, and checks for a GameManager first, so that no room is asked for
 * without one.
 */
namespace Game;

/// <summary>Leaves the black market by its sign.</summary>
public sealed class GoOnPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player) =>
        GameManager.InstanceOrNull != null && GameInfoManager.Instance.getCurrentRoomInfo().RoomType == RoomType.TRADE
        && player.TryTap(RunningPanelNewCtrl.GoNextButtonName);
}
