namespace Narrative;

/// <summary>Keeps a storylet that was told from coming again for some runs, minutes or days.</summary>
public sealed class CooldownGate(IBlackboard blackboard)
{
    private const string Runs = "RUNS";

    /// <summary>An end that lies further off than it could be set now comes from a clock that was ahead then, and holds nothing back.</summary>
    public bool Passed(StoryletDef storylet)
    {
        if (storylet.cooldown is not { } cooldown || !blackboard.TryGet(KeyOf(storylet), out long end))
            return true;
        long now = Position(cooldown);
        return end <= now || end > now + LengthOf(cooldown);
    }

    public void Stamp(StoryletDef storylet)
    {
        if (storylet.cooldown is { } cooldown)
            blackboard.Set(KeyOf(storylet), Position(cooldown) + LengthOf(cooldown));
    }

    private static string KeyOf(StoryletDef storylet) => $"cd.{storylet.id}";

    private static long LengthOf(CooldownDef cooldown) => cooldown.value * cooldown.type switch
    {
        Runs => 1,
        "REALMIN" => TimeSpan.SecondsPerMinute,
        "DAYS" => TimeSpan.SecondsPerDay,
        _ => 0,
    };

    private long Position(CooldownDef cooldown)
    {
        if (cooldown.type != Runs)
            return blackboard.Now;
        return blackboard.TryGet(NarrativeRunContext.EndedRunsKey, out long runs) ? runs : 0;
    }
}
