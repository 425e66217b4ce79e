namespace KelmoroScript.Reward;

/// <summary>Pays the crystals that marks earn.</summary>
public static class MarkCrystalRewardService
{
    // TODO: the flight from the position, or from the bottle without one, comes with the flying gains.
    public static Task GrantAndPresentAsync(int crystalReward, int iconCount, Vector3? sourceWorldPosition, string failureContext) =>
        Task.CompletedTask;
}
