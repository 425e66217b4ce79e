/*
 * Checks enemies 830004 and 830005, whose strength depends on two materials the player carries.
 * Carry puts those materials into the run and is handed to GuardianFight as a set-up callback, so
 * the counts are there when the fight begins. The boss and the inventory differ between cases, so
 * each test builds and disposes its own fight.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class SwampRivalsTests
{
    private const int Prince = 830004;
    private const int Monk = 830005;

    /// <summary>
    /// Without princess material the chance drops at 10 and again at 19 monk tokens. Five princess
    /// materials work against them: 23 monk tokens then still leave 0.33.
    /// </summary>
    [Theory]
    [InlineData(0, 9, 0.66f)]
    [InlineData(0, 10, 0.33f)]
    [InlineData(0, 18, 0.33f)]
    [InlineData(0, 19, 0)]
    [InlineData(5, 23, 0.33f)]
    public void The_monks_tokens_thin_the_princes_phantom_and_only_his_bombs_outlast_him(int prince, int monk, float hideChance)
    {
        using var fight = new GuardianFight(Prince, () => Carry(prince, monk));
        Assert.Equal((hideChance, hideChance > 0),
            (fight.Run.MarkHideProbability, fight.Unit.CurrentStatusDict.ContainsKey(EnemyStatusType.Hide)));

        fight.Win();
        Assert.Equal((0, 5), (fight.Run.MarkHideProbability, fight.MarksOf(Phantoms.BombMarkOid)));
    }

    [Fact]
    public void Two_blocked_steps_make_the_prince_dance_on_two_slots_and_each_that_lands_costs_five_attack()
    {
        using var fight = new GuardianFight(Prince, hand: string.Join(' ', Enumerable.Repeat("R10", 30)));
        fight.Player.attackPower = 8;
        fight.Player.accurate = 0;
        for (int turn = 0; turn < 2; turn++)
        {
            // Assert.Single returns the element it checks, so this both proves that one slot is
            // attacked and blocks it.
            fight.Put("R10", Assert.Single(fight.Attacked));
            fight.Pass();
        }

        // Attack falls from 8 to 3, and then to 1 rather than below zero.
        Assert.Equal("10 10 at 8 | 10 at 3 | 10 at 1", fight.Watch(3, () => $"{fight.Blows} at {fight.Player.attackPower}"));
    }

    [Theory]
    [InlineData(9, 1, 3.6f)]
    [InlineData(10, 1, 3.8f)]
    [InlineData(19, 1, 3.9f)]
    [InlineData(0, 8, 1)]
    public void Each_full_block_heals_the_monk_and_fades_a_gift_that_is_given_once_a_turn(int prince, int blocks, float multiplier)
    {
        using var fight = new GuardianFight(Monk, () => Carry(prince, 0));
        fight.Stats.SetHealthPoint(200);
        for (int turn = 0; turn < blocks; turn++)
            Play("R10", "Y10");
        // A full block heals 120 while the two tens and the player's own 1 deal 21, a net gain of
        // 99. One block ends at 299 and eight at 992.
        Assert.Equal(200 + blocks * (120 - 21), fight.Stats.healthPoint);

        fight.Player.attackPower = 8;
        // Attack 8 and two marks of 1 make 10, so a multiplier of 3.6 expects 36; the tolerance
        // leaves room for rounding.
        Assert.Equal(10 * multiplier, Play("R1", "B1"), tolerance: 1.01f);

        float Play(string first, string second)
        {
            fight.Put(first, fight.Attacked[0]);
            fight.Put(second, fight.Attacked[1]);
            return fight.Play();
        }
    }

    private static void Carry(int prince, int monk) => GamePlayInfo.Current.DungeonInventoryMaterials.AddRange(
    [
        new Item { oid = BossEnemy830004.PhantomPrincessMaterialOid, num = prince },
        new Item { oid = BossEnemy830004.MonkSongMaterialOid, num = monk },
    ]);
}
