/*
 * HousePlay walks in and out and limits the visit; this class only tells it where to go, whether a
 * reward is claimable and which buttons to tap.
 */
namespace Game;

/// <summary>Claims what its achievements pay.</summary>
public sealed class CollectionPlay : HousePlay
{
    protected override string House => nameof(GoToAchievementObjectScript);

    protected override string PanelName => PlayerRoomUIPanels.collectionUIPanel;

    protected override bool IsWorthAVisit =>
        IsOpen<GoToAchievementObjectScript>() && AchievementService.MergeStaticAndUserData().Exists(achievement => achievement.IsClaimable);

    /// <summary>
    /// The cast relies on PanelName, under which HousePlay looked the panel up.
    /// </summary>
    protected override bool TryTapInside(AutoPlayer player, BasePanel panel) =>
        player.TryTapAny(((CollectionUIPanelCtrl)panel).achievementCtrl.Rows.Select(row => row.claimBtn)
            .Where(claim => claim.Interactable));
}
