namespace Narrative;

public enum StoryType { MANDATORY, CONDITIONAL, HIDDEN }

/// <param name="type">"RUNS", "REALMIN" or "DAYS".</param>
public sealed record CooldownDef(string? type, int value);

public sealed record ConditionDef(string? op, string? key, string? value);

/// <param name="op">"set" or "add".</param>
public sealed record EffectDef(string? op, string? key, string? value);

public sealed record StoryRewardDef(int itemOid, long count);

/// <summary>A small piece of story or a lesson, and when it may be told. Shared by all games of the process.</summary>
public sealed class StoryletDef
{
    public string id = "";
    public StoryType type;
    public int priority;
    public CooldownDef? cooldown;
    public bool once;
    public TriggerPoint[]? triggers;
    public ConditionDef[]? conditions;
    public EffectDef[]? effects;
    public StoryRewardDef[]? rewards;
    public DialogueRef? dialogue;
    public string[]? next;

    /// <summary>Its chance among those of the same priority.</summary>
    public int weight { get; init => field = Math.Max(1, value); } = 1;
}
