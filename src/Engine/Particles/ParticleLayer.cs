namespace Engine;

/// <summary>
/// One kind of particle. Lengths are in the effect's own space, times in seconds, angles in degrees counter-clockwise
/// from the right. A ring that widens or a beam that fades is a layer of one particle.
/// </summary>
/// <param name="Count">How many are born in a round; 0 for those that are only emitted by hand.</param>
/// <param name="Size">The width at birth.</param>
public sealed record ParticleLayer(Shape Shape, int Count, Between Size, Between Life)
{
    /// <summary>Shown in place of the shape.</summary>
    public Sprite? Sprite { get; init; }

    public Blend Blend { get; init; } = Blend.Add;

    /// <summary>When in the round the first one is born.</summary>
    public float Start { get; init; }

    /// <summary>The time over which the births are spread; 0 is a burst.</summary>
    public float Over { get; init; }

    /// <summary>The middle of the births.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>How far each one is born from the one before it.</summary>
    public Vector2 Stride { get; init; }

    /// <summary>How far from the middle they are born.</summary>
    public Between Radius { get; init; }

    /// <summary>They stand at even angles around the middle instead of at random ones.</summary>
    public bool IsEven { get; init; }

    /// <summary>Scales heights of places and ways: below 1 a circle lies on the ground.</summary>
    public float Flatten { get; init; } = 1;

    public ParticleMotion Motion { get; init; }

    public Between Speed { get; init; }

    /// <summary>The direction of a straight motion.</summary>
    public Between Heading { get; init; } = 90;

    /// <summary>How quickly the speed dies away: to about a third in 1 / drag seconds.</summary>
    public float Drag { get; init; }

    /// <summary>Pull downwards.</summary>
    public float Gravity { get; init; }

    /// <summary>Height divided by width.</summary>
    public float Aspect { get; init; } = 1;

    /// <summary>The size at death as a multiple of that at birth.</summary>
    public float Growth { get; init; } = 1;

    public EaseFunction GrowthEase { get; init; } = Ease.OutCubic;

    /// <summary>How often in a second the size trembles.</summary>
    public float Flicker { get; init; }

    public Between Rotation { get; init; }

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; init; }

    /// <summary>Its right side points the way it flies.</summary>
    public bool FacesMotion { get; init; }

    /// <summary>Colour at birth; the preset's two colours when absent.</summary>
    public Color? Color { get; init; }

    /// <summary>Colour at death; that of the birth when absent.</summary>
    public Color? EndColor { get; init; }

    public float Alpha { get; init; } = 1;

    /// <summary>What is left of the alpha on the far side of an orbit.</summary>
    public float AlphaBehind { get; init; } = 1;

    /// <summary>The share of its life in which it appears.</summary>
    public float FadeIn { get; init; }

    /// <summary>The share of its life in which it vanishes.</summary>
    public float FadeOut { get; init; } = 0.5f;

    /// <summary>How many fading copies follow each one.</summary>
    public int Tail { get; init; }
}
