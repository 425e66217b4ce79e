/*
 * Turns the entries of a content file into particle presets, looked up by name. The file gives
 * each effect its address, length, looping and two colours; LayersOf gives it its layers, chosen
 * by the same address, so a new effect needs both an entry and a case there. The small builders at
 * the end make recurring layers, which the cases adjust by means of "with". Get with a number of
 * seconds rebuilds the layers, because those of the loops depend on the length of a round.
 */
using static Engine.ParticleMotion;

namespace Game;

/// <summary>
/// The effects of enemies. Their length and their two colours are content; here stands what they are made of, in world units around
/// the middle of a minion.
/// </summary>
public static class EffectPresets
{
    /// <summary>From a minion's middle to its feet.</summary>
    private static readonly Vector2 Feet = new(0, -2);

    /// <summary>
    /// The file is read at the first use of a name, not at start-up. A repeated address, or one
    /// without a case in LayersOf, throws here, and Lazy keeps that exception, so one bad entry
    /// makes every later lookup fail too.
    /// </summary>
    private static readonly Lazy<Dictionary<string, ParticlePreset>> presets = new(() =>
        ContentFiles.Shared<Entry[]>("enemies/shared/effects.json").ToDictionary(entry => entry.Address, Make));

    public static IEnumerable<string> Names => presets.Value.Keys;

    /// <summary>
    /// An unknown name throws KeyNotFoundException.
    /// </summary>
    public static ParticlePreset Get(string name) => presets.Value[name];

    /// <summary>The named preset, with one round lasting so many seconds.</summary>
    public static ParticlePreset Get(string name, float seconds) => Get(name) with { Duration = seconds, Layers = LayersOf(name, seconds) };

    /// <summary>
    /// An entry needs at least two colours, since both are read by index: the first is the starting
    /// colour, the second the end colour.
    /// </summary>
    private static ParticlePreset Make(Entry entry) => new(entry.Seconds, LayersOf(entry.Address, entry.Seconds))
    {
        Loops = entry.Loop,
        Color = entry.Colors[0],
        EndColor = entry.Colors[1],
    };

    /// <summary>
    /// Only the names ending in "_loop" use round. Their lives, spreads and speeds follow it: in
    /// "guard_loop" a round of 3 s gives a spin of 20 degrees a second. The other cases have fixed
    /// times, so for them a different round changes the preset's Duration but not the layers.
    /// BodyEffects compares some of these names as strings, such as "morph", "roar" and
    /// "heat_loop", so a rename has to be made there as well.
    /// </summary>
    private static ParticleLayer[] LayersOf(string name, float round) => name switch
    {
        "guard_loop" =>
        [
            // A sixth of a turn in a round, so that one hexagon follows the other without a seam.
            new(Shape.Hexagon, 1, Size: 5.6f, Life: round) { Spin = 60 / round, Alpha = 0.75f, FadeOut = 0, Color = "#BFDDFF" },
            new(Shape.Glow, 2, Size: 6.5f, Life: round) { Over = round, Alpha = 0.16f, FadeIn = 0.5f },
            Circling(Shape.Dot, 6, size: 0.4f, radius: 2.6f, round),
        ],
        "rage_loop" =>
        [
            new(Shape.Drop, 30, Size: (1.2f, 2), Life: 0.5f)
            {
                // Each drop lives 0.5 s, so at 1.6 units a second it travels 0.8 units while it
                // shrinks to 0.4 of its size, a drop of 2 ending at 0.8.
                Over = round, Radius = (1.5f, 2.1f), Motion = Straight, Speed = 1.6f, Rotation = -90, Aspect = 0.5f,
                Growth = 0.4f, Flicker = 8, FadeIn = 0.25f, Blend = Blend.Normal,
            },
            new(Shape.Glow, 3, Size: 6, Life: 0.8f) { Over = round, Alpha = 0.2f, FadeIn = 0.5f },
            Rising(Shape.Dot, 16, size: 0.32f, speed: 2.2f, life: 0.7f, round),
        ],
        "charge_loop" =>
        [
            new(Shape.Glow, 2, Size: 1.6f, Life: round) { Over = round, Growth = 1.9f, FadeIn = 0.6f, FadeOut = 0.3f },
            new(Shape.Dot, 30, Size: 0.3f, Life: 0.8f)
            {
                Over = round, Radius = (2.4f, 3), Motion = Inward, Speed = 3, FadeIn = 0.3f, FadeOut = 0.2f, Tail = 5,
            },
        ],
        "sleep_loop" =>
        [
            new(Shape.Ring, 2, Size: 1, Life: round) { Over = round, Growth = 4.4f, Alpha = 0.4f, FadeIn = 0.15f, FadeOut = 0.8f },
            new(Shape.Smoke, 3, Size: 0.6f, Life: 2.4f)
            {
                Over = round, Offset = new(0.8f, 1.7f), Motion = Straight, Heading = (55, 75), Speed = 0.5f, Growth = 1.8f,
                Spin = 30, FadeIn = 0.2f,
            },
        ],
        "heat_loop" =>
        [
            new(Shape.Glow, 4, Size: 5, Life: 1.4f)
            {
                // This layer only glows and drifts, 0.8 × 1.4 = 1.12 units in a life. The wavering
                // of the picture itself comes from BodyEffects, for as long as an effect followed
                // under this name plays.
                Over = round, Motion = Straight, Speed = 0.8f, Alpha = 0.18f, FadeIn = 0.5f, Flicker = 2,
            },
            Rising(Shape.Dot, 20, size: 0.3f, speed: 1.2f, life: 1.4f, round),
        ],
        "mist_loop" =>
        [
            new(Shape.Smoke, 9, Size: (2, 3), Life: round)
            {
                // The middle of the clouds lies at 0.7 of the way to the feet, at y = -1.4.
                // Flatten squeezes the height of the area they start in: a radius of 2 reaches 2
                // units sideways but only 0.6 up or down.
                Over = round, Offset = Feet * 0.7f, Radius = (0.4f, 2), Flatten = 0.3f, Speed = 0.3f, Spin = (-12, 12), Rotation = (0, 360),
                Alpha = 0.55f, FadeIn = 0.4f, Blend = Blend.Normal,
            },
        ],
        "curse_loop" =>
        [
            Circling(Shape.Rune, 8, size: 0.6f, radius: 2.5f, round) with { Flatten = 0.3f, AlphaBehind = 0.3f },
            new(Shape.Ring, 1, Size: 5.4f, Life: round) { Aspect = 0.3f, Alpha = 0.3f, FadeOut = 0, Color = "#B57BFF" },
        ],
        "venom_loop" =>
        [
            new(Shape.Drop, 10, Size: 0.7f, Life: 0.9f)
            {
                // The drops have no starting speed of their own here; gravity pulls them down by
                // about ½ × 3 × 0.9² = 1.2 units before they end. The rings of the next layer lie
                // at the feet, like ripples below them.
                Over = round, Radius = (0.3f, 1.6f), Gravity = 3, Rotation = -90, Aspect = 0.7f, FadeIn = 0.2f, Blend = Blend.Normal,
            },
            new(Shape.Ring, 6, Size: 0.15f, Life: 0.7f)
            {
                Over = round, Offset = Feet, Radius = (0.4f, 1.8f), Flatten = 0.15f, Growth = 3, FadeOut = 0.15f,
            },
        ],
        "water_loop" =>
        [
            new(Shape.Ring, 2, Size: 2.6f, Life: round) { Over = round, Offset = Feet, Aspect = 0.22f, Growth = 2.2f, FadeIn = 0.15f },
            Rising(Shape.Ring, 8, size: 0.26f, speed: 0.8f, life: 1.1f, round),
        ],
        "puff" => [Smoke(9, size: 1.2f, life: 0.4f) with { Radius = 1.2f, IsEven = true, Speed = 4, Drag = 4 }],
        "morph" =>
        [
            Smoke(4, size: 2.2f, life: 0.6f) with { Radius = (0.2f, 0.8f), Alpha = 0.8f, FadeIn = 0.3f, Color = "#6B5B95" },
            Smoke(9, size: 1.5f, life: 0.7f) with { Radius = 1.6f, IsEven = true, Motion = Orbit, Speed = 6, FadeIn = 0.25f },
            new(Shape.Glint, 8, Size: 0.5f, Life: 0.6f) { Radius = (1, 2.3f), Motion = Orbit, Speed = 9, Tail = 5, FadeIn = 0.2f },
        ],
        "roar" =>
        [
            Flash(5, 0.3f),
            new(Shape.Ring, 2, Size: 1, Life: 0.6f) { Over = 0.3f, Growth = 7.5f },
            Sparks(12, speed: 7, life: 0.5f),
        ],
        "blast" =>
        [
            Smoke(6, size: 2, life: 1) with { Speed = 4, Drag = 3, Color = "#3A2A24" },
            new(Shape.Glow, 1, Size: 2, Life: 0.7f) { Growth = 4.5f },
            new(Shape.Smoke, 5, Size: 1.4f, Life: 0.55f) { Speed = 3, Drag = 4, Growth = 2.4f, Rotation = (0, 360) },
            new(Shape.Disc, 1, Size: 2.4f, Life: 0.08f) { Color = Color.White },
            new(Shape.Ring, 1, Size: 1, Life: 0.45f) { Growth = 7 },
            Sparks(26, speed: 10, life: 0.9f) with { Gravity = 6 },
        ],
        "shatter" =>
        [
            new(Shape.Crack, 1, Size: 3.8f, Life: 0.14f) { Color = Color.White, Rotation = (0, 360) },
            new(Shape.Shard, 16, Size: (0.35f, 0.7f), Life: 0.6f)
            {
                Radius = 0.5f, Speed = (4, 8), Drag = 2, Gravity = 9, Rotation = (0, 360), Spin = (-400, 400),
            },
        ],
        "claw" =>
        [
            new(Shape.Crescent, 3, Size: 4.4f, Life: 0.3f)
            {
                // Stride shifts each crescent from the one before, so the three lie at (-0.8,
                // 0.4), (0, 0) and (0.8, -0.4), centred on the body. Another count needs another
                // Offset to stay centred.
                Over = 0.3f, Offset = new(-0.8f, 0.4f), Stride = new(0.8f, -0.4f), Aspect = 0.3f, Rotation = 60, Growth = 1.15f,
            },
            Sparks(9, speed: 9, life: 0.2f) with { Over = 0.3f, Motion = Straight, Heading = (235, 250), Radius = (0, 1) },
        ],
        "sweep" =>
        [
            new(Shape.Crescent, 1, Size: 6.5f, Life: 0.45f)
            {
                // Headings are degrees counted from the right, with 90 up and -90 down. Heading 0
                // therefore carries the crescent from the left edge across the body, while Drag
                // slows it.
                Offset = new(-3.6f, 0), Motion = Straight, Heading = 0, Speed = 40, Drag = 5, Aspect = 0.5f, Rotation = -90, Tail = 4,
            },
            new(Shape.Beam, 1, Size: 10, Life: 0.4f) { Start = 0.05f, Aspect = 0.07f },
            Sparks(12, speed: 10, life: 0.3f) with
            {
                Over = 0.25f, Offset = new(-4, 0), Stride = new(0.6f, 0), Radius = (0, 1.2f), Motion = Straight, Heading = (-8, 8),
            },
        ],
        "slam" =>
        [
            new(Shape.Crack, 1, Size: 5, Life: 0.6f) { Offset = Feet, Aspect = 0.26f },
            new(Shape.Ring, 1, Size: 1, Life: 0.5f) { Offset = Feet, Aspect = 0.24f, Growth = 7 },
            Smoke(12, size: 0.9f, life: 0.55f) with { Offset = Feet, IsEven = true, Speed = 8, Drag = 3, Flatten = 0.24f },
        ],
        "heal" => [Column(width: 2.8f, life: 0.8f), Rising(Shape.Plus, 10, size: 0.5f, speed: 2.5f, life: 0.6f, over: 0.3f)],
        "bless" =>
        [
            new(Shape.Ring, 1, Size: 1.4f, Life: 0.8f) { Offset = new(0, 2.4f), Aspect = 0.3f, Growth = 1.6f, FadeIn = 0.2f },
            Flash(5, 0.8f) with { Alpha = 0.35f, FadeIn = 0.3f },
            Rising(Shape.Glint, 14, size: 0.45f, speed: 2, life: 0.6f, over: 0.3f),
        ],
        "soul" =>
            [new(Shape.Dot, 1, Size: 1.5f,
                Life: 0.8f) { Motion = Straight, Heading = 72, Speed = 6, Gravity = 5, Tail = 8, FadeIn = 0.15f }],
        "loot" =>
        [
            new(Shape.Glint, 8, Size: (0.5f, 0.8f), Life: 0.6f)
            {
                // The glints are thrown up in a fan of 40 degrees to each side of vertical. One
                // thrown straight up at 7 tops out after 7 / 14 = 0.5 s, 1.75 units up, and is
                // already falling when its life ends.
                Motion = Straight, Heading = (50, 130), Speed = (5, 7), Gravity = 14, Spin = 180,
            },
        ],
        "hex" =>
        [
            new(Shape.Sigil, 1, Size: 4.8f, Life: 0.6f)
            {
                // A growth below 1 shrinks the sigil, here from 4.8 to 1.92. The dots close in for
                // 0.5 s, and the flash starts at 0.5 s, just as they end; change these times
                // together.
                Growth = 0.4f, GrowthEase = Ease.InCubic, Spin = 90, FadeIn = 0.2f, FadeOut = 0.15f,
            },
            new(Shape.Dot, 6, Size: 0.35f, Life: 0.5f)
            {
                Radius = 2.4f, IsEven = true, Motion = Inward, Speed = 3.5f, Tail = 4, FadeOut = 0.1f,
            },
            Flash(3, 0.2f) with { Start = 0.5f },
        ],
        "splash" =>
        [
            new(Shape.Splat, 1, Size: 1, Life: 0.6f) { Growth = 2.2f, Rotation = (0, 360), Blend = Blend.Normal },
            new(Shape.Drop, 9, Size: 0.42f, Life: 0.5f)
            {
                Motion = Straight, Heading = (10, 170), Speed = (4, 7), Gravity = 14, Aspect = 0.6f, FacesMotion = true,
                Blend = Blend.Normal,
            },
        ],
        "summon" =>
        [
            new(Shape.Sigil, 1, Size: 1.5f, Life: 0.7f) { Offset = Feet, Aspect = 0.28f, Growth = 3 },
            Column(width: 2.4f, life: 0.5f) with { Start = 0.2f },
            Rising(Shape.Dot, 12, size: 0.3f, speed: 3, life: 0.5f, over: 0.25f),
        ],
        "seal" =>
        [
            new(Shape.Ring, 5, Size: 0.42f, Life: 0.5f)
            {
                // The stride equals the ring's size, so the five rings stack into a chain from y =
                // 3 up to 4.68, which then shoots down.
                Offset = new(0, 3), Stride = new(0, 0.42f), Aspect = 1.35f, Motion = Straight, Heading = -90, Speed = 24, Drag = 12,
            },
            new(Shape.Sigil, 1, Size: 1.8f, Life: 0.5f)
            {
                Offset = new(0, 2), Motion = Straight, Heading = -90, Speed = 24, Drag = 12, FadeOut = 0.3f,
            },
            Smoke(6, size: 0.5f, life: 0.3f) with { Start = 0.18f, Radius = 0.8f, Speed = 2 },
        ],
        "lamp" =>
        [
            new(Shape.Rays, 1, Size: 4, Life: 0.8f) { Growth = 2, Spin = 25, FadeIn = 0.1f },
            Flash(3.5f, 0.5f),
            Sparks(10, speed: 4, life: 0.6f),
        ],
        "moon" =>
        [
            Column(width: 2.6f, life: 0.9f) with { Size = 11, Aspect = 0.24f, Offset = new(0, 2.6f) },
            new(Shape.Glint, 14, Size: 0.3f, Life: 0.7f)
            {
                Over = 0.25f, Offset = new(0, 1.6f), Radius = (0, 1.1f), Flatten = 2.4f, Motion = Straight, Heading = -90,
                Speed = 0.7f, FadeIn = 0.3f,
            },
        ],
        _ => throw new ArgumentException($"The effect \"{name}\" has no look.", nameof(name)),
    };

    /// <summary>
    /// Size is the size at the start; the glow ends 1.4 times as large.
    /// </summary>
    private static ParticleLayer Flash(float size, float life) => new(Shape.Glow, 1, size, life) { Growth = 1.4f };

    /// <summary>
    /// Aspect is the width divided by the size of 6, so the beam comes out as wide as asked.
    /// Whoever replaces Size must replace Aspect too, as "moon" does: 11 × 0.24 gives about 2.6.
    /// </summary>
    private static ParticleLayer Column(float width, float life) =>
        new(Shape.Beam, 1, Size: 6, life) { Offset = new(0, 0.4f), Rotation = 90, Aspect = width / 6, Alpha = 0.55f, FadeIn = 0.25f };

    /// <summary>
    /// Speed and life are upper limits, and each spark gets between 0.6 of them and the whole:
    /// speed 10 gives 6 to 10.
    /// </summary>
    private static ParticleLayer Sparks(int count, float speed, float life) =>
        new(Shape.Drop, count, Size: (0.3f, 0.55f), (life * 0.6f, life))
        {
            Speed = (speed * 0.6f, speed), Drag = 2, Aspect = 0.3f, FacesMotion = true,
        };

    /// <summary>
    /// Sets no speed and no radius, so the cases add what they need to spread the clouds.
    /// </summary>
    private static ParticleLayer Smoke(int count, float size, float life) =>
        new(Shape.Smoke, count, size, life) { Growth = 1.5f, Rotation = (0, 360), Spin = (-60, 60), Alpha = 0.75f, Blend = Blend.Normal };

    /// <summary>
    /// Size is the upper limit, with 0.7 of it the lower. Over is how long new particles keep
    /// coming: the loops pass the whole round, the single effects a short burst such as 0.3 s.
    /// </summary>
    private static ParticleLayer Rising(Shape shape, int count, float size, float speed, float life, float over) =>
        new(shape, count, (size * 0.7f, size), life)
        {
            Over = over, Offset = Feet * 0.3f, Radius = (0.3f, 1.9f), Motion = Straight, Speed = speed, FadeIn = 0.2f,
        };

    /// <summary>Each one moves on to its neighbour's place in a round, so that the rounds join.</summary>
    private static ParticleLayer Circling(Shape shape, int count, float size, float radius, float round) =>
        new(shape, count, size, round)
        {
            Motion = Orbit, Radius = radius, IsEven = true, Speed = radius * MathF.Tau / count / round, FadeOut = 0,
        };

    /// <summary>
    /// One element of the content file. Address is both the key for Get and the name that LayersOf
    /// switches on.
    /// </summary>
    internal sealed record Entry(string Address, float Seconds, bool Loop, string[] Colors);
}
