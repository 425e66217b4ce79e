namespace KelmoroScript.Reward;

/// <summary>Lets the player claim what a room has left behind.</summary>
public sealed class RewardManager : GameManagerBase<RewardManager>
{
    // TODO: comes with the rewards of a room.
    public SceneObject? rewardRoot;

    public bool IsRewardClaimInProgress => false;

    /// <param name="eventBuffSelected">Whether a blessing was taken; absent for every other kind of reward.</param>
    public Task<bool> CompletePendingRewardClaimAsync(bool? eventBuffSelected = null) => Task.FromResult(false);

    public Task ProceedToRoomChoicesAsync() => Task.CompletedTask;

    public Task ProceedWithoutDropsAsync(CurrentRoomData roomData) => Task.CompletedTask;
}
