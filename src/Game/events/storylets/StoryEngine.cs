namespace Narrative;

/// <summary>Chooses the storylet of a moment and remembers that it was told.</summary>
public sealed class StoryEngine(StoryRepository repository, NarrativeDataBlackboard blackboard)
{
    public StoryRepository Repository { get; } = repository;

    // TODO: conditions, cooldowns and the draw come with the narrative panel. Until then no storylet is told, so none is used up.
    public StoryletDef? TryFire(TriggerPoint point) => null;

    // TODO: effects and cooldown.
    public void Commit(StoryletDef storylet) => blackboard.SetScoped($"seen.{storylet.id}", true, "Global");
}
