namespace Game;

/// <summary>Plays the event of an event room.</summary>
public sealed class EventRoomService
{
    private static readonly GameLocal<EventRoomService> instance = new(() => new EventRoomService());

    public static EventRoomService Instance => instance.Value;

    // TODO: comes with the event rooms.
    public void ResetRuntimeState() { }

    public void CloseActivePanel() { }

    public void OnEventBuffClaimCompleted(bool? buffSelected) { }

    public Task OpenOrResumeEventAsync(CurrentRoomData room) => RewardManager.Instance.ProceedToRoomChoicesAfterEventAsync();
}
