/*
 * Moves a ghost and a few runners by tweens, a spline, a sequence, a routine, an animator and a
 * timeline. The race and the spline are started without being handed to their steps, so both are
 * still under way when the first picture is taken. The later steps return a task or completion, so
 * they follow one another on the same ghost. Each leaves it in a state the next one counts on, and
 * the final check compares it with the start.
 */
using System.Collections;
using Engine.Testing;

namespace Engine.Manual;

/// <summary>Every way to move a thing. Each of them can be awaited, and that wait always ends.</summary>
public sealed class MotionScene : StepScene
{
    private static readonly EaseFunction[] Eases = [Ease.Linear, Ease.InQuad, Ease.OutCubic, Ease.InOutSine, Ease.OutBack, Ease.OutBounce];

    protected override void Build()
    {
        SpriteRenderer ghost = PlainLooks.Thing("ghost", Drawings.Ghost, 0, -2, 0.6f);
        SceneObject body = ghost.Object;
        Step("race the eases", () =>
        {
            // Lane 0 runs at y 12 and lane 5 at 5; all start together, so the gaps between runners
            // show the eases alone.
            foreach ((int lane, EaseFunction ease) in Eases.Index())
                Runner(-5, 12 - lane * 1.4f).MoveTo(new Vector3(4, 12 - lane * 1.4f, 0), 1).WithEase(ease);
        });
        Step("follow a spline", () =>
        {
            var path = new Spline(new(-5, -11), new(-2, -6), new(1, -10), new(5, -7));
            SceneObject runner = Runner(-5, -11);
            Tween.Run(0.8f, way => runner.Position2 = path.At(way)).BoundTo(runner);
        });
        // Shorter than the race of 1 second and the spline of 0.8, so the picture finds both in
        // motion.
        Pause(0.55f);
        Picture("motion");
        Step("play a sequence", () => new Sequence()
            .Append(body.ScaleTo(0.9f, 0.2f).WithEase(Ease.OutBack)).Join(ghost.ColorTo(PlainLooks.Brass, 0.2f))
            .AppendInterval(0.1f)
            .Append(body.TurnTo(15, 0.1f).WithLoops(4, LoopMode.BackAndForth))
            .Completion);
        Step("punch, then shake", async () =>
        {
            // Read once, before both effects: offsets are added to this fixed place, so they can't
            // pile up from frame to frame.
            Vector2 rest = body.Position2;
            await Tween.Punch(Vector2.UnitX, 0.4f, offset => body.Position2 = rest + offset);
            await Tween.Shake(0.3f, 0.4f, offset => body.Position2 = rest + offset);
        });
        Step("blink in a routine", () => ghost.StartRoutine(Blink(ghost)).Completion);
        Step("let an animator hop once", () => Hop(body));
        Step("play a timeline along a curve", () =>
        {
            // Starts at 0.9, where the sequence left the scale, and ends at 0.6, the scale the
            // ghost was made with.
            Curve size = Curve.Smooth((0, 0.9f), (0.3f, 1.3f), (1, 0.6f));
            return body.Add<Timeline>()
                .Add("size", start: 0, seconds: 0.6f, progress => body.LocalScale = new Vector2(size.At(progress)))
                .Add("colour", start: 0.3f, seconds: 0.3f, progress => ghost.Color = Color.Lerp(PlainLooks.Brass, Color.White, progress))
                .Play();
        });
        // Blue tells the colours apart: brass has about 0.32 of it, white has 1.
        Check("it is as it began", () => body.LocalScale == new Vector2(0.6f) && ghost.Color.B > 0.99f);
    }

    private static SceneObject Runner(float x, float y)
    {
        SceneObject runner = PlainLooks.Thing("runner", Shapes.Of(Shape.Dot), x, y, 1.2f, order: 1).Object;
        runner.Add<Trail>(trail =>
        {
            trail.Seconds = 1;
            trail.StartWidth = 0.4f;
            trail.Color = PlainLooks.Brass;
        });
        return runner;
    }

    private static IEnumerator Blink(Visual thing)
    {
        for (int i = 0; i < 4; i++)
        {
            // Alpha goes 0, 1, 0, 1, so an even count is needed to leave the thing visible.
            thing.Color = thing.Color.WithAlpha(i % 2);
            yield return Wait.Seconds(0.1f);
        }
    }

    private static Task Hop(SceneObject body)
    {
        Vector2 rest = body.Position2;
        // The animator stays on the body and its looping rest clip writes the position, so the
        // timeline that follows changes scale and colour only.
        Animator animator = body.Add<Animator>()
            .Add("rest", 1, _ => body.Position2 = rest, loops: true)
            .Add("hop", 0.4f, progress => body.Position2 = rest + new Vector2(0, MathF.Sin(progress * MathF.PI)))
            .Link("rest", "hop", when: "jump")
            .Link("hop", "rest");
        animator.Trigger("jump");
        // Lets the animator act on the trigger with no time passed, so that the hop has begun
        // before its end is awaited.
        animator.Advance(0);
        return animator.Ended("hop");
    }
}
