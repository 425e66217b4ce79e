namespace Game;

/// <summary>Ends in the move to the room that was chosen last, unless that move has been made.</summary>
public sealed class ChooseRoomTimelineCtrl : TimelineBaseCtrl
{
    public override void TrackOverNotification() => Presenter.MoveToChosenRoomAsync().Forget();

    protected override void RegisterTimeline() => Presenter.chooseRoomGroupTrack = this;
}
