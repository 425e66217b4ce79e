namespace Narrative;

/// <summary>Keeps a storylet that was told from coming again for some runs, minutes or days.</summary>
public sealed class CooldownGate(IBlackboard blackboard)
{
    private const string Runs = "RUNS";

    public bool Passed(StoryletDef storylet) =>
        storylet.cooldown is not { } cooldown || !blackboard.TryGet(KeyOf(storylet), out long end) || Position(cooldown) >= end;

    public void Stamp(StoryletDef storylet)
    {
        if (storylet.cooldown is not { } cooldown)
            return;
        long unit = cooldown.type switch
        {
            Runs => 1,
            "REALMIN" => TimeSpan.SecondsPerMinute,
            "DAYS" => TimeSpan.SecondsPerDay,
            _ => 0,
        };
        blackboard.Set(KeyOf(storylet), Position(cooldown) + cooldown.value * unit);
    }

    private static string KeyOf(StoryletDef storylet) => $"cd.{storylet.id}";

    private long Position(CooldownDef cooldown)
    {
        if (cooldown.type != Runs)
            return blackboard.Now;
        return blackboard.TryGet(NarrativeRunContext.EndedRunsKey, out long runs) ? runs : 0;
    }
}
