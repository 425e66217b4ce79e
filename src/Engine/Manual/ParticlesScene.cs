/*
 * Defines three particle presets and shows them with lines, strips and trails. Effect makes an
 * object that carries a preset but doesn't start it; callers play it, emit from it or await it.
 * The fire field follows one looping effect through its life: started, stopped, burnt out, then
 * filled by hand. The presets are shared with the fight and showcase scenes, so a change here is
 * seen there too.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>The shapes that effects are made of; bursts, loops and particles emitted by hand; trails, lines and strips.</summary>
public sealed class ParticlesScene : StepScene
{
    private ParticleEffect fire = null!;

    /// <summary>A preset is a list of layers: here a flash, a ring, smoke and sparks that fall.</summary>
    internal static readonly ParticlePreset Blast = new(
        0.9f,
        new(Shape.Glow, 1, Size: 2, Life: 0.5f) { Growth = 2.5f },
        new(Shape.Ring, 1, Size: 1, Life: 0.5f) { Growth = 4 },
        new(Shape.Smoke, 5, Size: 1.2f, Life: 0.9f) { Speed = 3, Drag = 3, Growth = 1.6f, Alpha = 0.3f, Blend = Blend.Normal },
        new(Shape.Dot, 26, Size: 0.4f, Life: (0.5f, 0.9f)) { Speed = (4, 9), Drag = 3, Gravity = 5, Aspect = 0.35f, FacesMotion = true })
    {
        Color = "#FFF1C1",
        EndColor = "#FF6B2C",
    };

    /// <summary>
    /// No particle lives longer than 1, and the wait for the fire to go out is built on that.
    /// </summary>
    internal static readonly ParticlePreset Embers = new(
        1,
        new ParticleLayer(Shape.Glow, 40, Size: (0.5f, 1.1f), Life: (0.6f, 1))
        {
            Over = 1, Radius = (0, 0.4f), Motion = ParticleMotion.Straight, Heading = (80, 100), Speed = (1.5f, 3), Growth = 0.3f,
            FadeIn = 0.1f,
        })
    {
        Loops = true,
        Color = "#FFB347",
        EndColor = "#FF3A1C",
    };

    /// <summary>
    /// Speed is the circle's length over 8, the distance between two of the eight evenly spaced
    /// runes. In a life of 3 each moves on by three whole places, so the next round starts where
    /// the last one ended, and no fade is needed to hide the change. Radius, count and speed
    /// therefore belong together.
    /// </summary>
    internal static readonly ParticlePreset Runes = new(
        3,
        new ParticleLayer(Shape.Rune, 8, Size: 0.5f, Life: 3)
        {
            Motion = ParticleMotion.Orbit, Radius = 1.6f, IsEven = true, Speed = 1.6f * MathF.Tau / 8,
            Flatten = 0.35f, AlphaBehind = 0.3f, FadeOut = 0,
        })
    {
        Loops = true,
        Color = "#B57BFF",
    };

    protected override void Build()
    {
        Step("lay out the shapes", ShowShapes);
        Step("draw a line and a strip", () =>
        {
            new SceneObject("line").Add<Line>(line => line.Gradient = new Gradient("#7FD6FF", "#B49BFF")).Join(new(-5, -7.5f), new(5, -7));
            new SceneObject("strip").Add<Line>(strip =>
            {
                // 41 points a quarter apart run from x -5 to 5, along a sine around y -10.
                strip.Points = [.. Enumerable.Range(0, 41).Select(i => new Vector2(i / 4f - 5, -10 + MathF.Sin(i / 4f)))];
                strip.Sprite = Drawings.Lantern;
                strip.StartWidth = 1.5f;
                strip.EndWidth = 1.5f;
            });
        });
        Step("start two loops", () =>
        {
            fire = Effect(Embers, -4, 0);
            fire.Play();
            Effect(Runes, 3.8f, 1).Play();
        });
        // Gives the loops time to fill before the picture is taken.
        Pause(1);
        Step("send a comet across", () => Comet().MoveTo(new Vector3(5, -3, 0), 0.3f).WithEase(Ease.Linear));
        Step("set off a blast", () => ParticleEffect.PlayOnce(Blast, new Vector3(-0.5f, 1, 0)));
        Pause(0.25f);
        Picture("particles");
        // Without clearing, the embers already in the air live on, which is why the effect still
        // counts as playing right after.
        Step("let the fire burn down", () => fire.Stop(clear: false));
        Check("it still glows", () => fire.IsPlaying);
        // Just over the longest life of an ember, 1.
        Until("it is out", () => !fire.IsPlaying, 1.1f);
        Step("emit by hand", () => fire.Emit(12, size: 2, tint: "#FFFFFF80"));
        // The count is exact only because the fire was out before; leftover embers would be added
        // to the twelve.
        Check("twelve are there", () => fire.ParticleCount == 12);
        Step("await a blast", () => Effect(Blast, 0, 1).PlayAsync());
    }

    private static ParticleEffect Effect(ParticlePreset preset, float x, float y) =>
        new SceneObject("effect") { Position2 = new Vector2(x, y) }.Add<ParticleEffect>(effect => effect.Preset = preset);

    private static SceneObject Comet()
    {
        ParticleEffect sparks = Effect(Embers, -5, -5);
        // Particles stay where they were given out, so the moving comet draws a track of embers
        // behind it.
        sparks.LeavesBehind = true;
        sparks.Play();
        sparks.Object.Add<Trail>(trail =>
        {
            trail.Sprite = Shapes.Of(Shape.Ribbon);
            trail.StartWidth = 0.8f;
            // The last colour ends in alpha 00, so the tail thins out to nothing.
            trail.Gradient = new Gradient("#FFFFFF", "#FFD700", "#FF450000");
            trail.Material = new Material(Blend.Add);
        });
        return sparks.Object;
    }

    private static void ShowShapes()
    {
        foreach (Shape shape in Enum.GetValues<Shape>())
        {
            // The enum's number picks the cell, five to a row: 7 gives column 2 and row 1, at (0,
            // 9.9). The division is between whole numbers and has to come before the factor.
            var place = new Vector2((int)shape % 5 * 2.2f - 4.4f, 12 - (int)shape / 5 * 2.1f);
            new SceneObject(shape.ToString()) { Position2 = place, LocalScale = new Vector2(1.8f) }
                .Add<SpriteRenderer>(picture => picture.Sprite = Shapes.Of(shape));
        }
    }
}
