/*
 * Gives an AutoPlayer a fixed outfit through its habits, lets it play from a town with everything
 * reached, and compares the run it starts with that outfit. The wait for GameManager matters,
 * because the choices are read from the current run.
 */
namespace Game.Tests.Trials;

public sealed class OutfitTests
{
    [Fact]
    public void The_player_sets_out_with_the_bottle_spirit_gods_and_burning_scents_that_it_has_decided_on()
    {
        using var game = new TestGame();
        game.Await(SampleTown.EnterAsync(TownProgress.Everything));
        var outfit = new Outfit(Bottle: 310003, Spirit: 610000, Gods: [BuffType.FIRE, BuffType.CHAOS], Heat: 30);
        var player = new AutoPlayer(game.Finger) { Habits = new Habits { Outfit = outfit } };

        game.PlayUntil(player, () => GameManager.InstanceOrNull != null, seconds: 120);

        GamePlayInfo run = GamePlayInfo.Current;
        Assert.Equal((outfit.Bottle, outfit.Spirit), (run.MarkContainerSo!.oId, Assert.Single(run.Spirits).oId));
        Assert.Equal(outfit.Gods, run.GameSaveData.SelectedBuffTypes);
        Assert.Equal(outfit.Heat, MagicScentManager.Instance.GetCurrentRunTotalHeat());
    }
}
