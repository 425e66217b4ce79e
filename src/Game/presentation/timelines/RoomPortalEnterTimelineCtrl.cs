namespace Game;

/// <summary>Into the light of a portal.</summary>
public sealed class RoomPortalEnterTimelineCtrl : TimelineBaseCtrl
{
    public override void TrackOverNotification() => Presenter.OnPortalEnter();

    protected override void RegisterTimeline() => Presenter.roomPortalEnterTimeline = this;
}
