namespace Engine;

/// <summary>What an effect looks like: kinds of particles, drawn from the first to the last.</summary>
/// <param name="Duration">Seconds of one round.</param>
public sealed record ParticlePreset(float Duration, params ParticleLayer[] Layers)
{
    /// <summary>Shows nothing and takes no time.</summary>
    public static readonly ParticlePreset None = new(0);

    /// <summary>Seconds before the first round.</summary>
    public float Delay { get; init; }

    /// <summary>Round follows round until it is stopped.</summary>
    public bool Loops { get; init; }

    /// <summary>Colour at birth, for layers without one of their own.</summary>
    public Color Color { get; init; } = Color.White;

    /// <summary>Colour at death; that of the birth when absent.</summary>
    public Color? EndColor { get; init; }

    /// <summary>Seconds that a particle lives at most.</summary>
    public float Lifetime => Layers.Length == 0 ? 0 : Layers.Max(layer => layer.Life.High);
}
