/*
 * Checks that a seed repeats its random input, and that a town promise notices goods paid out
 * twice.
 */
namespace Game.Tests.Trials;

public sealed class RestartTrialTests
{
    [Fact]
    public void A_seed_replays_its_random_input()
    {
        // Both plays may run at the same time, so they also show that games on different threads
        // do not disturb each other.
        RoughResult[] twice = [.. Enumerable.Repeat(5ul, 2).AsParallel().Select(seed => RoughTrial.Play(seed, seconds: 90))];
        Assert.Empty(twice[0].Errors);
        Assert.Equal(twice[0].Inputs, twice[1].Inputs);
    }

    [Fact]
    public void A_restart_that_pays_once_more_is_found()
    {
        using var game = new TestGame();
        SampleRun.Start();
        TownPromise promise = new TownPromise().AfterWrite();
        promise.Check();
        Assert.Empty(game.Errors);
        InventoryManager.Ensure().ObtainItem(Currencies.GoldOid, 1);
        game.ExpectsErrors = true;
        promise.Check();
        Assert.Contains("store", Assert.Single(game.Errors));
    }
}
