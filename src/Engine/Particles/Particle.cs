/*
 * Holds what was drawn for one particle at birth and works out its look and place from its age.
 * Born makes the random draws; AddTo turns Age into colour, size and rotation and adds a quad for
 * the particle and its tail copies. No position is stepped along, so PlaceAt can answer for
 * earlier ages, for the tail, and later ones, for the direction of flight.
 */
namespace Engine;

/// <summary>All is decided at its birth; where it is follows from its age, so a frame that nobody draws costs almost nothing.</summary>
internal struct Particle
{
    private const float Radians = MathF.PI / 180;
    private const float TailGap = 0.03f;

    public float Age;
    public float Life;
    public float Size;
    public Color Tint;
    public Vector2 Middle;

    /// <summary>Where in the world its effect stood at its birth.</summary>
    public Vector2 Source;

    private float angle;
    private float radius;
    private float heading;
    private float speed;
    private float rotation;
    private float spin;

    public static Particle Born(ParticleLayer layer, int number, Vector2 source)
    {
        RandomSource chance = Chance.Looks;
        // Even layers share out the full turn: number 1 of 4 stands at a quarter. Max avoids a
        // division by zero when Count is 0.
        float angle = MathF.Tau * (layer.IsEven ? number / (float)Math.Max(1, layer.Count) : chance.Value());
        return new Particle
        {
            Life = layer.Life.Draw(chance),
            Size = layer.Size.Draw(chance),
            Tint = Color.White,
            Middle = layer.Offset + layer.Stride * number,
            Source = source,
            angle = angle,
            radius = layer.Radius.Draw(chance),
            heading = layer.Motion switch
            {
                ParticleMotion.Straight => layer.Heading.Draw(chance) * Radians,
                ParticleMotion.Inward => angle + MathF.PI,
                _ => angle,
            },
            speed = layer.Speed.Draw(chance),
            rotation = layer.Rotation.Draw(chance) * Radians,
            spin = layer.Spin.Draw(chance) * Radians,
        };
    }

    /// <summary>Adds itself and its tail, shifted by a way.</summary>
    public readonly void AddTo(Mesh mesh, ParticleLayer layer, Color birth, Color death, Vector2 shift)
    {
        float progress = Age / Life;
        Color color = Color.Lerp(birth, death, progress) * Tint;
        float alpha = color.A * AlphaAt(layer, progress);
        float size = Size * float.Lerp(1, layer.Growth, layer.GrowthEase(progress));
        // The size swings by a fifth either way; the birth angle shifts the phase, so particles at
        // different angles tremble out of step.
        if (layer.Flicker > 0)
            size *= 1 + 0.2f * MathF.Sin(Age * layer.Flicker * MathF.Tau + angle * 7);
        Vector2 right = Direction(RotationOf(layer)) * (size / 2);
        Vector2 up = new Vector2(-right.Y, right.X) * layer.Aspect;
        // No copy reaches back before the birth: at age 0.07 only two fit. The oldest is added
        // first, the particle itself last.
        for (int copy = Math.Min(layer.Tail, (int)(Age / TailGap)); copy >= 0; copy--)
        {
            // With a Tail of 3 the copies keep 0.75, 0.5 and 0.25 of size and alpha.
            float left = 1 - copy / (layer.Tail + 1f);
            mesh.Quad(PlaceAt(layer, Age - copy * TailGap) + shift, right * left, up * left, color.WithAlpha(alpha * left));
        }
    }

    private static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));

    private readonly float AlphaAt(ParticleLayer layer, float progress)
    {
        float alpha = layer.Alpha;
        if (progress < layer.FadeIn)
            alpha *= progress / layer.FadeIn;
        if (1 - progress < layer.FadeOut)
            alpha *= (1 - progress) / layer.FadeOut;
        // The upper half of the orbit is the far side: AlphaBehind applies fully from a sine of
        // 0.25 up, not at all from -0.25 down.
        if (layer.Motion == ParticleMotion.Orbit)
            alpha *= float.Lerp(1, layer.AlphaBehind, Math.Clamp(0.5f + 2 * MathF.Sin(OrbitAngle(layer, Age)), 0, 1));
        return alpha;
    }

    private readonly float RotationOf(ParticleLayer layer)
    {
        if (!layer.FacesMotion)
            return rotation + spin * Age;
        Vector2 way = PlaceAt(layer, Age + TailGap) - PlaceAt(layer, Age);
        return rotation + MathF.Atan2(way.Y, way.X);
    }

    private readonly Vector2 PlaceAt(ParticleLayer layer, float age)
    {
        Vector2 place = layer.Motion == ParticleMotion.Orbit
            ? Direction(OrbitAngle(layer, age)) * radius
            : Direction(angle) * radius + Direction(heading) * WayAt(layer, age);
        // Gravity is taken off after flattening, so the fall keeps its full length.
        return Middle + new Vector2(place.X, place.Y * layer.Flatten - layer.Gravity * age * age / 2);
    }

    private readonly float OrbitAngle(ParticleLayer layer, float age) => radius > 0 ? angle + WayAt(layer, age) / radius : angle;

    /// <summary>
    /// Distance covered while the speed decays exponentially: speed 6 with drag 2 nears 3 and does
    /// not pass it.
    /// </summary>
    private readonly float WayAt(ParticleLayer layer, float age) =>
        speed * (layer.Drag > 0 ? (1 - MathF.Exp(-layer.Drag * age)) / layer.Drag : age);
}
