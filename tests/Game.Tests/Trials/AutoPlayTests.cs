/*
 * Lets an AutoPlayer work the whole game through the finger, from the first scene on, and checks
 * the tally it keeps. Both tests first play until a battle waits for the player, which has to
 * happen within 30 seconds, and then until the player reports that it is over.
 */
namespace Game.Tests.Trials;

public sealed class AutoPlayTests
{
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1200, 2670)]
    [InlineData(1600, 900)]
    public void A_new_player_is_in_a_fight_within_half_a_minute_and_plays_three_by_hand(int width, int height)
    {
        using var game = new TestGame(width: width, height: height);
        var player = new AutoPlayer(game.Finger, fights: 3);
        game.App.Scenes.Load(GameSetup.FirstScene);

        game.PlayUntil(player, () => BattleController.InstanceOrNull is { IsWaitingForPlayer: true }, seconds: 30);
        game.PlayUntil(player, () => player.IsOver, seconds: 600);

        Assert.Equal(3, player.Tally.FightsWon);
    }

    [Fact]
    public void Death_leads_back_to_the_town_and_into_a_new_run()
    {
        using var game = new TestGame();
        var player = new AutoPlayer(game.Finger, fights: 2);
        game.App.Scenes.Load(GameSetup.FirstScene);
        game.PlayUntil(player, () => BattleController.InstanceOrNull is { IsWaitingForPlayer: true }, seconds: 30);
        // One health point against an enemy with 100,000 of them loses the first fight. Since the
        // player stops after two fights, the second must be won in a new run, whose single kill is
        // what the current run then shows.
        BattleArena.Player.healthPoints = 1;
        BattleArena.Enemy.BasicData.SetHealthPoint(100_000);
        BattleArena.Enemy.BasicData.attackPower = 1000;

        game.PlayUntil(player, () => player.IsOver, seconds: 600);

        Assert.Equal((1, 1, 1), (player.Tally.FightsLost, player.Tally.FightsWon, GamePlayInfo.Current.KilledEnemyNum));
    }
}
