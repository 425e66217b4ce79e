/*
 * Pins down when routines advance and how they end: by finishing, by an exception, or with the
 * game. A test starts a routine on an Idle component and moves time on with game.Step, at 60
 * frames to the second. Completion is a task that yields true for a routine that ran to its end
 * and false for one that failed.
 */
using System.Collections;

namespace Engine.Tests.Routines;

public sealed class RoutineTests
{
    [Fact]
    public void Steps_run_at_once_then_once_a_frame()
    {
        using var game = new TestGame();
        var log = new List<string>();
        Routine routine = Host().StartRoutine(Steps());
        // Code up to the first yield runs inside StartRoutine, before any frame.
        Assert.Equal(["first"], log);
        game.Step();
        Assert.Equal(["first", "inner"], log);
        // Frame 1 enters Inner, and frame 2 leaves it and begins the half second, which is 30
        // frames. At frame 30 the wait is still on, and frame 33 lies just beyond its end.
        game.Step(29);
        Assert.Equal(2, log.Count);
        game.Step(3);
        Assert.Equal("after half a second", log[^1]);
        Assert.True(routine.Completion is { IsCompleted: true, Result: true });

        IEnumerator Steps()
        {
            log.Add("first");
            yield return null;
            yield return Inner();
            yield return Wait.Seconds(0.5f);
            log.Add("after half a second");
        }

        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_failure_in_a_step_or_in_a_condition_is_logged_and_ends_the_routine(bool inCondition)
    {
        using var game = new TestGame { ExpectsErrors = true };
        Routine routine = Host().StartRoutine(Failing());
        game.Step(2);
        // The task does not fault: the exception goes to the log, and whoever awaits the routine
        // gets false instead of a throw.
        Assert.True(routine.Completion is { IsCompletedSuccessfully: true, Result: false });
        Assert.Contains("on purpose", Assert.Single(game.Errors));

        IEnumerator Failing()
        {
            // With a condition, the exception comes from the code that polls it, outside the
            // routine's own body. Without one, the null waits a frame and the next line throws
            // from within.
            yield return inCondition ? Wait.Until(() => throw new InvalidOperationException("on purpose")) : null;
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void Scaled_waits_halt_with_the_time_scale_and_real_ones_do_not()
    {
        using var game = new TestGame();
        Time.Scale = 0;
        Routine scaled = Host().StartRoutine(Once(Wait.Seconds(0.1f)));
        Routine unscaled = Host().StartRoutine(Once(Wait.UnscaledSeconds(0.1f)));
        Task real = Time.After(100);
        // Ten frames are about 0.17 seconds, enough for the two real waits of a tenth, while
        // scaled time stands still at 0.
        game.Step(10);
        Assert.True(scaled.IsRunning);
        Assert.False(unscaled.IsRunning);
        Assert.True(real.IsCompleted);

        static IEnumerator Once(Wait wait)
        {
            yield return wait;
        }
    }

    [Fact]
    public void Who_awaits_a_routine_does_not_play_on_when_the_game_ends()
    {
        bool wentOn = false;
        // WaitAsync runs up to its await before the game is disposed. The routine is endless, so
        // only the end of the game could release the await, and the code behind it must not run
        // then.
        using (new TestGame())
            WaitAsync().Forget();

        Assert.False(wentOn);

        async Task WaitAsync()
        {
            await Host().StartRoutine(Endless()).Completion;
            wentOn = true;
        }

        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    /// <summary>
    /// Gives the scene name "Empty" something to load; AwaitedStepTests uses it for its scene
    /// change.
    /// </summary>
    [Scene("Empty")]
    private static void BuildEmpty(Scene scene)
    {
    }

    /// <summary>
    /// Routines are started on a component, so the object needs one. A game must be running before
    /// this is called.
    /// </summary>
    private static Component Host() => new SceneObject("host").Add<Idle>();

    private sealed class Idle : Component;
}
