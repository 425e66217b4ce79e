/*
 * Plays out fights against enemy 830002 and checks how its finger children wake, strike together,
 * replace one another and die to items or trades. The test class holds one fight, which xUnit
 * creates anew for each test case and which Dispose ends, so turn counts start from the beginning.
 * Awake searches the whole scene tree under the enemy, while fight.Children holds the two in
 * front; the difference between the two counts is the row behind.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class SixFingersTests : IDisposable
{
    private readonly GuardianFight fight = new(830002);

    public SixFingersTests() => fight.Player.accurate = 0;

    private List<SubChildEnemy> Awake => [.. fight.Unit.Object.GetAllInChildren<SubChildEnemy>().Where(finger => !finger.isDying)];

    public void Dispose() => fight.Dispose();

    [Fact]
    public void Two_fingers_wake_in_front_and_then_one_a_turn_behind()
    {
        Assert.Equal("2+0 | 2+1 | 2+2 | 2+3 | 2+4 | 2+4",
            fight.Watch(6, () => $"{fight.Children.Count}+{Awake.Count - fight.Children.Count}"));
        Assert.All(Awake, finger => Assert.Equal(200, finger.maxHealthPoints));
        Assert.Equal(6, Awake.Select(finger => finger.Object.Position).Distinct().Count());
    }

    [Fact]
    public void All_six_together_stab_twice_as_hard_soil_steal_and_heal()
    {
        fight.Pass(5);
        // The fraction shows the order of rounding: 7.9 is cut to 7 and then doubled to 14,
        // whereas doubling first would give 15.8.
        fight.Stats.attackPower = 7.9f;
        fight.Pass();
        Assert.Equal(("14 14", 14, 0), (fight.Blows, fight.Unit.CurrentDamage, fight.SlotOf("岩石污垢")));
        Assert.Equal([0, 2], fight.Attacked);

        fight.Stats.SetHealthPoint(100);
        fight.Run.CrystalCount = 25;
        float health = fight.Player.healthPoints;
        fight.Put("R10", 0);
        fight.Pass();
        const int Dirt = 4;
        // The R10 on slot 0 lets 14 - 10 = 4 through and slot 2 takes the full 14, on top of the
        // dirt. Crystals fall by 10 and the boss gains 120.
        Assert.Equal((Dirt + 4 + 14, 15, 220), (health - fight.Player.healthPoints, fight.Run.CrystalCount, fight.Stats.healthPoint));
    }

    [Fact]
    public void The_oldest_finger_behind_takes_the_place_of_a_dead_one()
    {
        fight.Pass(2);
        SubChildEnemy oldestBehind = Awake[2];
        // The place is read before the hit, because 200 damage equals a finger's full health and
        // removes Children[0]. The survivor then moves to index 0 and the replacement appears at
        // index 1.
        Vector3 place = fight.Children[0].Object.Position;
        fight.Hit(200);

        Assert.Equal((2, place), (fight.Children.Count, fight.Children[1].Object.Position));
        Assert.Same(oldestBehind, fight.Children[1]);
    }

    [Theory]
    [InlineData(BossEnemy830003.ColdLavaItemName, ColorType.Yellow)]
    [InlineData(BossEnemy830003.HotIceItemName, ColorType.Blue)]
    public void Its_feared_item_takes_fingers_awake_or_asleep_and_the_second_costs_a_tenth_once(string item, ColorType color)
    {
        List<float> health = [];
        for (int use = 0; use < 3; use++)
        {
            fight.Game.Await(fight.Unit.SpecialAction(item));
            health.Add(fight.Stats.healthPoint);
        }
        fight.Pass(5);

        Assert.Equal([1200, 1080, 1080], health);
        // Four awake in total and four of another colour together prove that no finger of the
        // feared colour is left, including those that were asleep when the item was used.
        Assert.Equal(4, Awake.Count(finger => finger.color != color));
        Assert.Equal(4, Awake.Count);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 6)]
    public void The_trade_of_the_third_turn_takes_a_finger_for_the_right_colour(bool rightly, int left)
    {
        string[] trades = [BossEnemy830002.IceLavaMarkName, BossEnemy830002.HotIceMarkName];
        Assert.Equal("0 | 0 | 1", fight.Watch(3, () => trades.Count(trade => fight.SlotOf(trade) >= 0)));
        fight.Answer(trades.Single(trade => fight.SlotOf(trade) >= 0), rightly);
        fight.Pass(2);

        Assert.Equal(left, Awake.Count);
    }
}
