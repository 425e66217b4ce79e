namespace DailyScript.LoadingScript;

public static partial class DataMgr
{
    /// <summary>For trials and step scenes: the player gets no opening story, no lesson and no speech. Nothing of it is saved.</summary>
    public static bool HasToldEverything
    {
        get => hasToldEverything.Value;
        set => hasToldEverything.Value = value;
    }

    /// <summary>Ends when the storylet of this moment, if there is one, has been shown and committed. Firings take turns.</summary>
    /// <returns>False when the telling was cut short; the storylet is then kept for its next moment.</returns>
    public static async Task<bool> FireAsync(TriggerPoint point, NarrativeSavePolicy savePolicy = NarrativeSavePolicy.Immediately)
    {
        bool goesOn = true;
        if (!HasToldEverything)
            await firings.Value.RunAsync(async () => goesOn = await TellAsync(point, savePolicy));
        return goesOn;
    }

    /// <summary>Whether a storylet could be told now.</summary>
    public static bool HasStoryFor(TriggerPoint point) => !HasToldEverything && engine.Value.CandidatesFor(point).Any();

    /// <summary>Ends when all storylets that have begun are told.</summary>
    public static Task StoriesEndAsync() => firings.Value.RunAsync(() => Task.CompletedTask);

    /// <summary>For what speaks of the fight: waits while the menu or another panel covers it.</summary>
    public static async Task<bool> FireOverFightAsync(TriggerPoint point)
    {
        if (World.IsBlocked && HasStoryFor(point))
        {
            BattleController? battle = BattleController.InstanceOrNull;
            await Time.Until(() => !World.IsBlocked || battle == null);
            if (battle == null || GameManager.Instance.IsRunTerminating)
                return false;
        }
        return await FireAsync(point);
    }

    public static void FlushNarrativeSaveQueue() => NarrativeDataBlackboard.FlushNarrativeSaveQueue();

    /// <summary>The storylet whole, or only its lessons where the story is switched off; nothing when nothing is left to show.</summary>
    public static StoryletDef? BuildStoryletForDisplay(StoryletDef storylet)
    {
        if (storylet.dialogue is null)
            return null;
        if (GameStartupManager.PureNarrativePlaybackEnabled)
            return storylet;
        DialogueSegment?[] all = storylet.dialogue.sequence ?? [];
        DialogueSegment?[] guides = [.. all.Where(segment => segment is { type: DialogueSegmentType.Guide })];
        if (guides.Length == 0)
            return null;
        return guides.Length == all.Length
            ? storylet
            : new StoryletDef { id = storylet.id, dialogue = new DialogueRef { sequence = guides } };
    }

    private static async Task<bool> TellAsync(TriggerPoint point, NarrativeSavePolicy savePolicy)
    {
        if (engine.Value.TryFire(point) is not { } storylet)
            return true;
        if (!await UiPresentTool.ShowNarrativeDetailAsync(BuildStoryletForDisplay(storylet)))
            return false;
        engine.Value.Commit(storylet);
        // A gift that could not be handed over when its storylet was told is still owed.
        foreach (StoryletDef told in StoryRepository.All.Where(IsRewardOwed))
            TryGrantNarrativeRewards(told);
        if (savePolicy == NarrativeSavePolicy.Immediately)
            FlushNarrativeSaveQueue();
        return true;
    }

    private static string RewardClaimedKey(StoryletDef storylet) => $"rewardClaimed.{storylet.id}";

    private static bool IsRewardOwed(StoryletDef storylet) =>
        storylet.rewards is { Length: > 0 } && NarrativeDataBlackboard.Instance.HasSeen(storylet.id)
        && !NarrativeDataBlackboard.Instance.GetScoped(RewardClaimedKey(storylet), SeenFlags.Scope, false);

    private static void TryGrantNarrativeRewards(StoryletDef storylet)
    {
        if (ServiceLocator.GetService<InventoryManager>() is { } inventory
            && storylet.rewards!.All(reward => inventory.ObtainSpecialItemIfNotOwned(reward.itemOid, reward.count)))
            NarrativeDataBlackboard.Instance.SetScoped(RewardClaimedKey(storylet), true, SeenFlags.Scope);
    }
}
