namespace Game;

/// <summary>Leads into a room from the side on which its card stood, and starts its battle.</summary>
public sealed class EnterRoomTimelineCtrl : TimelineBaseCtrl
{
    public override void TrackOverNotification()
    {
        Log.Info("[EnterRoomTimelineCtrl] 已进入房间");
        BattleController.Instance.StartBattle();
    }

    protected override void RegisterTimeline() => Presenter.enterRoomGroupTrack = this;
}
