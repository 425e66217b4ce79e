/*
 * Lets an AutoPlayer play a midway town until a GameManager exists, so a run has begun, then
 * checks that it raised a spirit and collected an achievement's reward.
 */
namespace Game.Tests.Meta;

public sealed class WallAndNestPlayTests
{
    [Fact]
    public void The_simulated_player_claims_and_raises_a_spirit_before_it_jumps()
    {
        using var game = new TestGame();
        game.Await(SampleTown.EnterAsync(TownProgress.Midway));
        List<int> raised = [];
        SpiritCollecService.OnLevelChanged += spirit => raised.Add(spirit.level);
        game.PlayUntil(new AutoPlayer(game.Finger), () => GameManager.InstanceOrNull != null, seconds: 300);

        Assert.NotEmpty(raised);
        Assert.True(AchievementService.Find(AchievementIds.FIRST_DUNGEON)!.isRewardReceived);
    }
}
