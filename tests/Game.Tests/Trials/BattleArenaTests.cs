/*
 * Checks the arena that other trials build on: a planned fight keeps its setup over a restart, and
 * WinAsync wins even a fight with bad odds.
 */
namespace Game.Tests.Trials;

public sealed class BattleArenaTests
{
    private const int Blessing = 530000;
    private const int OverloadRecipe = 910001;

    [Fact]
    public void A_planned_fight_starts_with_its_blessings_and_recipes_and_has_them_after_a_restart()
    {
        using var fight = new BlessingFight(Blessing, change: plan => plan with { Recipes = [OverloadRecipe] });
        Assert.Equal(10 + 1 + 5 + 25, fight.Play("R1 - B5"));

        fight.Restart();

        Assert.NotNull(fight.Blessing);
        Assert.True(AlchemyWorkshopManager.IsCompleted($"{OverloadRecipe}"));
        // One blessing, not two: a restart must not add the planned ones to those already there.
        Assert.Equal((50, 1), (fight["health"], fight["blessings"]));
    }

    [Fact]
    public void A_fight_that_is_to_be_won_is_won_though_the_player_is_blind_and_the_enemy_strikes_back()
    {
        using var fight = new EnemyFight(810006, stats =>
        {
            // A single blow could kill twice over, and 2.5e9 health is more than an int can hold
            // (2,147,483,647).
            stats.attackPower = 2 * EnemyFight.PlayerHealth;
            stats.healthPoint = stats.maxHealthPoint = 2.5e9f;
        });

        fight.Game.Await(BattleArena.WinAsync(), seconds: 90);

        Assert.True(BattleArena.IsAtRoomEnd);
        Assert.InRange(fight.Player.healthPoints, 1, EnemyFight.PlayerHealth / 2);
        // Winning must leave none of its callbacks on the player.
        Assert.Empty(fight.Player.HealthChangeCallbacks);
    }
}
