/*
 * Registers itself with the presenter as the opening timeline, and hands over to OnStartCompletion
 * when playing ends.
 */
namespace Game;

/// <summary>Opens a new run.</summary>
public sealed class OpeningRoomTimelineBaseCtrl : TimelineBaseCtrl
{
    public override void TrackOverNotification()
    {
        Log.Info("[OpeningRoomTimelineCtrl] 已进入房间");
        Presenter.OnStartCompletion();
    }

    protected override void RegisterTimeline() => Presenter.openingTimeline = this;
}
