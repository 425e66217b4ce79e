namespace KelmoroScript.Reward;

/// <summary>Lets the player claim what a room has left behind.</summary>
public sealed class RewardManager : GameManagerBase<RewardManager>
{
    // TODO: comes with the rewards of a room.
    public SceneObject? rewardRoot;

    public Task ProceedWithoutDropsAsync(CurrentRoomData roomData) => Task.CompletedTask;
}
