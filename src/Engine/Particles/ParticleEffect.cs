namespace Engine;

/// <summary>
/// Plays a <see cref="ParticlePreset"/> at its object, as large as that is scaled; its colour is laid over the preset's.
/// Playing and stopping reach the effects below it as well.
/// </summary>
public sealed class ParticleEffect : Visual
{
    private ParticleSwarm[] swarms = [];

    /// <summary>Seconds into the round; negative during the delay.</summary>
    private float time;
    private bool isEmitting;
    private bool isDisposable;
    private int rounds;

    public ParticlePreset Preset
    {
        get;
        set
        {
            field = value;
            swarms = [.. value.Layers.Select(layer => new ParticleSwarm(layer))];
        }
    } = ParticlePreset.None;

    /// <summary>Plays whenever it begins to run.</summary>
    public bool PlaysByItself { get; set; }

    /// <summary>Goes on at time scale 0.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>Particles stay where they were born when the object moves on.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Drawn in the order of its canvas's tree, like an image, instead of by layer and order.</summary>
    public bool IsPartOfCanvas { get; set; }

    /// <summary>It still brings forth particles, or some are alive.</summary>
    public bool IsPlaying => isEmitting || ParticleCount > 0;

    /// <summary>Seconds into the round that is under way; null between rounds and during the delay.</summary>
    public float? RoundTime => isEmitting && time >= 0 ? time : null;

    public int ParticleCount
    {
        get
        {
            int count = 0;
            foreach (ParticleSwarm swarm in swarms)
                count += swarm.Count;
            return count;
        }
    }

    internal override bool FollowsCanvas => IsPartOfCanvas;

    /// <summary>Plays one round at a place in the world, on an object of its own that goes with the last particle.</summary>
    public static ParticleEffect PlayOnce(ParticlePreset preset, Vector3 position, SceneObject? parent = null) =>
        new SceneObject("Effect", parent) { Position = position }.Add<ParticleEffect>(effect =>
        {
            effect.Preset = preset with { Loops = false };
            effect.PlaysByItself = effect.isDisposable = true;
        });

    /// <summary>Begins a round. A loop that is running goes on as it is; an effect that does not run stays still.</summary>
    public void Play()
    {
        foreach (ParticleEffect effect in Object.GetAllInChildren<ParticleEffect>())
            effect.Begin();
    }

    /// <summary>
    /// Plays, and completes when the delay and one round have passed or the effect is stopped, restarted, disabled or
    /// destroyed.
    /// </summary>
    public Task PlayAsync()
    {
        Play();
        int round = rounds;
        return Time.Until(() => this == null || !isEmitting || rounds != round);
    }

    /// <summary>Brings forth no more particles; without clearing, those that are there finish their lives.</summary>
    public void Stop(bool clear = true)
    {
        foreach (ParticleEffect effect in Object.GetAllInChildren<ParticleEffect>())
            effect.End(clear);
    }

    /// <summary>Brings forth particles of the first layer by hand; what is not given is as the layer says.</summary>
    public void Emit(int count = 1, Vector2 offset = default, float? size = null, float? life = null, Color? tint = null)
    {
        if (!IsRunning || swarms is not [{ } swarm, ..])
            return;
        for (int i = 0; i < count; i++)
        {
            Particle particle = Particle.Born(swarm.Layer, i, Object.Position2);
            swarm.Add(particle with
            {
                Middle = particle.Middle + offset,
                Size = size ?? particle.Size,
                Life = life ?? particle.Life,
                Tint = tint ?? particle.Tint,
            });
        }
    }

    public override void Draw(Painter painter)
    {
        foreach (ParticleSwarm swarm in swarms)
            swarm.Draw(painter, this);
    }

    // Late, so that particles are born where this frame's motions have put the object.
    protected internal override void OnLateStep()
    {
        float seconds = IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        foreach (ParticleSwarm swarm in swarms)
            swarm.Age(seconds);
        if (isEmitting)
            Advance(seconds);
        if (isDisposable && !IsPlaying)
            Object.Destroy();
    }

    internal override void BeganRunning()
    {
        if (PlaysByItself)
            Begin();
    }

    internal override void CeasedRunning() => End(clear: true);

    private void Begin()
    {
        if (!IsRunning || isEmitting && Preset.Loops)
            return;
        isEmitting = true;
        BeginRound(-Preset.Delay);
    }

    private void End(bool clear)
    {
        isEmitting = false;
        if (!clear)
            return;
        foreach (ParticleSwarm swarm in swarms)
            swarm.Clear();
    }

    private void BeginRound(float at)
    {
        time = at;
        rounds++;
        foreach (ParticleSwarm swarm in swarms)
            swarm.BeginRound();
    }

    private void Advance(float seconds)
    {
        time += seconds;
        Bear();
        if (time < Preset.Duration)
            return;
        isEmitting = Preset is { Loops: true, Duration: > 0 };
        if (!isEmitting)
            return;
        BeginRound(time % Preset.Duration);
        Bear();
    }

    private void Bear()
    {
        foreach (ParticleSwarm swarm in swarms)
            swarm.BearUntil(time, Object.Position2);
    }
}
