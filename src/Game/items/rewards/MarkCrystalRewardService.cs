namespace KelmoroScript.Reward;

/// <summary>Pays the crystals that marks earn.</summary>
public static class MarkCrystalRewardService
{
    /// <summary>They fly from the position, or from the bottle without one. A failure is logged and goes no further.</summary>
    public static Task GrantAndPresentAsync(int crystalReward, int iconCount, Vector3? sourceWorldPosition, string failureContext) =>
        Guard.RunAsync(() => sourceWorldPosition is { } position
            ? CrystalGainPresenter.GainNormalFromWorldAsync(crystalReward, position, iconCount)
            : CrystalGainPresenter.GainNormalFromBottleAsync(crystalReward, iconCount), failureContext);

    /// <summary>Gold marks pay for being left unplayed.</summary>
    public static Task PayGoldMarksAsync(int count) =>
        count < 1 ? Task.CompletedTask : GrantAndPresentAsync(MarkRewardValues.CalculateGoldReward(count), count, null, "Gold mark reward");
}
