/*
 * Covers guardian 830008 and the six followers whose powers he borrows through links. A follower
 * beaten in an earlier fight leaves its link severed for the run, and the guardian then starts
 * without that power; links can also be removed while he fights. The tests compare player, deck
 * and guardian before and after such a cut, because each power has to be taken back completely.
 * Some use GuardianFight, others start a game directly to choose the room and the player's values.
 */
namespace Game.Tests.Enemies.Guardians;

public sealed class RockCrownTests
{
    private const int Crown = 830008;

    private static BossEnemy830008 Boss => BossEnemy830008.GetCurrentInstance()!;

    private static MarkDeckManager Deck => MarkDeckService.Instance.DeckManager!;

    /// <summary>
    /// Only 820026 lowers the player's multiplier, to 0.8, and it must not shrink further from turn
    /// to turn. The restart proves that the severed link was saved and not merely kept in memory.
    /// </summary>
    [Theory]
    [InlineData(820025, "10 10", 1)]
    [InlineData(820026, "10 10", 0.8f)]
    [InlineData(820027, "10 10", 1)]
    [InlineData(820028, "10 10 10", 1)]
    [InlineData(820029, "10", 1)]
    [InlineData(820030, "10 10 10", 1)]
    public void A_follower_fights_with_its_power_and_its_death_is_remembered_past_a_restart(int oid, string blows, float multiplier)
    {
        using var fight = new GuardianFight(oid);
        Assert.Equal($"{blows} ×{multiplier} | {blows} ×{multiplier}",
            fight.Watch(2, () => $"{fight.Blows} ×{fight.Player.tempAttackMultiplier}"));
        Assert.DoesNotContain(FollowerLink.All, link => link.IsSevered);

        fight.Win();
        fight.Restart();
        Assert.Equal(oid, Assert.Single(FollowerLink.All, link => link.IsSevered).Oid);
    }

    /// <summary>
    /// The index starts at 0, so 3 is the fourth horse: it moves to the other side and 0.8 higher
    /// than the third.
    /// </summary>
    [Theory]
    [InlineData(2, 1.6f, 0.25f)]
    [InlineData(3, -1.6f, 1.05f)]
    public void A_fourth_horse_would_stand_above_the_first(int index, float x, float y) =>
        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, 0), FlyingHorses.GetFlyingHorseSpawnOffset(index)), 0.001f);

    /// <summary>
    /// Each round notes the number of attacked slots and then kills one horse with exactly its
    /// health. Three horses would mean four slots, but there are only three, hence 3, 3, 2, 1. When
    /// no horse is left the hit is 0.
    /// </summary>
    [Fact]
    public void The_herder_strikes_one_slot_more_than_horses_stand()
    {
        using var fight = new GuardianFight(820030);
        fight.Player.accurate = 0;
        Assert.Equal("3 | 3 | 2 | 1", fight.Watch(4, () =>
        {
            int attacked = fight.Attacked.Count;
            fight.Hit(fight.Children.FirstOrDefault()?.healthPoints ?? 0);
            return attacked;
        }));
    }

    /// <summary>
    /// The guardian's curse takes 100 from 160, but 60 can only fall to 1. At death the 59 really
    /// taken must come back, since returning the full 100 would leave the player stronger than
    /// before.
    /// </summary>
    [Theory]
    [InlineData(820026, 60, 1)]
    [InlineData(Crown, 60, 1)]
    [InlineData(Crown, 160, 60)]
    public void A_curse_gives_back_at_death_what_it_really_took(int oid, float attack, float cursed)
    {
        using var fight = new GuardianFight(oid, () => BattleArena.Player.attackPower = attack);
        Assert.Equal(cursed, fight.Player.attackPower);

        fight.Win();
        Assert.Equal((attack, 0), (fight.Player.attackPower, fight.Run.MarkHideProbability));
    }

    [Fact]
    public void Each_link_that_is_cut_takes_its_power_along()
    {
        using TestGame game = Fights.Start(Fights.Plain with { EnemyOid = Crown, Room = 35, AttackPower = 150, HealthPoints = 9999 });
        NormalEnemyStatus stats = Boss.Stats;
        float doubled = stats.maxHealthPoint;
        Assert.Equal([820025, 820026, 820027, 820028, 820029, 820030], Boss.GetActiveLinks());
        Assert.Equal(Enumerable.Repeat(MathF.Ceiling(doubled * 0.2f), 3), Boss.Children.Select(horse => horse.maxHealthPoints));
        Assert.Equal((50, 0.66f, 10), (BattleArena.Player.attackPower, GamePlayInfo.Current.MarkHideProbability, Deck.RunMarks.Count));
        Assert.Equal(3, WeaponManager.Instance.GetDamageAttackingSlotIndices().Count);

        // At 1 health the halving of the maximum has something to get wrong: the cut may not push
        // the current health below 1.
        stats.SetHealthPoint(1);
        foreach (int link in Boss.GetActiveLinks())
            game.Await(Boss.RemoveLink(link));

        // With all links gone the maximum is halved, the horses have left, the lost attack power
        // is back and the five extra marks are out of the deck.
        Assert.Equal((doubled / 2, 1, 0), (stats.maxHealthPoint, stats.healthPoint, Boss.Children.Count));
        Assert.Equal((150, 0, 5), (BattleArena.Player.attackPower, GamePlayInfo.Current.MarkHideProbability, Deck.RunMarks.Count));
        Assert.DoesNotContain(BattleArena.Hand, mark => mark.itemMarkSO is not null);
        BattleArena.Player.accurate = 0;
        game.EndTurn();
        // A further turn shows that nothing goes on working: he does not heal and strikes only one
        // slot.
        Assert.Equal((1, 1), (stats.healthPoint, WeaponManager.Instance.GetDamageAttackingSlotIndices().Count));
    }

    [Fact]
    public void Without_his_bombs_the_hand_is_full_also_when_they_would_be_drawn_again()
    {
        using TestGame game = Fights.Start(Fights.Plain with { EnemyOid = Crown, Room = 35, HealthPoints = 9999 });
        // The second hand empties the draw pile.
        game.EndTurn();
        // The ten marks make exactly two hands of five. With the draw pile empty, replacements for
        // the bombs can only come from marks already used, and these may include bombs.
        Assert.Equal((0, 5), (Deck.DrawPileCount, Deck.HandCount));
        Assert.True(Deck.Hand.Count(mark => mark.itemMarkSO is not null) > 1);

        game.Await(Boss.RemoveLink(FollowerLink.Phantom.Oid));

        // The deck's count and the hand in the arena are kept separately and must agree. Five
        // ordinary marks exist in all, so a full hand holds every one of them.
        Assert.Equal((5, 5), (Deck.HandCount, BattleArena.Hand.Count));
        Assert.DoesNotContain(BattleArena.Hand, mark => mark.itemMarkSO is not null);
        Assert.Empty(Deck.OverloadZone);
    }

    [Fact]
    public void Alone_he_charges_every_turn_and_his_intent_tells_the_blow_that_lies_on_the_slot()
    {
        using GuardianFight fight = Alone();
        Assert.Empty(Boss.GetActiveLinks());
        // The blow grows by itself from turn to turn, so the announced damage has to be worked out
        // anew along with the attack on the slot.
        Assert.Equal("10=10 | 12=12 | 15=15", fight.Watch(3, () => $"{fight.Blows}={fight.Unit.CurrentDamage}"));

        // The orb fills the bag.
        fight.Run.MaxConsumableNum = 1;
        fight.Answer("幻影破阵符");
        Assert.Equal(1, DungeonInventoryManager.Instance.GetItemNumInInventoryByOId(BossEnemy830008.PhantomBreakerItemOid));
    }

    /// <summary>
    /// Every wound takes 0.05 off the player's multiplier. 25 more wounds would take 1.25, so the
    /// value has to stop at 0; a negative one would turn damage round.
    /// </summary>
    [Fact]
    public void Each_wound_dulls_the_blow_until_his_armour_breaks_and_never_below_nothing()
    {
        using GuardianFight fight = Alone();
        Assert.Equal("1 | 0.95 | 0.9", fight.Watch(3, () => fight.Player.tempAttackMultiplier));

        fight.Player.accurate = 0;
        for (int wound = 0; wound < 25; wound++)
            fight.Game.Await(fight.Unit.onDamage(1));
        fight.Pass();
        Assert.Equal(0, fight.Player.tempAttackMultiplier);

        fight.BreakArmor();
        // Accuracy is restored too, so that the player's attack wounds him again. The break has
        // cleared the old wounds, and the single new one gives 0.95.
        fight.Player.accurate = fight.Player.tempAttackMultiplier = 1;
        fight.Pass();
        Assert.Equal(0.95f, fight.Player.tempAttackMultiplier);
    }

    /// <summary>
    /// Removing the health link changes the guardian's maximum and current health. Done after a
    /// deadly hit, this must not lift him above 0 and undo the victory.
    /// </summary>
    [Fact]
    public void A_link_cut_after_his_fall_does_not_raise_him()
    {
        using var fight = new GuardianFight(Crown);
        fight.Game.Await(fight.Unit.onDamage(1e6f));
        fight.Game.Await(Boss.RemoveLink(FollowerLink.GiantHealth.Oid));
        fight.Settle();

        Assert.True(BattleArena.IsWon);
    }

    /// <summary>
    /// The links are severed in the setup callback, before the guardian appears, so he never
    /// receives their powers.
    /// </summary>
    private static GuardianFight Alone() => new(Crown, () => FollowerLink.All.ToList().ForEach(link => link.Sever()));
}
