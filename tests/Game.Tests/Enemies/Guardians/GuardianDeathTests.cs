/*
 * Checks how the battles against the guardians end, either through a backlash or through an item
 * used by the player. Both ways must win the battle, clear away what belongs to the guardian and
 * pay exactly one gem. The fights are set up with InventoryManager.Ensure, because the gem is
 * counted in the inventory, and the count is taken before the kill so that only the difference
 * matters.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class GuardianDeathTests
{
    [Theory]
    [InlineData(830001, false)]
    [InlineData(830002, true)]
    [InlineData(830003, true)]
    [InlineData(830004, false)]
    [InlineData(830005, false)]
    [InlineData(830006, true)]
    [InlineData(830007, false)]
    [InlineData(830008, true)]
    [InlineData(830009, false)]
    public void A_guardian_that_falls_behind_its_summoned_units_takes_them_along_and_leaves_one_gem(int oid, bool summons)
    {
        using var fight = new GuardianFight(oid, () => InventoryManager.Ensure());
        fight.Pass(2);
        Assert.Equal(summons, fight.Children.Count > 0);
        long gems = InventoryLocalService.CountOf(Currencies.SecretGemOid);
        NormalEnemyController unit = fight.Unit;

        // With accurate at 0 the player's own attacks do not decide the fight, so the guardian
        // falls by the backlash.
        fight.Player.accurate = 0;
        unit.UniqueScript.SufferBacklash(1);
        fight.Pass();

        // The unit was stored before its death because it has to compare equal to null once
        // destroyed; no summoned unit may be left in the scene either.
        Assert.True(BattleArena.IsWon && unit == null && App.Current.Scenes.Find<SubChildEnemy>() == null);
        Assert.Equal(gems + 1, InventoryLocalService.CountOf(Currencies.SecretGemOid));
    }

    [Theory]
    [InlineData(830001, 220001, 4)]
    [InlineData(830002, 220004, 2)]
    [InlineData(830002, 220005, 2)]
    public void A_guardian_whom_an_item_kills_falls_at_once_and_pays_once(int oid, int item, int uses)
    {
        using var fight = new GuardianFight(oid, () => InventoryManager.Ensure());
        long gems = InventoryLocalService.CountOf(Currencies.SecretGemOid);
        int kills = 0;
        GameManager.Instance.OnKillEnemyActions.RegisterTrigger(_ => Task.FromResult(++kills));
        for (int use = 1; use < uses; use++)
            Use();
        // The earlier uses only wear the item's effect in; at 1 health the last one is sure to
        // kill.
        fight.Stats.SetHealthPoint(1);
        float health = fight.Player.healthPoints;
        Use();
        // The battle must stop taking input as soon as the item has killed, before the death has
        // been played out. Otherwise the attack that follows would start another turn, with a
        // second kill or a blow at the player.
        Assert.False(BattleArena.Battle.IsWaitingForPlayer);
        // A finger that was already on its way to the button.
        BattleArena.Battle.AttackEnemy();
        fight.Settle();

        Assert.Equal((true, 1, gems + 1), (BattleArena.IsWon, kills, InventoryLocalService.CountOf(Currencies.SecretGemOid)));
        Assert.Equal((health, false), (fight.Player.healthPoints, fight.Run.DungeonInventoryConsumables.Exists(held => held.oId == item)));

        void Use()
        {
            // One item is obtained for each use, so none may be left at the end, not even after
            // the use that won the battle.
            fight.Game.Await(DungeonInventoryManager.Instance.ObtainItemByOid(item, 1));
            fight.Game.Await(DungeonInventoryManager.Instance.UseItem(fight.Run.DungeonInventoryConsumables.Find(held => held.oId == item)));
        }
    }
}
