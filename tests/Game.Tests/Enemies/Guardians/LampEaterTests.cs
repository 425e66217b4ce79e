/*
 * Follows guardian 830001 through its night, its healing moon, its sweep and the lamps that work
 * against it. The tests share one fight field and reach the guardian's own state through Boss.
 * Pass and Watch move the turns on, Settle lets running effects finish, and Call triggers a lamp
 * without waiting for one to appear on a slot.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class LampEaterTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so each starts with a fresh fight,
    /// and Dispose ends it.
    /// </summary>
    private readonly GuardianFight fight = new(830001);

    private BossEnemy830001 Boss => (BossEnemy830001)fight.Unit.UniqueScript;

    public void Dispose() => fight.Dispose();

    /// <summary>
    /// The counter rises by one every three turns and reaches 3 in the seventh, when accuracy drops
    /// to half. The veil changes only what is seen: real attacks must still lie on the slots.
    /// Winning gives the accuracy back.
    /// </summary>
    [Fact]
    public void Night_falls_in_the_seventh_turn_and_veils_every_slot()
    {
        Assert.Equal("1 | 1 | 1 | 2 | 2 | 2 | 3", fight.Watch(7, () => fight.Unit.CurrentStatusDict[EnemyStatusType.Hide].countdownValue));
        fight.Settle();

        Assert.Equal(0.5f, fight.Player.accurate);
        Assert.All(fight.Slots, slot => Assert.Equal("暗影警示", Assert.Single(slot.currentAttacks).AsSeen().debuffType));
        Assert.NotEmpty(fight.Attacked);
        fight.Win();
        Assert.Equal(1, fight.Player.accurate);
    }

    /// <summary>
    /// The two turns before the break no longer count, so health stays at 599 for five readings and
    /// then gains 240, a fifth of 1200. The power is used up by the healing and back at 0.
    /// </summary>
    [Fact]
    public void The_moon_heals_a_fifth_after_five_attacks_and_a_broken_armour_starts_the_count_anew()
    {
        fight.Player.accurate = 0;
        fight.Hit(600);
        fight.Pass(2);
        fight.BreakArmor();
        Assert.Equal("599 | 599 | 599 | 599 | 599 | 839", fight.Watch(6, () => fight.Stats.healthPoint));
        Assert.Equal(0, Boss.MoonLightPower);
    }

    /// <summary>
    /// Marks go into slots 0 and 2, and the second is taken out again before the turn ends. The
    /// loop runs until the sweep is announced; it must cover both slots and may cover more.
    /// </summary>
    [Fact]
    public void The_sweep_strikes_the_slots_that_were_used_even_if_the_mark_was_taken_out_again()
    {
        do
        {
            fight.Slot("R1 - B1");
            WeaponManager.Instance.GetSlotUIController(2)!.UnequipMark();
            fight.Pass();
        }
        while (Boss.currentSkill!.SkillName != "横扫");

        Assert.Superset(new HashSet<int> { 0, 2 }, fight.Attacked.ToHashSet());
        Assert.All(fight.Attacked, slot => Assert.Equal(10, Assert.Single(fight.Slots[slot].GetDamageAttacks()).damageValue));
    }

    [Fact]
    public void A_lamp_hangs_only_in_every_fifth_turn_and_is_won_by_its_colour()
    {
        int turn = 1;
        // Its own blow may land on the lamp and put it out.
        for (; fight.SlotOf("明灯") < 0; turn++)
            fight.Pass();
        fight.Answer("明灯");

        Assert.Equal(0, turn % 5);
        Assert.Equal(1, fight.Unit.CurrentStatusDict[EnemyStatusType.Light].countdownValue);
    }

    /// <summary>
    /// The third lamp takes 240 but stops at 1, as 180 shows; the fourth takes 240 without that
    /// limit and may kill, leaving 1 - 240 = -239. The six turns at the start bring on the night,
    /// which the purification has to lift.
    /// </summary>
    [Theory]
    [InlineData(600, 360, 120)]
    [InlineData(180, 1, -239)]
    public void Three_lamps_purify_but_never_kill_and_a_fourth_burns(float health, float purified, float burnt)
    {
        fight.Pass(6);
        fight.Settle();
        fight.Stats.SetHealthPoint(health);
        for (int lamp = 0; lamp < 3; lamp++)
            fight.Call(BossEnemy830001.BrightLight);

        Assert.Equal((purified, EnemyStatus.BreakArmor), (fight.Stats.healthPoint, fight.Unit.currentStatus));
        Assert.Equal((1f, ""), (fight.Player.accurate, fight.Blows));
        fight.Call(BossEnemy830001.BrightLight);
        Assert.Equal((burnt, burnt <= 0), (fight.Stats.healthPoint, BattleArena.IsWon));
        if (BattleArena.IsWon)
            return;
        fight.Pass(4);
        Assert.False(fight.Unit.CurrentStatusDict.ContainsKey(EnemyStatusType.Hide));
    }

    [Fact]
    public void A_lamp_used_during_the_purification_burns_after_it()
    {
        // WhenAll starts all four calls before any has finished. The first three purify and the
        // fourth must wait and then burn: 1200 - 240 - 240 = 720.
        fight.Game.Await(Task.WhenAll(Enumerable.Range(0, 4).Select(_ => fight.Unit.SpecialAction(BossEnemy830001.BrightLight))));

        Assert.Equal((720, EnemyStatus.BreakArmor), (fight.Stats.healthPoint, fight.Unit.currentStatus));
    }
}
