/*
 * Checks the enemies that deal in venom, which lies in the run's deck as item marks. Tests put
 * venoms there through EnemyDrops or let the enemy do it, and compare the deck by kind before or
 * after turns are played. The deck is reached through the MarkDeckService singleton, so Count
 * needs a running fight.
 */
namespace Game.Tests.Enemies;

public sealed class VenomTests
{
    /// <summary>
    /// Counts over all marks of the run, not only the hand. A mark without an itemMarkSO compares
    /// as null and is left out.
    /// </summary>
    internal static int Count(int venomOid) =>
        MarkDeckService.Instance.DeckManager!.RunMarks.Count(mark => mark.itemMarkSO?.oId == venomOid);

    private static string Venoms => $"{Count(Venom.HarmlessOid)} {Count(Venom.DilutedOid)} {Count(Venom.DeadlyOid)}";

    [Theory]
    [InlineData(810052, "0 1 0 | 0 2 0 | 0 3 0")]
    [InlineData(810054, "1 0 0 | 0 1 0 | 1 1 0")]
    public void Each_turn_leaves_so_many_harmless_diluted_and_deadly_venoms(int oid, string turns)
    {
        using var fight = new EnemyFight(oid);
        foreach (string venoms in turns.Split(" | "))
        {
            Assert.Equal(venoms, Venoms);
            fight.EndTurn();
        }
    }

    [Theory]
    [InlineData(Venom.HarmlessOid, 10, 6, 7)]
    [InlineData(Venom.DilutedOid, 20, 25, 27.5f)]
    [InlineData(Venom.DeadlyOid, 30, 10, 11)]
    public void The_poisoner_sets_off_a_venom_and_grows(int venomOid, float damage, float attack, float grown)
    {
        using var fight = new EnemyFight(820024, stats =>
        {
            stats.attackPower = attack;
            // So many that the hand cannot hold them all.
            EnemyDrops.AddMarks(venomOid, 20);
        });
        fight.Game.Step(400);
        // One of the 20 venoms is used up. Attack grows by a tenth, 25 to 27.5, but 6 gains a
        // whole 1 instead of 0.6.
        Assert.Equal((EnemyFight.PlayerHealth - damage, grown, 19), (fight.Player.healthPoints, fight.Stats.attackPower, Count(venomOid)));
    }

    [Theory]
    [InlineData(100, 90, false)]
    [InlineData(10, 0, true)]
    public void Without_venom_it_burns_itself_and_strikes_no_more_if_that_kills_it(float health, float left, bool dies)
    {
        using var fight = new EnemyFight(820024, stats => stats.healthPoint = health);
        fight.Game.Step(400);
        Assert.Equal(left, fight.Stats.healthPoint);
        // EndTurn runs before IsWon is read; a summoned blow of 20 is expected only from a
        // survivor.
        Assert.Equal((dies ? 0 : 20, dies), (fight.EndTurn(), BattleArena.IsWon));
    }

    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(3, 2, "7 7 7 13 13")]
    [InlineData(0, 1, "13")]
    public void The_army_is_raised_once_from_the_venom_in_the_bottle(int diluted, int deadly, string army)
    {
        using var fight = new EnemyFight(820022, _ =>
        {
            EnemyDrops.AddMarks(Venom.DilutedOid, diluted);
            EnemyDrops.AddMarks(Venom.DeadlyOid, deadly);
        });
        // This venom comes after the start and must not count: the row with 0 and 0 still expects
        // no army.
        EnemyDrops.AddMarks(Venom.DilutedOid);
        fight.BlowsOfTurns(3);
        Assert.Equal(army, string.Join(" ", fight.Unit.ChildEnemys.Select(child => child.healthPoints)));
    }

    [Theory]
    [InlineData(0, "0 0 0")]
    [InlineData(1, "0 1 0")]
    [InlineData(2, "0 0 1")]
    [InlineData(4, "0 0 2")]
    public void The_more_spiders_stand_the_worse_is_the_venom_of_the_surge(int spiders, string venoms)
    {
        using var fight = new EnemyFight(820019);
        // ToList takes a copy first, because removing venoms changes the deck that is being read.
        foreach (MarkEntity venom in MarkDeckService.Instance.DeckManager!.RunMarks.Where(mark => mark.itemMarkSO is not null).ToList())
            fight.Game.Await(Venom.Remove(venom));
        // The spider it starts with dies, so that exactly the added ones stand.
        fight.Unit.ChildEnemys[0].OnDeath();
        for (int added = 0; added < spiders; added++)
            fight.AddChild(1);
        EnemyUniqueScriptBase mother = fight.Unit.UniqueScript;
        fight.Game.Await(mother.skillPool.Single(skill => skill.SkillName == "蜘蛛冲击").OnPrepare(mother));
        Assert.Equal(venoms, Venoms);
    }

    [Fact]
    public void Each_dirt_spider_leaves_a_weak_venom_even_when_one_blow_kills_all()
    {
        using var fight = new EnemyFight(810057);
        fight.Kill();
        // Three spiders leave one venom each; the sum is checked because either weak kind will do.
        Assert.Equal(3, Count(Venom.HarmlessOid) + Count(Venom.DilutedOid));
    }
}
