/*
 * Fights enemies that keep child units and checks their number and health each turn, what their
 * death costs the summoner, and where new ones are placed. A test starts an EnemyFight by enemy
 * oid, acts through Hit, AddChild or EndTurn, and then reads the fight's stats and ChildEnemys.
 * The last two tests use such a fight only as a host for the async helpers of enemy scripts.
 */
namespace Game.Tests.Enemies;

public sealed class SummonerTests
{
    [Theory]
    [InlineData(810007, "50 | 50 | 50")]
    [InlineData(810043, " | 100 | 100")]
    [InlineData(810049, "100 100 | 100 100")]
    [InlineData(810057, "100 100 100 | 100 100 100")]
    [InlineData(820004, "10 | 10 10 | 10 10 10")]
    [InlineData(820011, "10 | 10 10 | 10 10 10")]
    [InlineData(820019, "9 | 9 9 | 9 9 9")]
    public void Left_alone_it_has_these_units_turn_by_turn(int oid, string turns)
    {
        using var fight = new EnemyFight(oid);
        // Each part is read before its turn ends, so the first is the state at the start. " | 100
        // | 100" splits into "", "100", "100": no unit at first, then one in each of the next two
        // turns.
        foreach (string units in turns.Split(" | "))
        {
            Assert.Equal(units, string.Join(" ", fight.Unit.ChildEnemys.Select(child => child.healthPoints)));
            fight.EndTurn();
        }
    }

    [Theory]
    [InlineData(810007, 100, 1, 10)]
    [InlineData(810049, 100, 0, 10)]
    [InlineData(820004, 90, 1, 0)]
    [InlineData(820011, 100, 1, 11)]
    [InlineData(820019, 80, 1, 10)]
    public void The_death_of_all_its_units_costs_it_this(int oid, float healthLeft, int unitsNextTurn, float blow)
    {
        using var fight = new EnemyFight(oid);
        fight.Hit(fight.Unit.ChildEnemys.Sum(child => child.healthPoints));
        // The tuple is evaluated from left to right, so health and units are read after EndTurn
        // has played the turn.
        Assert.Equal((blow, healthLeft, unitsNextTurn), (fight.EndTurn(), fight.Stats.healthPoint, fight.Unit.ChildEnemys.Count));
    }

    [Theory]
    [InlineData(820004)]
    [InlineData(820019)]
    public void A_backlash_can_kill_the_summoner(int oid)
    {
        using var fight = new EnemyFight(oid, stats => stats.healthPoint = 5);
        // Both start with a single unit, so killing the first one kills all.
        fight.Hit(fight.Unit.ChildEnemys[0].healthPoints);
        fight.EndTurn();
        Assert.True(BattleArena.IsWon);
    }

    [Fact]
    public void A_template_that_is_no_unit_is_logged_and_counts_for_nothing()
    {
        using var fight = new EnemyFight(820011);
        fight.Game.ExpectsErrors = true;
        var egg = (ElitEnemy820011)fight.Unit.UniqueScript;
        egg.submitChild = SummonTemplates.Of("head_red");
        fight.EndTurn();
        Assert.Equal((1, 1, "11"), (egg.ChargeNumber, egg.target!.Children.Count, fight.Blows));
        Assert.Single(fight.Game.Errors);
    }

    [Fact]
    public void Places_are_the_free_slots_then_the_grid_row_by_row_then_the_air_above_it()
    {
        using var fight = new EnemyFight(810006);
        var root = new SceneObject("Root");
        var places = new SummonPlaces(root, [null, root.At("Slot", 0, -5)], 0.6f);
        List<Vector2> found = [];
        for (int summoned = 0; summoned < 42; summoned++)
        {
            Vector3 place = places.GetNextSummonPosition(fight.Unit.ChildEnemys);
            // The unit must stand on its place before the next question, or that place would still
            // look free.
            fight.AddChild(1).Object.Position = place;
            found.Add(new Vector2(place.X, MathF.Round(place.Y, 2)));
        }
        // From index 1 on, a row holds five places and the next lies 1.3 higher: indexes 1, 6 and
        // 11 start rows at 0.25, 1.55 and 2.85.
        Assert.Equal([new(0, -5), new(-3, 0.25f), new(-1.5f, 0.25f), new(-3, 1.55f), new(-3, 2.85f), new Vector2(-1.5f, 21.05f)],
            new[] { 0, 1, 2, 6, 11, 41 }.Select(index => found[index]));
        fight.Unit.ChildEnemys[2].OnDeath();
        Assert.Equal(-1.5f, places.GetNextSummonPosition(fight.Unit.ChildEnemys).X);
    }

    [Fact]
    public void A_detached_step_ends_silently_with_its_unit()
    {
        using var fight = new EnemyFight(810006);
        EnemyUniqueScriptBase script = fight.Unit.UniqueScript;
        bool wentOn = false;
        script.StartDetached(async () =>
        {
            await script.Announce("蓄力");
            wentOn = true;
        });
        fight.Unit.Object.Destroy();
        fight.Game.Step(200);
        Assert.False(wentOn);
    }

    [Fact]
    public void All_answers_to_an_items_action_are_awaited_in_order()
    {
        using var fight = new EnemyFight(810006);
        List<int> done = [];
        foreach (int milliseconds in new[] { 500, 100 })
        {
            // The slower handler comes first: run side by side, they would end as 100, 500.
            fight.Unit.UniqueScript.SpecialAction += async (_, _) =>
            {
                await Time.After(milliseconds);
                done.Add(milliseconds);
            };
        }
        fight.Game.Await(fight.Unit.SpecialAction("Any"));
        Assert.Equal([500, 100], done);
    }
}
