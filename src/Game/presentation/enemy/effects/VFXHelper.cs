namespace Game;

/// <summary>
/// Starts, stops and awaits effects that may not be there. The waits are real time, so they end whatever becomes of the effect or
/// of the game's speed.
/// </summary>
public static class VFXHelper
{
    public static bool IsPlaying(ParticleEffect? effect) => effect != null && effect.IsPlaying;

    public static void Play(ParticleEffect? effect)
    {
        if (effect != null)
            effect.Play();
    }

    public static void Stop(ParticleEffect? effect, bool clearParticles = true)
    {
        if (effect != null)
            effect.Stop(clearParticles);
    }

    public static void Restart(ParticleEffect? effect)
    {
        Stop(effect);
        Play(effect);
    }

    public static void PlayAtPosition(ParticleEffect? effect, Vector3 position)
    {
        if (effect == null)
            return;
        MoveTo(effect, position);
        effect.Play();
    }

    /// <summary>Waits for one round, or for so many seconds.</summary>
    public static Task PlayAndWaitAsync(ParticleEffect? effect, float? waitSeconds = null)
    {
        if (effect == null)
            return Task.CompletedTask;
        effect.Play();
        return Pace.AfterSeconds(waitSeconds ?? RoundOf(effect));
    }

    public static Task PlayAtPositionAndWaitAsync(ParticleEffect? effect, Vector3 position)
    {
        if (effect != null)
            MoveTo(effect, position);
        return PlayAndWaitAsync(effect);
    }

    /// <summary>Plays a copy that goes when its last particle has.</summary>
    public static void PlayInstanceAtPosition(ParticleEffect? template, Vector3 position)
    {
        if (template == null)
            return;
        ParticleEffect instance = CopyAt(template, position);
        instance.Play();
        instance.Object.Destroy(RoundOf(instance) + instance.Preset.Lifetime);
    }

    /// <summary>Plays a copy that goes when its round is over.</summary>
    public static async Task PlayInstanceAtPositionAndWaitAsync(ParticleEffect? template, Vector3 position)
    {
        if (template == null)
            return;
        ParticleEffect instance = CopyAt(template, position);
        await PlayAndWaitAsync(instance);
        instance.Object.Destroy();
    }

    /// <summary>Lets the particles that are there finish their lives.</summary>
    public static Task StopAndWaitAsync(ParticleEffect? effect)
    {
        if (effect == null)
            return Task.CompletedTask;
        effect.Stop(clear: false);
        return Pace.AfterSeconds(effect.Preset.Lifetime);
    }

    private static float RoundOf(ParticleEffect effect) => effect.Preset.Delay + effect.Preset.Duration;

    private static ParticleEffect CopyAt(ParticleEffect template, Vector3 position)
    {
        ParticleEffect copy = template.Object.CopyAt(position).Get<ParticleEffect>()!;
        MoveTo(copy, position);
        return copy;
    }

    // Away from its figure an effect would lie behind the desk and the weapon.
    private static void MoveTo(ParticleEffect effect, Vector3 position)
    {
        effect.Object.Position = position;
        effect.Order = Math.Max(effect.Order, EnemyOrder.SlotEffects);
    }
}
