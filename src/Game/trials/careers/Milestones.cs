namespace Game;

/// <summary>What a player can reach only once, which is the reason for another run.</summary>
public static class Milestones
{
    /// <summary>The ids of crafted recipes, goods that are sold only once, achievements and stories.</summary>
    public static IEnumerable<string> Reached =>
    [
        .. AlchemyWorkshopManager.GetAllRuntimeStates().Where(recipe => recipe.Value.IsCompleted).Select(recipe => recipe.Key),
        .. TownTables.Current.Goods.Keys.Except(TownShopManager.LimitedRefreshIds).Where(good => new BuyItemState(good).IsPurchased),
        .. AchievementService.MergeStaticAndUserData().Where(deed => deed.isUnlocked).Select(deed => deed.id),
        .. DataMgr.StoryRepository.All.Where(story => story.once && NarrativeDataBlackboard.Instance.HasSeen(story.id)).Select(story => story.id),
    ];
}
