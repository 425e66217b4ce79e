/*
 * Plays fights against enemy 830003, who calls a worm when wounded and charges on three slots with
 * a blow that grows with the worms. Wound deals one point at a time to call worms, and the tests
 * then pass turns or use the lava and ice gifts to see what becomes of the worms, the charge and
 * the player. Accuracy is set to 0 in the constructor, before a test deals its own hits.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class WormKingTests : IDisposable
{
    private readonly GuardianFight fight = new(830003);

    public WormKingTests() => fight.Player.accurate = 0;

    public void Dispose() => fight.Dispose();

    [Fact]
    public void The_charge_follows_the_worms_up_to_six_and_swallows_them_without_feeding_the_player()
    {
        Assert.Equal("10 10 10", fight.Blows);
        Wound(times: 8);
        // Eight wounds leave only six worms, and each adds 10 to the base of 10, which makes 70
        // per slot.
        Assert.Equal((6, "70 70 70", 70), (fight.Children.Count, fight.Blows, fight.Unit.CurrentDamage));

        fight.Pass();
        // Three unblocked blows of 70 cost 210. The multiplier stays at 1, because swallowed worms
        // do not count as killed by the player.
        Assert.Equal((0, 1f, 1000f - 210), (fight.Children.Count, fight.Player.tempAttackMultiplier, fight.Player.healthPoints));
        Assert.Equal("10 | 10 | 10 10 10", fight.Watch(3, () => fight.Blows));
    }

    [Fact]
    public void Each_dead_worm_adds_a_fifth_to_every_later_blow()
    {
        Wound(times: 3);
        fight.Hit(fight.Children.Sum(worm => worm.healthPoints));

        fight.Pass();
        // Three dead worms give 1 + 3 * 0.2 = 1.6, and the second reading shows that the bonus
        // outlasts a turn.
        Assert.Equal("1.6 | 1.6", fight.Watch(2, () => $"{fight.Player.tempAttackMultiplier:0.0}"));
    }

    [Fact]
    public void A_blow_that_fells_him_through_a_worm_calls_no_other()
    {
        Wound(times: 1);
        // The king is kept in a local so that his children can still be counted after the blow
        // that wins the battle.
        NormalEnemyController king = fight.Unit;
        fight.Hit(1e6f);
        Assert.Equal((true, 0), (BattleArena.IsWon, king.ChildEnemys.Count));
    }

    [Fact]
    public void A_broken_armour_ends_the_charge_for_good()
    {
        Wound(times: 1);
        fight.BreakArmor();
        Assert.Equal("", fight.Blows);

        fight.Pass();
        Wound(times: 1);
        Assert.Equal(("10", 1000), (fight.Blows, fight.Player.healthPoints));
    }

    [Fact]
    public void It_gives_four_lavas_and_two_ices_every_other_turn() => Assert.Equal(
        "-L-L-L-L-I-I--",
        fight.Watch(14, () => fight.SlotOf("冰冷的熔岩") >= 0 ? "L" : fight.SlotOf("滚烫的冰雪") >= 0 ? "I" : "-").Replace(" | ", ""));

    [Fact]
    public void A_gift_stays_where_it_hangs_when_the_charge_grows()
    {
        fight.Pass(turns: 3);
        int slot = fight.SlotOf("冰冷的熔岩");
        Wound(times: 1);
        Assert.Equal(("20 20 20", slot), (fight.Blows, fight.SlotOf("冰冷的熔岩")));
        // Without this check, a gift missing both before and after would compare -1 with -1 and
        // pass.
        Assert.InRange(slot, 0, 2);
    }

    [Fact]
    public void Each_use_heals_and_from_the_fourth_lava_on_no_worm_survives_a_wound()
    {
        fight.Pass();
        Wound(times: 2);
        fight.Player.healthPoints = 100;
        for (int use = 0; use < 3; use++)
            fight.Call(BossEnemy830003.ColdLavaItemName);
        Assert.Equal((2, 1000), (fight.Children.Count, fight.Player.healthPoints));

        // This is the fourth lava, after the three direct calls that left both worms alive. It
        // kills those two and the next wound's worm dies too, which makes 1 + 3 * 0.2 = 1.6 below.
        fight.Answer("冰冷的熔岩");
        Assert.Empty(fight.Children);
        Wound(times: 1);
        fight.Pass();
        Assert.Equal((0, 1.6f), (fight.Children.Count, fight.Player.tempAttackMultiplier));
    }

    [Fact]
    public void A_gift_saves_a_player_whose_own_marks_have_just_cost_the_last_hit_point()
    {
        fight.Pass();
        // The handler takes all the player's health as slot processing starts, so the gift has to
        // restore it within the same attack.
        WeaponManager.Instance.GetCalculator().onSlotProcessStart +=
            (_, _, _) => fight.Player.ModifyHealthPoints(-fight.Player.healthPoints).Forget();
        fight.Answer("冰冷的熔岩");
        Assert.InRange(fight.Player.healthPoints, 1, 300);
    }

    [Fact]
    public void After_two_ices_the_king_charges_only_with_his_worms()
    {
        fight.Call(BossEnemy830003.HotIceItemName);
        fight.Call(BossEnemy830003.HotIceItemName);
        Wound(times: 2);
        // Two worms give 2 * 10 = 20; the king's own 10, which would make 30, is gone.
        Assert.Equal("20 20 20", fight.Blows);

        fight.Win();
        Assert.Empty(GameGenerateManager.Instance.specialChoicePrefabSet);
    }

    private void Wound(int times)
    {
        for (int wound = 0; wound < times; wound++)
            fight.Hit(1);
    }
}
