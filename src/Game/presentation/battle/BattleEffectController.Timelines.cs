/*
 * Turns timelines that report their end through a callback into tasks that can be awaited.
 * OnGameStart and PlayPortal each create a completion source and start playing; OnStartCompletion
 * and OnPortalCompletion resolve it. The portal runs from OnPortalShowUp through OnPortalEnter to
 * OnPortalCompletion, and a missing timeline calls the next step directly.
 */
namespace Game;

// The opening of a run, the pick of a room and the ways into it. A wait whose timeline is missing ends at once.
public sealed partial class BattleEffectController
{
    public Task OnGameStart()
    {
        if (openingTimeline == null)
            return Task.CompletedTask;
        // A second call during the opening joins the same wait.
        Task end = (startCompletionSource ??= new TaskCompletionSource()).Task;
        AudioManager.PlaySfx("Amb_Scene_Trans", volumeScale: 0.5f);
        openingTimeline.Play();
        return end;
    }

    public void OnStartCompletion() => Complete(ref startCompletionSource);

    public void OnPlayerChoice(int choiceIndex) => OnPlayerChoiceAsync(choiceIndex).Forget();

    public async Task OnPlayerChoiceAsync(int choiceIndex)
    {
        lastChooseRoomIndex = choiceIndex;
        // An index outside the list gives null, which MoveToChosenRoomAsync answers with false, so
        // no pick is reported.
        lastChosenRoom = GameInfoManager.Instance.getRoomList().ElementAtOrDefault(choiceIndex);
        // The move takes the cards away, but they still know what they offered.
        Action<int>? reportPick = App.Current.Scenes.Find<RoomSelectController>() is { } cards ? cards.TrackRoomPicked : null;
        if (await MoveToChosenRoomAsync())
            reportPick?.Invoke(choiceIndex);
    }

    public Task<bool> MoveToChosenRoomAsync() =>
        lastChosenRoom is null ? Task.FromResult(false) : GameManager.Instance.SelectNextRoom(lastChosenRoom);

    public void OnPlayerEnter()
    {
        if (enterRoomGroupTrack != null)
            enterRoomGroupTrack.PlayTrackGroup(lastChooseRoomIndex);
    }

    public async Task PlayPortal(Action? onComplete)
    {
        // The task must be taken first: with both timelines missing, OnPortalShowUp completes the
        // wait and clears the field before it returns.
        Task end = (portalCompletionSource ??= new TaskCompletionSource()).Task;
        OnPortalShowUp();
        await end;
        onComplete?.Invoke();
    }

    public void OnPortalShowUp() => PlayOr(roomPortalEnterTimeline, OnPortalEnter);

    public void OnPortalEnter() => PlayOr(roomPortalExitTimeline, OnPortalCompletion);

    public void OnPortalCompletion() => Complete(ref portalCompletionSource);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Whoever still awaits the opening or the portal would otherwise hang after the presenter
        // is gone.
        OnStartCompletion();
        OnPortalCompletion();
    }

    private static void PlayOr(TimelineBaseCtrl? timeline, Action goOn)
    {
        if (timeline != null)
            timeline.Play();
        else
            goOn();
    }

    private static void Complete(ref TaskCompletionSource? wait)
    {
        TaskCompletionSource? pending = wait;
        // Clearing the field first lets code resumed by SetResult begin a new wait, and makes a
        // repeated completion do nothing.
        wait = null;
        pending?.SetResult();
    }
}
