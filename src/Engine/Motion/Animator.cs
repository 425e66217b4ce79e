namespace Engine;

/// <summary>
/// Named poses over time with changes between them: a state shows itself by its progress from 0 to 1.
/// The first state added is where it starts.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, State> states = [];
    private readonly List<Transition> transitions = [];
    private readonly Dictionary<string, bool> flags = [];
    private readonly HashSet<string> triggers = [];
    private State? current;
    private float elapsed;

    public float Speed { get; set; } = 1;

    /// <summary>Goes on at time scale 0.</summary>
    public bool IsUnscaled { get; set; }

    public string CurrentState => current?.Name ?? "";

    /// <summary>The length of one round of the state, at speed 1.</summary>
    public float StateSeconds => current?.Seconds ?? 0;

    /// <summary>Rounds of the state that have been shown: 0.5 is half way, 2 after two rounds of a looping one.</summary>
    public float NormalizedTime => current is null ? 0 : current.Seconds <= 0 ? 1 : elapsed / current.Seconds;

    public Animator Add(string name, float seconds, Action<float> show, bool loops = false)
    {
        var state = new State(name, seconds, show, loops);
        states[name] = state;
        current ??= state;
        return this;
    }

    /// <summary>
    /// Goes from a state to another when the flag or trigger is set; without one, when the state has ended. An empty
    /// state means any.
    /// </summary>
    public Animator Link(string from, string to, string? when = null)
    {
        transitions.Add(new Transition(from, to, when));
        return this;
    }

    public void Set(string flag, bool value) => flags[flag] = value;

    public bool Get(string flag) => flags.GetValueOrDefault(flag);

    /// <summary>A flag that falls back once a change has used it.</summary>
    public void Trigger(string name)
    {
        flags[name] = true;
        triggers.Add(name);
    }

    public bool Has(string state) => states.ContainsKey(state);

    /// <summary>Shows a state from a point of its time on; unknown ones are logged.</summary>
    public void Play(string state, float normalizedTime = 0)
    {
        if (!states.TryGetValue(state, out State? next))
        {
            Log.Warning($"[Animator] {Name} has no state \"{state}\"");
            return;
        }
        current = next;
        elapsed = normalizedTime * next.Seconds;
    }

    /// <summary>Moves on by hand; 0 shows the present pose at once.</summary>
    public void Advance(float seconds)
    {
        if (current is null)
            return;
        elapsed += seconds * Speed;
        TakeTransition();
        float progress = NormalizedTime;
        current.Show(current.Loops && progress > 1 ? progress % 1 : Math.Clamp(progress, 0, 1));
    }

    /// <summary>Completes when the state has been shown to its end, was left, or the animator stops.</summary>
    public Task Ended(string state) =>
        Time.Until(() => this == null || !IsRunning || CurrentState != state || NormalizedTime >= 1);

    protected internal override void OnStep() => Advance(IsUnscaled ? Time.UnscaledDelta : Time.Delta);

    private void TakeTransition()
    {
        foreach (Transition change in transitions)
        {
            if (change.From != "" && change.From != current!.Name || change.To == current!.Name)
                continue;
            if (change.When is null ? NormalizedTime < 1 : !Get(change.When))
                continue;
            if (change.When is not null && triggers.Remove(change.When))
                flags[change.When] = false;
            Play(change.To);
            return;
        }
    }

    private sealed record State(string Name, float Seconds, Action<float> Show, bool Loops);

    private readonly record struct Transition(string From, string To, string? When);
}
