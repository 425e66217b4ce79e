/*
 * Flies an object with a ribbon, a head and sparks along a cubic Bézier curve, then lets it fade
 * and destroys it. Build puts the parts together for each template. Both public methods go through
 * PlayInternal, which sets colour and width and starts two routines: Fly moves the object, and
 * Linger waits for Fly before it cleans up. They differ only in which routine's end they hand
 * back. As Linger destroys the object, an instance serves for one flight, and its offsets must be
 * set before the call.
 */
using System.Collections;

namespace Game;

/// <summary>One streak that carries an attack from the weapon to the enemy along an arc. It takes itself away afterwards.</summary>
public sealed class AttackTrailController : Component
{
    private const float BaseWidth = 0.7f;
    private const float HeadSize = 1.3f;
    private const float Tier2WidthMultiplier = 1.5f;
    private const float Tier3WidthMultiplier = 2;
    private const float Tier2BrightnessBoost = 0.15f;
    private const float Tier3BrightnessBoost = 0.3f;

    private static readonly Color[] ColorScheme = ["#FF4500", "#00FFFF", "#FFD700", "#FFFACD", "#FF69B4", "#FFAA00", "#00CED1", "#FFFFFF"];

    private static readonly ParticlePreset Sparks = new(
        0.2f,
        new ParticleLayer(Shape.Dot, 12, Size: (0.14f, 0.32f), Life: (0.15f, 0.3f)) { Over = 0.2f, Radius = (0, 0.2f), Speed = (0.5f, 2) })
    {
        Loops = true,
    };

    public Trail trail = null!;
    public SpriteRenderer head = null!;
    public ParticleEffect sparks = null!;
    public float duration = 0.45f;
    public Vector2 controlOffset1 = new(-2, 6);
    public Vector2 controlOffset2 = new(0, 3);
    public float randomOffsetRange = 1.2f;
    /// <summary>
    /// Used when the caller's index lies outside ColorScheme, as the default of -1 does.
    /// </summary>
    public int defaultColorIndex;

    /// <summary>How long it lingers at its goal.</summary>
    public float destroyDelay = 0.3f;

    /// <summary>Ends when the streak has died away.</summary>
    public Task PlayAsync(Vector3 startPos, Vector3 endPos, int colorIndex = -1, float intensity = 1) =>
        PlayInternal(startPos, endPos, colorIndex, intensity, arcScale: 1).Gone;

    /// <summary>Ends when it has arrived.</summary>
    public Task PlayUntilArrivalAsync(Vector3 startPos, Vector3 endPos, int colorIndex = -1, float intensity = 1, float arcScale = 1) =>
        PlayInternal(startPos, endPos, colorIndex, intensity, arcScale).Arrived;

    [Template("AttackTrail")]
    private static void BuildPlain(SceneObject root) => Build(root, colorIndex: 7);

    [Template("AttackTrail_Red")]
    private static void BuildRed(SceneObject root) => Build(root, colorIndex: 0);

    [Template("AttackTrail_Blue")]
    private static void BuildBlue(SceneObject root) => Build(root, colorIndex: 1);

    [Template("AttackTrail_Yellow")]
    private static void BuildYellow(SceneObject root) => Build(root, colorIndex: 2);

    private static void Build(SceneObject root, int colorIndex) => root.Add<AttackTrailController>(streak =>
    {
        var light = new Material(Blend.Add);
        streak.defaultColorIndex = colorIndex;
        streak.trail = root.Add<Trail>(trail =>
        {
            trail.Sprite = Shapes.Of(Shape.Ribbon);
            trail.StartWidth = BaseWidth;
            trail.Seconds = 0.16f;
            trail.Material = light;
            trail.Order = EnemyOrder.Flights;
        });
        streak.sparks = root.Add<ParticleEffect>(sparks =>
        {
            sparks.Preset = Sparks;
            sparks.LeavesBehind = true;
            sparks.Order = EnemyOrder.Flights;
        });
        streak.head = root.At("Head").Show(Shapes.Of(Shape.Dot), EnemyOrder.Flights);
        streak.head.Material = light;
    });

    /// <summary>
    /// A random direction times a random length, drawn anew for each control point, so that streaks
    /// between the same two places take different arcs.
    /// </summary>
    private static Vector2 Jitter() =>
        Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(Chance.Looks.Range(0, MathF.Tau))) * Chance.Looks.Value();

    private (Task Arrived, Task Gone) PlayInternal(Vector3 start, Vector3 end, int colorIndex, float intensity, float arcScale)
    {
        Object.Position = start;
        // Cleared after the move, so that the jump to the start leaves no streak.
        trail.Clear();
        Color color = ColorScheme[colorIndex >= 0 && colorIndex < ColorScheme.Length ? colorIndex : defaultColorIndex];
        ApplyColorPreset(ApplyIntensity(color, intensity));
        sparks.Play();
        // The first control point hangs on the start and the second on the end, so the arc keeps
        // its character over any distance. An arcScale of 0 puts both on the ends and makes the
        // path straight.
        Vector3 first = start + new Vector3((controlOffset1 + Jitter() * randomOffsetRange) * arcScale, 0);
        Vector3 second = end + new Vector3((controlOffset2 + Jitter() * randomOffsetRange) * arcScale, 0);
        Routine flight = StartRoutine(Fly(start, first, second, end));
        // With the default times Arrived completes after about 0.45 s and Gone about 0.3 s later.
        return (flight.Completion, StartRoutine(Linger(flight)).Completion);
    }

    /// <summary>Widens it for a stronger attack, and answers with the colour made as much brighter.</summary>
    private Color ApplyIntensity(Color color, float intensity)
    {
        (float width, float boost) = intensity switch
        {
            >= 3 => (Tier3WidthMultiplier, Tier3BrightnessBoost),
            > 1 => (Tier2WidthMultiplier, Tier2BrightnessBoost),
            _ => (1, 0),
        };
        // An intensity of 2 gives the width factor 1.5 and a head of 1.3 * 1.5 = 1.95; 1 or less
        // changes nothing.
        trail.WidthFactor = width;
        head.Object.LocalScale = new Vector2(HeadSize * width);
        // A channel that is already full stays at 1, so a boost also pales the colour: #FF4500
        // gains only green and blue.
        return new Color(MathF.Min(color.R + boost, 1), MathF.Min(color.G + boost, 1), MathF.Min(color.B + boost, 1));
    }

    private void ApplyColorPreset(Color color)
    {
        trail.Gradient = new Gradient(Color.Lerp(color, Color.White, 0.7f), color, color.WithAlpha(0));
        head.Color = Color.Lerp(color, Color.White, 0.4f);
        sparks.Color = color;
    }

    private IEnumerator Fly(Vector3 start, Vector3 first, Vector3 second, Vector3 end)
    {
        // A duration of zero skips the loop, so nothing is divided by it and the streak is at its
        // goal at once.
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            float u = Ease.SmoothStep(elapsed / duration);
            float v = 1 - u;
            // The four weights add up to 1; at u = 0.5 they are 1/8, 3/8, 3/8 and 1/8.
            Object.Position = v * v * v * start + 3 * u * v * v * first + 3 * u * u * v * second + u * u * u * end;
            yield return null;
        }
        // The last step of the loop falls short of the end, so the goal is set exactly.
        Object.Position = end;
    }

    private IEnumerator Linger(Routine flight)
    {
        yield return flight;
        sparks.Stop(clear: false);
        head.FadeTo(0, destroyDelay / 2);
        // The wait has to outlast what is still visible: the ribbon's 0.16 s and the longest
        // spark's 0.3 s. A shorter one would cut them off.
        yield return Wait.Seconds(destroyDelay);
        Object.Destroy();
    }
}
