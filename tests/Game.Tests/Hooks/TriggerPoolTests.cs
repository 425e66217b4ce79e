/*
 * Pins down how the trigger pools order, await and combine their callbacks. The tests of
 * EventTriggerPool register callbacks that append a letter to one shared string, so the string
 * shows who ran and in which order. EventFuncPool is checked by arithmetic instead, with functions
 * whose sum and chain give different results.
 */
namespace Game.Tests.Hooks;

public sealed class TriggerPoolTests
{
    private readonly EventTriggerPool<int> pool = new();
    private string calls = "";

    [Fact]
    public void Ordered_callbacks_change_places_only_among_themselves()
    {
        using var game = new TestGame();
        int orderOfD = 1;
        pool.RegisterTrigger(Say("A"));
        pool.RegisterTrigger(Say("F"), () => throw new InvalidOperationException());
        pool.RegisterTrigger(Say("B"), () => 5);
        pool.RegisterTrigger(Say("C"));
        pool.RegisterTrigger(Say("D"), () => orderOfD);
        pool.RegisterTrigger(Say("E"), () => 5);
        // A and C have no order and keep places 1 and 4. The other four places are filled by
        // rising order: D (1), B and E (5, as registered), then F, whose order throws. With D at 6
        // the same places read B, E, D, F.
        game.Await(pool.InvokeTriggers(0));
        orderOfD = 6;
        game.Await(pool.InvokeTriggers(0));
        Assert.Equal("ADBCEF" + "ABECDF", calls);
    }

    [Fact]
    public void A_raise_awaits_each_callback_and_ignores_changes_made_meanwhile()
    {
        using var game = new TestGame();
        var slow = new TaskCompletionSource();
        pool.RegisterTrigger(_ => slow.Task);
        pool.RegisterTrigger(SayX);
        pool.RegisterTrigger(SayX);
        // The raise now hangs in the slow callback, so the changes below come while it is under
        // way. It still gives X, and the next raise gives Y. There is one X because registering
        // the same method twice counts once.
        Task raise = pool.InvokeTriggers(0);
        pool.UnregisterTrigger(SayX);
        pool.RegisterTrigger(Say("Y"));
        Assert.Equal("", calls);
        slow.SetResult();
        game.Await(raise);
        game.Await(pool.InvokeTriggers(0));
        Assert.Equal("XY", calls);
    }

    [Fact]
    public void A_failure_ends_the_raise_unless_it_is_a_safe_one()
    {
        using var game = new TestGame();
        game.ExpectsErrors = true;
        pool.RegisterTrigger(_ => throw new InvalidOperationException());
        pool.RegisterTrigger(SayX);
        Assert.True(pool.InvokeTriggers(0).IsFaulted);
        Assert.True(pool.InvokeTriggersSafely(0).IsCompletedSuccessfully);
        // The plain raise stops before SayX. The safe one goes on to it, which makes one X and one
        // error in total.
        Assert.Equal(("X", 1), (calls, game.Errors.Count()));
    }

    [Fact]
    public void Functions_are_summed_or_chained_as_often_as_they_were_registered()
    {
        var functions = new EventFuncPool();
        functions.RegisterTrigger(null);
        // The null is ignored, so the sum is 0 and the chain returns its input.
        Assert.Equal((0, 5), (functions.InvokeTriggersAndSumResults(5), functions.InvokeTriggersInParallel(5)));

        Func<float, float> twice = value => value * 2;
        functions.RegisterTrigger(twice);
        functions.RegisterTrigger(value => value + 1);
        functions.RegisterTrigger(twice);
        // For 5 the sum is 10 + 6 + 10 = 26. The other call feeds each result to the next
        // function, whatever its name says: 10, 11, 22.
        Assert.Equal((26, 22), (functions.InvokeTriggersAndSumResults(5), functions.InvokeTriggersInParallel(5)));
    }

    /// <summary>
    /// A method and not a Say call in each place, because delegates of one method on one object are
    /// equal and can be found again, while each Say call makes a new one.
    /// </summary>
    private Task SayX(int input) => Say("X")(input);

    private Func<int, Task> Say(string name) => _ => Task.FromResult(calls += name);
}
