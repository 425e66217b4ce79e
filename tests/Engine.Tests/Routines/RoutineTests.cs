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
        Assert.Equal(["first"], log);
        game.Step();
        Assert.Equal(["first", "inner"], log);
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

    public static TheoryData<string> Endings => ["stopped", "all stopped", "disabled", "inactive", "destroyed", "destroyed now", "scene change", "failure"];

    [Theory]
    [MemberData(nameof(Endings))]
    public void Awaiting_a_routine_always_ends(string ending)
    {
        using var game = new TestGame { ExpectsErrors = ending == "failure" };
        bool cleaned = false;
        bool fails = false;
        Component host = Host();
        Routine routine = host.StartRoutine(Endless());
        Task<bool> waiting = WaitFor(routine);
        game.Step(2);
        Assert.False(waiting.IsCompleted);
        switch (ending)
        {
            case "stopped": routine.Stop(); break;
            case "all stopped": host.StopRoutines(); break;
            case "disabled": host.Enabled = false; break;
            case "inactive": host.Object.Active = false; break;
            case "destroyed": host.Object.Destroy(); break;
            case "destroyed now": host.DestroyNow(); break;
            case "scene change": App.Current.Scenes.Load("Empty"); break;
            case "failure": fails = true; break;
        }
        game.Step(3);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.False(waiting.Result);
        Assert.True(cleaned);

        static async Task<bool> WaitFor(Routine routine) => await routine;

        IEnumerator Endless()
        {
            try
            {
                while (!fails)
                    yield return null;
                throw new InvalidOperationException("on purpose");
            }
            finally
            {
                cleaned = true;
            }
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
        game.Step(10);
        Assert.True(scaled.IsRunning);
        Assert.False(unscaled.IsRunning);
        Assert.True(real.IsCompleted);

        static IEnumerator Once(Wait wait)
        {
            yield return wait;
        }
    }

    [Scene("Empty")]
    private static void BuildEmpty(Scene scene)
    {
    }

    private static Component Host() => new SceneObject("host").Add<Idle>();

    private sealed class Idle : Component;
}
