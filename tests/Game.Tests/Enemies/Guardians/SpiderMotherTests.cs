/*
 * Plays fights against enemy 830006 and checks her explosion, web, venom and potion skills. Tests
 * usually call PassUntil to reach the turn on which a skill is pending, then act against it and
 * compare blows, children or marks. Boss exposes the script behind the fight's unit, so tests can
 * also edit its skill pool directly to keep unwanted skills out.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class SpiderMotherTests : IDisposable
{
    private readonly GuardianFight fight = new(830006, hand: string.Join(' ', Enumerable.Repeat("R1", 80)));

    private BossEnemy830006 Boss => (BossEnemy830006)fight.Unit.UniqueScript;

    public void Dispose() => fight.Dispose();

    [Fact]
    public void The_explosion_grows_with_the_brood_spends_it_and_leaves_a_venom_for_each_poison_spider()
    {
        PassUntil("蜘蛛爆炸");
        int brood = fight.Children.Count;
        int poisonous = fight.Children.Count(spider => spider.Name.Contains("poison"));
        Assert.Equal("", fight.Blows);

        fight.Pass();
        fight.Settle();
        // An ordinary spider adds 5, a poisonous one only 1, and 5 comes on top. Four spiders with
        // one poisonous give 5 * 3 + 5 + 1 = 21 on each of the three slots.
        int blow = 5 * (brood - poisonous) + 5 + poisonous;
        Assert.Equal((brood, $"{blow} {blow} {blow}"), (fight.Children.Count, fight.Blows));

        Boss.skillPool.RemoveAll(skill => skill.isNoAttackSkill);
        // The count is taken before the blow lands, so that the assertion measures only the venom
        // the explosion adds.
        int venom = fight.MarksOf(Venom.DeadlyOid);
        fight.Pass();
        Assert.Equal((2, venom + poisonous), (fight.Children.Count, fight.MarksOf(Venom.DeadlyOid)));
    }

    [Fact]
    public void A_broken_armour_ends_the_charge_and_she_summons_again()
    {
        PassUntil("蜘蛛爆炸");
        int brood = fight.Children.Count;
        fight.BreakArmor();
        fight.Pass();

        Assert.Equal(brood + 2, fight.Children.Count);
        Assert.DoesNotContain(EnemyStatusType.ChargeUp, fight.Unit.CurrentStatusDict.Keys);
        Assert.False(VFXHelper.IsPlaying(Boss.SpiderExplosionChargeKeepEffect));
    }

    [Fact]
    public void Dynamite_during_the_charge_leaves_half_a_blow_and_one_spider_a_turn()
    {
        PassUntil("蜘蛛爆炸");
        fight.Game.Await(Boss.OnDynamiteUsed());
        fight.Pass();

        Assert.Equal("5 5 5", fight.Blows);
        Assert.Equal("0 | 1 | 2", fight.Watch(3, () => fight.Children.Count));
    }

    [Fact]
    public void The_web_takes_the_damage_of_a_changed_colour_for_one_turn_and_only_where_a_mark_lay()
    {
        PassUntil("蜘蛛罗网");
        Assert.Equal("5 5 5", fight.Blows);
        fight.Play("R1 - R1");

        // Slot 0 held red and now gets blue, so its mark adds 0. Slot 1 was empty, so yellow
        // counts there, and slot 2 stays red; both add 1 to the leading 1, for 3 in all.
        Assert.Equal(1 + 0 + 1 + 1, DamageOf(ColorType.Blue, ColorType.Yellow, ColorType.Red));
        Assert.Equal(-1, fight.SlotOf("罗网颜色"));
    }

    [Fact]
    public void A_thread_that_a_blackened_mark_has_left_foretells_that_it_lets_the_next_one_through()
    {
        PassUntil("蜘蛛罗网");
        foreach (string sign in new[] { "+1", "+1" })
        {
            // The mark is blackened while still in the hand, before it is slotted. The loop runs
            // twice with the same expected sign, so the thread must still let a mark through after
            // the first has left it.
            BattleArena.Hand.Find(mark => mark is { colorType: ColorType.Red, initialValue: 1 })!.numberType = [NumberType.Blackened];
            fight.Slot("R1");
            Assert.Equal(sign, WeaponCalculator.Foretell(WeaponManager.Instance.GetSlotUIController(0)!));
            fight.Pass();
        }
    }

    [Fact]
    public void She_spits_two_venoms_every_other_turn_and_every_third_offers_a_potion()
    {
        // With the explosion out of the pool, no charge can break the rhythm that is counted: two
        // venoms, none on the next turn, then two more.
        Boss.skillPool.RemoveAll(skill => skill.SkillName == "蜘蛛爆炸");
        Boss.currentSkill!.IsPreparing = true;
        Assert.Equal("2 | 2 | 4", fight.Watch(3, () =>
        {
            fight.Settle();
            return fight.MarksOf(Venom.DeadlyOid);
        }));

        // The orb fills the bag.
        fight.Run.MaxConsumableNum = 1;
        fight.Answer("毒液治疗药水");
        Assert.Equal(1, DungeonInventoryManager.Instance.GetItemNumInInventoryByOId(BossEnemy830006.VenomHealPotionOid));
    }

    private void PassUntil(string skill)
    {
        // Passes no turn if the skill is already pending. The loop has no limit, so the skill must
        // still be in the pool when this is called.
        while (Boss.currentSkill!.SkillName != skill)
            fight.Pass();
    }

    private float DamageOf(params ColorType[] colors)
    {
        // A colour's position in the argument list is its slot. Item marks are skipped, and the
        // chosen mark is repainted before it is slotted.
        foreach ((int slot, ColorType color) in colors.Index())
        {
            MistNumber mark = BattleArena.Hand.First(held => held.itemMarkSO is null);
            mark.colorType = color;
            BattleArena.Slot(mark, slot);
        }
        float dealt = 0;
        // The handler adds up the damage of every enemy event, children included, and must be
        // attached before the turn is passed.
        NormalEnemyController.OnAnyEnemyDamaged += (_, damage) => dealt += damage;
        fight.Pass();
        return dealt;
    }
}
