namespace DailyScript.LoadingScript;

public static partial class DataMgr
{
    /// <summary>Ends when the storylet of this moment, if there is one, has been shown and committed.</summary>
    public static async Task FireAsync(TriggerPoint point, NarrativeSavePolicy savePolicy = NarrativeSavePolicy.Immediately)
    {
        if (engine.Value.TryFire(point) is not { } storylet)
            return;
        if (BuildStoryletForDisplay(storylet) is { } shown)
            await UiPresentTool.ShowNarrativeDetailAsync(shown);
        engine.Value.Commit(storylet);
        TryGrantNarrativeRewards(storylet);
        if (savePolicy == NarrativeSavePolicy.Immediately)
            FlushNarrativeSaveQueue();
    }

    public static void FlushNarrativeSaveQueue() => NarrativeDataBlackboard.FlushNarrativeSaveQueue();

    /// <summary>The storylet whole, or only its lessons where the story is switched off; nothing when nothing is left to show.</summary>
    public static StoryletDef? BuildStoryletForDisplay(StoryletDef storylet)
    {
        if (storylet.dialogue is null)
            return null;
        if (GameStartupManager.PureNarrativePlaybackEnabled)
            return storylet;
        DialogueSegment[] guides = [.. storylet.dialogue.sequence.Where(segment => segment.type == DialogueSegmentType.Guide)];
        if (guides.Length == 0)
            return null;
        return guides.Length == storylet.dialogue.sequence.Length
            ? storylet
            : new StoryletDef { id = storylet.id, dialogue = new DialogueRef { sequence = guides } };
    }

    private static void TryGrantNarrativeRewards(StoryletDef storylet)
    {
        if (storylet.rewards is not { Length: > 0 } || string.IsNullOrEmpty(storylet.id))
            return;
        bool isClaimed = NarrativeDataBlackboard.Instance.GetScoped($"rewardClaimed.{storylet.id}", "Global", false);
        if (isClaimed || ServiceLocator.GetService<InventoryManager>() is not { } inventory)
            return;
        foreach (StoryRewardDef reward in storylet.rewards.Where(reward => reward is { itemOid: > 0, count: > 0 }))
            inventory.ObtainSpecialItemIfNotOwned(reward.itemOid, reward.count);
    }
}
