/*
 * Crosses the kinds of step that game code can await with the ways in which such a step can be cut
 * short, and demands that the task ends in each pairing. Prepare sets a step up on a host object
 * and returns an Awaited, which knows how to begin the step, how to stop it and which component
 * owns it. Always_ends begins it, lets it run for two frames, applies the ending and then waits
 * for the task within a tight limit. A separate test covers the cleanup of nested routines.
 */
using System.Collections;
using Engine.Testing;

namespace Engine.Tests.Routines;

/// <summary>Battles await what they show: a task that never ends is a hung game.</summary>
public sealed class AwaitedStepTests
{
    /// <summary>
    /// Must be far longer than the few frames a test allows, or a step could end by itself and hide
    /// that its ending did nothing.
    /// </summary>
    private const float Seconds = 2;

    /// <summary>
    /// Seven steps times seven endings give 49 cases. A new step needs its own branch in Prepare,
    /// since unknown names fall through to the camera glide.
    /// </summary>
    public static TheoryData<string, string> Cases
    {
        get
        {
            var table = new TheoryData<string, string>();
            foreach (string step in (string[])["routine", "tween", "part of a sequence", "timeline", "animation", "particles",
                "camera glide"])
            {
                foreach (string ending in (string[])["stopped", "disabled", "inactive", "destroyed", "destroyed now", "scene change",
                    "gone before"])
                    table.Add(step, ending);
            }
            return table;
        }
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Always_ends(string step, string ending)
    {
        using var game = new TestGame();
        var host = new SceneObject("host");
        Awaited awaited = Prepare(step, host);
        game.Step();
        // The host dies after Prepare but before Begin, so the step is asked to start on something
        // already destroyed and must still return a task that ends.
        if (ending == "gone before")
            host.DestroyNow();
        Task waiting = awaited.Begin();
        game.Step(2);
        // A task that had ended by now would make the ending below meaningless. Only a host that
        // was gone before may have ended it already.
        Assert.True(ending == "gone before" || !waiting.IsCompleted);
        switch (ending)
        {
            case "stopped": awaited.Stop(); break;
            case "disabled": awaited.Owner.Enabled = false; break;
            case "inactive": host.Active = false; break;
            case "destroyed": host.Destroy(); break;
            case "destroyed now": awaited.Owner.DestroyNow(); break;
            // "Empty" is the scene that BuildEmpty in RoutineTests provides. The host belongs to
            // the scene that is left and goes with it.
            case "scene change": App.Current.Scenes.Load("Empty"); break;
        }
        // A tween does not sleep with its object: it plays to its end unseen.
        bool playsOn = step is "tween" or "part of a sequence" && ending is "disabled" or "inactive";
        // A tween that plays on gets its full two seconds, of which two frames have already
        // passed. The other cases get three frames, far too few for the step to finish by itself.
        game.Await(waiting, playsOn ? Seconds : 3 * Headless.FrameTime);
    }

    [Fact]
    public void A_stopped_routine_runs_the_finally_blocks_of_those_it_drives()
    {
        using var game = new TestGame();
        bool isCleaned = false;
        Component host = new SceneObject("host").Add<CanvasGroup>();
        // The outer routine waits on Inner, and both run at once up to their first wait. Inner is
        // thus inside its try block without a single Step, and stopping the outer routine has to
        // reach it.
        host.StartRoutine(Once(Inner()));
        host.StopRoutines();
        Assert.True(isCleaned);

        IEnumerator Inner()
        {
            try
            {
                yield return null;
            }
            finally
            {
                isCleaned = true;
            }
        }
    }

    /// <summary>
    /// Sets up what the step needs without beginning it. The variables routine and tween are filled
    /// when Begin runs and read by Stop, so Stop must not be called first.
    /// </summary>
    private static Awaited Prepare(string step, SceneObject host)
    {
        CanvasGroup group = host.Add<CanvasGroup>();
        Routine routine = null!;
        Tween tween = null!;
        switch (step)
        {
            case "routine":
                return new(group, () => (routine = group.StartRoutine(Once(Wait.Seconds(Seconds)))).Completion, () => routine.Stop());
            case "tween":
                return new(group, () => (tween = group.FadeTo(0, Seconds)).Completion, () => tween.Kill());
            case "part of a sequence":
                return new(group, BeginPart, () => tween.Kill());
            case "timeline":
                Timeline timeline = host.Add<Timeline>().Add("track", 0, Seconds, _ => { });
                return new(timeline, timeline.Play, timeline.Stop);
            case "animation":
                Animator animator = host.Add<Animator>().Add("long", Seconds, _ => { }).Add("rest", 1, _ => { });
                // There is no plain stop here: changing to another animation is what cuts "long"
                // short.
                return new(animator, () => animator.Ended("long"), () => animator.Play("rest"));
            case "particles":
                // A looping effect has no end of its own, so its task depends wholly on being
                // stopped.
                ParticleEffect effect = host.Add<ParticleEffect>(one => one.Preset = new ParticlePreset(Seconds) { Loops = true });
                return new(effect, effect.PlayAsync, () => effect.Stop(clear: false));
            default:
                // The glide needs a view to start from. Both views sit on objects of their own, so
                // they outlive the host that carries the camera and the director.
                host.Add<Camera>();
                new SceneObject("first view").Add<VirtualCamera>();
                VirtualCameraDirector director = host.Add<VirtualCameraDirector>(one => one.BlendTime = Seconds);
                return new(director, () => Glide(director), director.Cut);
        }

        Task BeginPart()
        {
            // The task is that of the part, while Stop kills the sequence around it: the end must
            // be passed down to the parts.
            Tween part = group.FadeTo(0, Seconds);
            tween = new Sequence().Append(part).BoundTo(group);
            return part.Completion;
        }
    }

    private static Task Glide(VirtualCameraDirector director)
    {
        // The higher priority makes the director leave the first view, which starts the glide that
        // Arrived then waits for.
        new SceneObject("second view").Add<VirtualCamera>(view => view.Priority = 11);
        return director.Arrived();
    }

    private static IEnumerator Once(object wait)
    {
        yield return wait;
    }

    private sealed record Awaited(Component Owner, Func<Task> Begin, Action Stop);
}
