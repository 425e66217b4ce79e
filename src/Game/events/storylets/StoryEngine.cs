namespace Narrative;

/// <summary>Chooses the storylet of a moment and remembers that it was told.</summary>
public sealed class StoryEngine(StoryRepository repository, IBlackboard blackboard)
{
    private readonly ConditionEvaluator conditions = new(blackboard);
    private readonly CooldownGate cooldowns = new(blackboard);

    // Its own: what is told must not change the next draws of a fight.
    private readonly RandomSource chance = new(App.Current.Options.Seed + 1 ?? (ulong)Time.UtcNow.Ticks);

    /// <summary>Those that could be told now, the highest priority first.</summary>
    public IEnumerable<StoryletDef> CandidatesFor(TriggerPoint point) => repository.GetByTrigger(point).Where(storylet =>
        !(storylet.once && blackboard.HasSeen(storylet.id)) && cooldowns.Passed(storylet) && conditions.SatisfyAll(storylet.conditions));

    /// <summary>Changes nothing: a storylet is used up only by <see cref="Commit"/>.</summary>
    public StoryletDef? TryFire(TriggerPoint point)
    {
        List<StoryletDef> candidates = [.. CandidatesFor(point)];
        if (candidates.Count == 0)
            return null;
        StoryletDef chosen = WeightedPick(candidates.FindAll(storylet => storylet.priority == candidates[0].priority));
        Log.Info($"成功触发剧情 {chosen.id} ");
        return chosen;
    }

    public void Commit(StoryletDef storylet)
    {
        EffectApplier.Apply(blackboard, storylet.effects);
        blackboard.MarkSeen(storylet.id);
        cooldowns.Stamp(storylet);
    }

    public StoryletDef WeightedPick(IReadOnlyList<StoryletDef> storylets)
    {
        int left = chance.Range(0, storylets.Sum(storylet => storylet.weight));
        return storylets.First(storylet => (left -= storylet.weight) < 0);
    }
}
