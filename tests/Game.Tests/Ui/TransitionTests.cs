/*
 * Checks that UITransitionManager runs requests one after another, and what happens when they
 * nest, outlive their transition, fail or hang. Each test hands over work, mostly made by Note,
 * which writes a name into the shared list done; the order of names there shows the order in which
 * work ran. Time moves only when the game is stepped or awaits a task.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class TransitionTests
{
    private readonly List<string> done = [];

    private static UITransitionManager Transitions => UITransitionManager.Instance;

    [Fact]
    public void Requests_run_in_turn_with_input_blocked_even_while_the_game_is_paused()
    {
        using var game = new ScreenGame();
        Button button = Page.GlassButton("Button", (0, 0, 300, 108), "");
        Time.Scale = 0;
        Task first = Transitions.SwitchInSceneAsync(UITransitionType.Shader_DiagonalWipe, Note("first"));
        Task second = Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("second"));
        game.Step();
        Assert.NotSame(button.Object, App.Current.Interface.TapTarget(button.Object.ToScreen()));

        game.Await(first);
        // The second request was queued before the first had ended, yet its work must not have
        // begun when the first completes.
        Assert.Equal(["first"], done);
        game.Await(second);

        Assert.Equal(["first", "second"], done);
        Assert.Same(button.Object, App.Current.Interface.TapTarget(button.Object.ToScreen()));
    }

    [Fact]
    public void A_request_from_inside_another_runs_at_once()
    {
        using var game = new ScreenGame();
        game.Await(Transitions.SwitchInSceneAsync(UITransitionType.Fade, async () =>
        {
            await Time.After(50);
            // Were this request queued, it would wait for the outer one, which is itself waiting
            // for it, and neither would end. The delay before it means the nesting must still be
            // recognised after an await.
            await Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("inner"));
            done.Add("outer");
        }));

        Assert.Equal(["inner", "outer"], done);
    }

    [Fact]
    public void Work_that_outlives_its_transition_waits_for_a_later_one()
    {
        using var game = new ScreenGame();
        var signal = new TaskCompletionSource();
        Task straggler = Task.CompletedTask;
        // Task.FromResult wraps the running task in a finished one, so the transition sees its
        // work as done and ends while Straggle still waits for the signal.
        game.Await(Transitions.SwitchInSceneAsync(UITransitionType.Fade, () => Task.FromResult(straggler = Straggle())));

        // This request comes before the signal. If the straggler still passed for work inside its
        // finished transition, it would not wait its turn behind this one.
        Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("later"));
        signal.SetResult();
        game.Await(straggler);

        Assert.Equal(["later", "straggler"], done);

        async Task Straggle()
        {
            await signal.Task;
            await Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("straggler"));
        }
    }

    [Fact]
    public void Failed_work_fails_its_own_request_only()
    {
        using var game = new ScreenGame();
        Task noScene = Transitions.SwitchSceneAsync(UITransitionType.Fade, "Nowhere");
        // A transition type without an effect still loads the scene and runs its work, only
        // logging an error, and the failure queued ahead of it does not stop it.
        Task noEffect = Transitions.SwitchSceneAsync(UITransitionType.Particle, ScreenScene.EmptyScreen, Note("loaded"));
        game.Await(noEffect);

        Assert.True(noScene.IsFaulted);
        Assert.Equal(["loaded"], done);
        Assert.False(Transitions.IsTransitioning || Transitions.blockCanvas!.IsRunning);
        game.AssertLoggedError("business logic failed. Request=SwitchSceneAsync(Fade, Nowhere)");
        game.AssertLoggedError("unregistered transition type Particle");
    }

    [Fact]
    public void A_cover_that_hangs_is_given_up_after_ten_seconds()
    {
        using var game = new ScreenGame();
        FadeTransitionEffect fade = Transitions.Object.GetInChildren<FadeTransitionEffect>(includeInactive: true)!;
        fade.fadeDuration = 1000;
        Task transition = Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("work"));
        // The cover would take 1000 s. Nothing may run at 9.9 s, but by 10.2 s the limit has
        // passed and the work runs all the same.
        game.Pass(9.9f);
        Assert.Empty(done);

        game.Await(transition, seconds: 0.3f);

        Assert.Equal(["work"], done);
        Assert.False(fade.Object.Active);
        game.AssertLoggedError("Task 'PlayOut' timed out.");
    }

    /// <summary>
    /// The name is added when the returned delegate is invoked, not when the request is made, so
    /// the list records execution order.
    /// </summary>
    private Func<Task> Note(string what) => () =>
    {
        done.Add(what);
        return Task.CompletedTask;
    };
}
