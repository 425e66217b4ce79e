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

        fight.Player.accurate = 0;
        unit.UniqueScript.SufferBacklash(1);
        fight.Pass();

        Assert.True(BattleArena.IsWon && unit == null && App.Current.Scenes.Find<SubChildEnemy>() == null);
        Assert.Equal(gems + 1, InventoryLocalService.CountOf(Currencies.SecretGemOid));
    }
}
