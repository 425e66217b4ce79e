namespace Game;

/// <summary>Opens all that lies before the gate, in any order.</summary>
public sealed class RewardsPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player) =>
        RewardManager.InstanceOrNull is { IsRewardClaimInProgress: false, rewardRoot: { } root } && root != null
        && !GameManager.Instance.IsRunTerminating
        && player.TryTapAny([.. root.GetAllInChildren<RewardItemClickCtrl>(), .. root.GetAllInChildren<EndLandHealClickCtrl>()]);
}
