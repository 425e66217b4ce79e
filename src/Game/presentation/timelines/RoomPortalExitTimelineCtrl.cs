namespace Game;

/// <summary>Out of the light of a portal.</summary>
public sealed class RoomPortalExitTimelineCtrl : TimelineBaseCtrl
{
    public override void TrackOverNotification() => Presenter.OnPortalCompletion();

    protected override void RegisterTimeline() => Presenter.roomPortalExitTimeline = this;
}
