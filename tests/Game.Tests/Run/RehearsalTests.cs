/*
 * Checks the practice fight that runs while a game loads. A screen that claims to be watched
 * counts the frames it is given, and the test steps the game until the rehearsal has caught up. On
 * a screen nobody watches, catching up must be done at once.
 */
using SkiaSharp;

namespace Game.Tests.Run;

public sealed class RehearsalTests
{
    [Fact]
    public void A_watched_game_practises_a_whole_fight_once_and_is_not_touched_by_it()
    {
        using var game = new TestGame();
        var screen = new PractisingScreen();
        game.App.Screen = screen;
        Rehearsal.Begin();

        // The clock stands still, so that a slow machine is waited for.
        Task loading = Rehearsal.CatchUpAsync(() => Thread.Sleep(1));
        while (!loading.IsCompleted)
            game.Step(seconds: 0);
        game.Step();

        // The lower bound shows that a whole fight was practised, the upper one that it was not
        // repeated.
        Assert.InRange(screen.Practised, 40, 150);
        Assert.True(Rehearsal.CatchUpAsync(() => { }).IsCompletedSuccessfully);
        // The practice must leave no run behind.
        Assert.Null(GamePlayInfo.CurrentOrNull);
    }

    [Fact]
    public void A_game_that_nobody_watches_waits_for_nothing()
    {
        using var game = new TestGame();
        Rehearsal.Begin();
        Assert.True(Rehearsal.CatchUpAsync(() => { }).IsCompletedSuccessfully);
    }

    private sealed class PractisingScreen() : Screen(450, 1000)
    {
        public int Practised { get; private set; }

        /// <summary>
        /// This is what makes the rehearsal do its work; the second test keeps the game's own
        /// screen and finds nothing to wait for.
        /// </summary>
        public override bool IsWatched => true;

        public override void Practise(SKPicture frame) => Practised++;
    }
}
