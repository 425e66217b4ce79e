/*
 * Checks what single items do to the player, the marks and the enemy, with the exact amounts.
 * Tests that begin with Start have 1000 hit points and get the item only after Watch has noted the
 * numbers, so the change reported includes the effect of holding it. Tests that create an
 * ItemFight themselves have the item from the beginning and 50 health. UseAllAtOnce starts several
 * uses before any is awaited, to show that a later one sees what an earlier one has already taken.
 * Most effects are compared as text, such as "health+200".
 */
using System.Globalization;

namespace Game.Tests.Items;

/// <summary>The items' own numbers. The player starts with 500 of 1000 hit points and 10 attack.</summary>
public sealed class ItemEffectTests
{
    private const int CrystalBell = 210019, LifeBell = 210020, PortableArms = 210022;
    private const int DeadlyVenom = 220008, DilutedVenom = 220009, HarmlessVenom = 220010, Antidote = 220013;

    /// <summary>
    /// The order matters: Watch lists the changes in it, and the expected texts are written the
    /// same way.
    /// </summary>
    private static readonly string[] numbers = ["attack", "multiplier", "health", "maxHealth", "energy", "crystals"];

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    /// <summary>
    /// Both expected changes are counted from before the item was obtained. For the portable arms
    /// that is +30 while held and +3 after the use, because the held bonus ends and a lasting tenth
    /// of it stays. An empty whileHeld means that holding the item does nothing.
    /// </summary>
    [Theory]
    [InlineData(210002, "health+200", "20%")]
    [InlineData(210003, "health+200", "20%")]
    [InlineData(210004, "health+200", "20%")]
    [InlineData(210005, "health+500", "全部")]
    [InlineData(220003, "health+30", "30")]
    [InlineData(210037, "health+100", "100")]
    [InlineData(210038, "health+200", "200")]
    [InlineData(210039, "health+300", "300")]
    [InlineData(210035, "attack+15", "+15")]
    [InlineData(210036, "multiplier+0.2", "×1.2")]
    [InlineData(210032, "energy+20", "20")]
    [InlineData(230012, "attack+10", "+10")]
    [InlineData(210033, "crystals+110", "+110")]
    [InlineData(210034, "health+15 maxHealth+15", "+15")]
    [InlineData(230016, "health+6 maxHealth+6", "+6")]
    [InlineData(230015, "multiplier+0.01", "×1.01")]
    [InlineData(220002, "attack+1 health-100", "+10%")]
    [InlineData(220011, "health-300", "30%")]
    [InlineData(CrystalBell, "crystals+10", "+10")]
    [InlineData(LifeBell, "health+10", "1%")]
    [InlineData(210021, "multiplier+0.05", "×1.05", "multiplier+0.5")]
    [InlineData(PortableArms, "attack+3", "+3", "attack+30")]
    public void One_charge_does_what_the_text_says(int oid, string afterUse, string said, string whileHeld = "")
    {
        using ItemFight fight = Start(oid);
        // Has to come before the item is obtained, or the held bonus would be part of the starting
        // point.
        Func<string> changes = Watch(fight);
        fight.Game.Await(Bag.ObtainItemByOid(oid, 1));
        // The amount stands between two tags in the description, so the angle brackets keep "+1"
        // from matching inside "+15".
        Assert.Contains($">{said}<", fight.Item!.description);
        Assert.Equal(whileHeld, changes());

        Assert.True(fight.Use());
        fight.Game.Step(2);
        Assert.Equal(afterUse, changes());
    }

    [Theory]
    [InlineData(210035)]
    [InlineData(210036)]
    public void A_timed_bonus_does_not_stack_and_ends_with_its_time_whatever_restarts_come_between(int oid)
    {
        using ItemFight fight = Start(oid);
        Func<string> changes = Watch(fight);
        Drink(seconds: 60);
        string bonus = changes();
        Drink(seconds: 89);
        // The second drink came after 60 seconds and still works 89 seconds later, so it began a
        // new full term. An equal bonus shows that the two did not add up. The check for an empty
        // text is needed because two missing bonuses would be equal too.
        Assert.Equal((true, bonus), (bonus != "", changes()));
        // Now 91 seconds have passed since the last drink, which puts the term between 89 and 91
        // seconds.
        Wait(seconds: 2);
        Assert.Equal("", changes());

        Drink(seconds: 60);
        fight.Restart();
        Wait(seconds: 1);
        Assert.Equal(bonus, changes());
        fight.Restart();
        // 60 + 1 + 31 = 92 seconds of play since the drink. If a restart renewed the term, the
        // bonus would still be there.
        Wait(seconds: 31);
        Assert.Equal("", changes());

        void Drink(float seconds)
        {
            // Applies the effect without an item in the bag, so no held bonus or charge mixes with
            // the result.
            fight.Game.Await(Bag.UseItemDirectly(oid));
            Wait(seconds);
        }

        void Wait(float seconds)
        {
            // The wait can run over its end by up to one step of 0.1 seconds, which is why the
            // checks keep a distance of a second from the term.
            for (float end = Time.Now + seconds; Time.Now < end;)
                fight.Game.Step(seconds: 0.1f);
        }
    }

    [Fact]
    public void A_held_effect_counts_once_for_each_copy_whatever_its_charges()
    {
        using ItemFight fight = Start(PortableArms);
        fight.Game.Await(Bag.ObtainItemByOid(PortableArms, 3));
        fight.Use();
        // 10 + 30 for the one copy, not 30 for each of its three charges, and 3 for the use. The
        // copy still has charges, so its held bonus goes on.
        Assert.Equal(43, fight["attack"]);
        fight.Drop();
        // Dropping takes back the 30 and leaves the lasting 3.
        Assert.Equal(13, fight["attack"]);

        fight.Game.Await(Bag.UseItemDirectly(PortableArms));
        // The lasting gain comes without a held copy too: 13 + 3.
        Assert.Equal(16, fight["attack"]);
    }

    [Fact]
    public void Two_copies_of_a_held_item_both_act_and_dropping_one_leaves_the_other()
    {
        using ItemFight fight = Start(CrystalBell);
        Assets.Put("1", new ItemSO { oId = 1, useable = true, collapseNum = 1, onUseEffect = new Drum() });
        fight.Game.Await(Bag.ObtainItemByOid(1, 1));
        // Obtained in two calls, which gives two copies with a listener each. One call for two
        // would add charges to a single copy.
        fight.Game.Await(Bag.ObtainItemByOid(1, 1));
        Assert.Equal(2, AttackOfABeat());

        // Removes the first copy found. Its listener must go without taking the other's along, so
        // one beat remains.
        fight.Game.Await(Bag.AbandonItem(fight.Run.DungeonInventoryConsumables.Find(item => item.oId == 1)));
        Assert.Equal(1, AttackOfABeat());

        float AttackOfABeat()
        {
            float before = fight["attack"];
            // Raises the event of a use directly with a blank item, so no real use changes the
            // attack as well.
            fight.Game.Await(Bag.OnUseItemAction.InvokeTriggers(new ItemSO()));
            return fight["attack"] - before;
        }
    }

    [Fact]
    public void Copies_that_a_restart_brings_back_have_an_effect_each()
    {
        using ItemFight fight = Start(CrystalBell);
        fight.Game.Await(Bag.ObtainItemByOid(CrystalBell, 1));
        fight.Game.Await(Bag.ObtainItemByOid(CrystalBell, 1));
        fight.Restart();

        List<ItemSO> bells = fight.Run.DungeonInventoryConsumables.FindAll(item => item.oId == CrystalBell);
        Assert.Equal(2, bells.Count);
        // Each effect must point to the very copy that carries it. An effect tied to the other
        // bell would act and end with the wrong item.
        Assert.All(bells, bell => Assert.Same(bell, bell.onUseEffect!.RuntimeItem));
    }

    [Theory]
    [InlineData(PortableArms, "攻击力+30", "攻击力-30", "攻击力+3")]
    [InlineData(GiftOids.VoidSteel, "攻击倍率+50%", "攻击倍率-50%", "攻击倍率+5%")]
    public void A_held_item_says_what_it_gives_and_takes(int oid, string held, string lost, string kept)
    {
        using var fight = new ItemFight(oid);
        OperationScript item = fight.Item!.onUseEffect!;
        // Receiving and removing name the same amount with opposite signs, and using names the
        // tenth that stays: 30 and 3, or 50% and 5%.
        Assert.Equal($"获得效果：\n{held}", item.GetReceiveItemEffectPopup()!.additionStr);
        Assert.Equal($"失去效果：\n{lost}", item.GetRemoveItemEffectPopup()!.additionStr);
        Assert.Contains($"获得效果：{kept}<", item.GetUseItemEffectPopup()!.additionStr);
    }

    [Fact]
    public void A_held_item_that_is_saved_while_it_flies_in_has_given_its_effect()
    {
        using ItemFight fight = Start(PortableArms);
        var flight = new TaskCompletionSource();
        // Keeps the obtaining unfinished, as it is while the item is still on its way, and the
        // restart falls into that time.
        Bag.OnItemObtained.RegisterTrigger((_, _) => flight.Task);
        Bag.ObtainItemByOid(PortableArms, 1).Forget();
        fight.Restart();
        // 10 + 30: the bonus was neither lost with the unfinished call nor given again on loading,
        // which would make 70.
        Assert.Equal(40, fight["attack"]);
        fight.Drop();
        Assert.Equal(10, fight["attack"]);
    }

    [Fact]
    public void Each_bell_answers_a_new_mark_once_also_after_a_restart()
    {
        using var fight = new ItemFight(CrystalBell, change: plan => plan with { Items = [CrystalBell, CrystalBell, LifeBell] });
        // Two crystal bells give 10 each and the life bell gives 1, which is 1% of 100 hit points.
        // After the restart the same text shows that no bell was lost or listens twice.
        Assert.Equal("health+1 crystals+20", ReceiveMark());
        fight.Restart();
        Assert.Equal("health+1 crystals+20", ReceiveMark());
        fight.Use();
        // One crystal bell was used up, so the other gives its 10 alone.
        Assert.Equal("health+1 crystals+10", ReceiveMark());

        string ReceiveMark()
        {
            // Noted anew for each mark, so the crystals that the used bell paid do not appear in
            // the result.
            Func<string> changes = Watch(fight);
            GameManager.Instance.AddToGameContainer(GameManager.Instance.GetToSelectMarkEntities(1)[0]);
            return changes();
        }
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(2, 1)]
    public void A_ball_that_finds_no_room_becomes_crystals(int places, int balls)
    {
        using var fight = new ItemFight(230001);
        fight.Run.MaxConsumableNum = places;
        Assert.True(fight.Use());
        Assert.Equal(balls, fight.Run.DungeonInventoryConsumables.Count(item => item.onUseEffect is MarkChoiceItem));
        // The item brings two balls. With three places both fit and nothing is paid; with two
        // places one fits and the other turns into crystals.
        Assert.Equal(balls < 2, fight["crystals"] > 0);
    }

    [Theory]
    [InlineData(Antidote)]
    [InlineData(220014)]
    [InlineData(220012)]
    [InlineData(230011)]
    public void An_item_that_would_change_nothing_is_kept(int oid)
    {
        // The marks are red and hold no venom, so the red ball 230011 has nothing to recolour and
        // the antidote nothing to remove.
        using var fight = new ItemFight(oid, "R1 R2 R3");
        Assert.False(fight.Use());
        Assert.NotNull(fight.Item);
    }

    [Theory]
    [InlineData(210002)]
    [InlineData(210032)]
    [InlineData(LifeBell)]
    public void Who_lacks_nothing_may_still_make_room_in_the_bag(int oid)
    {
        using var fight = new ItemFight(oid);
        // With health and energy at their maximum the item can restore nothing. Unlike the items
        // above it is still accepted and used up, which frees its place.
        fight.Player.healthPoints = fight.Player.maxHealthPoints;
        fight.Player.actionPoint = fight.Player.maxActionPoint;
        Assert.True(fight.Use());
        Assert.Null(fight.Item);
    }

    [Fact]
    public void A_second_glass_lasts_as_long_as_the_first()
    {
        using var fight = new ItemFight(210035);
        // Gives the one item a second charge, so that both glasses come from it.
        fight.Item!.collapseNum = 2;
        Assert.True(fight.Use());
        fight.Game.Step(seconds: 0.1f);
        int whole = TimeLeft();
        for (float end = Time.Now + 30; Time.Now < end;)
            fight.Game.Step(seconds: 0.1f);
        Assert.True(TimeLeft() < whole);
        Assert.True(fight.Use());
        // The second glass sets the time back to its full length. It does not add to what was left
        // of the first.
        Assert.Equal(whole, TimeLeft());

        // Single also makes the test fail if the second glass starts a timed buff of its own
        // beside the first.
        static int TimeLeft() => BuffManager.Instance.NoteTimed().Single().Count;
    }

    [Fact]
    public void Overloaded_marks_are_called_back_only_while_the_room_has_a_fight_for_them()
    {
        using var fight = new ItemFight(230014, "R1 R2 R3 Y1 Y2 Y3 B1", plan => plan with { Items = [230014, 230014] });
        // No mark is overloaded yet, so there is nothing to call back.
        Assert.False(fight.Use());
        OverloadOne();
        // Two items are used together for one overloaded mark. The first takes it, so the second
        // must be refused and kept.
        Assert.Equal(1, UseAllAtOnce(fight));
        Assert.Empty(MarkDeckService.Instance.OverloadZone);

        OverloadOne();
        fight.Game.Await(BattleArena.WinAsync());
        Assert.NotEmpty(MarkDeckService.Instance.OverloadZone);
        // A mark is waiting in the zone again, but the fight is won, so the item is refused for
        // lack of a fight and not for lack of marks.
        Assert.False(fight.Use());

        void OverloadOne()
        {
            Assert.True(BattleArena.Slot(BattleArena.Hand[0], 0, selfDestructs: true));
            fight.Play();
        }
    }

    [Fact]
    public void On_a_rooms_map_they_are_called_back_only_while_an_enemy_stands_on_an_open_way()
    {
        // A single way of three nodes: the first is open, the second comes after it, and the third
        // is a reward without an enemy.
        var map = new CombatMapData
        {
            LayerCount = 3,
            AllNodes =
            [
                new(0, 0, 0) { IsSelectable = true, NextNodeIds = [1] },
                new(1, 1, 0) { NextNodeIds = [2] },
                new(2, 2, 0) { IsRewardNode = true },
            ],
        };
        using var fight = new ItemFight(230014, "R1 R2 R3 Y1 Y2 Y3 B1", plan => plan with { Map = map, HasViews = true });
        for (int beaten = 0; beaten < 2; beaten++)
        {
            Finish(map.AllNodes.Find(CombatMapWays.IsOpen)!);
            // After the first fight the second node is open and has an enemy, so the item can be
            // used. After the second fight the reward alone is open, and it cannot.
            Assert.Equal(beaten == 0, fight.Item!.onUseEffect!.CanUse());
        }

        void Finish(CombatMapNode node)
        {
            BattleArena.Battle.OnCombatMapNodeSelected(node);
            fight.Game.Until(() => BattleArena.Battle.IsWaitingForPlayer);
            Assert.True(BattleArena.Slot(BattleArena.Hand[0], 0, selfDestructs: true));
            // Strong enough to end the fight with one attack. The mark overloaded just before is
            // left over for the check on the map.
            BattleArena.Player.attackPower = 1e9f;
            GameManager.Instance.AttackEnemy();
            fight.Game.Until(() => BattleArena.Battle.IsCombatMapActive());
        }
    }

    [Fact]
    public void The_merchants_bottle_takes_a_beads_energy_in_crystals()
    {
        using var fight = new ItemFight(210032, change: plan => plan with { BottleOid = BattleController.MarkContainerOidMerchant });
        float energy = fight["energy"];
        Assert.True(fight.Use());
        // This bottle leaves the energy as it was and pays 200 crystals for the 20 energy that the
        // item gives otherwise.
        Assert.Equal((energy, 200), (fight["energy"], fight["crystals"]));
    }

    [Theory]
    [InlineData(210000, RogueBuffRarity.Common)]
    [InlineData(210031, RogueBuffRarity.Rare)]
    public void A_plain_sigil_grants_a_grace_of_its_rarity(int oid, RogueBuffRarity rarity)
    {
        using var fight = new ItemFight(oid);
        fight.Use();
        // Single demands exactly one blessing, so a use that granted two would fail as well.
        RogueBuffBase granted = Assert.Single(fight.Run.OwnedBuffs);
        Assert.Equal((BuffLogicType.GraceBuff, rarity), (granted.rogueLogicType, granted.buffRarity));
    }

    [Theory]
    [InlineData(210000, 50)]
    [InlineData(210031, 100)]
    public void A_plain_sigil_pays_crystals_when_no_slot_is_free_or_no_god_has_a_grace(int oid, int crystals)
    {
        using (var alone = new ItemFight(oid))
        {
            // Offers a blessing that does not count as a grace for the sigil, so nothing can be
            // granted and the crystals are paid.
            BattleArena.OfferOnly(BlessingDefinitions.OidOf(nameof(VoidSpring)));
            alone.Use();
            Assert.Equal(crystals, alone["crystals"]);
        }

        using var fight = new ItemFight(oid);
        // Slots are numbered from 1 up to and including the maximum. Filling them all leaves the
        // sigil no place for a grace.
        for (int slot = 1; slot <= fight.Run.MaxGraceBuffNum; slot++)
            fight.Run.SelectedGraceBuffDict[slot] = new RogueBuffBase { oId = slot, rogueLogicType = BuffLogicType.GraceBuff };
        fight.Use();
        Assert.Equal(crystals, fight["crystals"]);
    }

    [Fact]
    public void A_settled_venom_hurts_and_grows_weaker_until_it_is_gone()
    {
        using var fight = new Sparring("R1");
        AddMarks(DeadlyVenom);
        // From 50 health the deadly venom takes 10, the diluted one another 10 and the harmless
        // one nothing. After each round the next weaker kind must have replaced it.
        foreach ((int venom, float health) in ((int, float)[])[(DeadlyVenom, 40), (DilutedVenom, 30), (HarmlessVenom, 30)])
        {
            // A turn has to pass before the venom is in the hand, where the next steps look for
            // it.
            fight.Play();
            Assert.Equal([venom], Venoms(fight));
            Assert.True(BattleArena.Slot(BattleArena.Hand.Single(mark => mark.markType == MarkType.ItemMark), 0));
            fight.Play();
            Assert.Equal(health, fight["health"]);
        }
        Assert.Empty(Venoms(fight));
    }

    [Fact]
    public void The_antidote_finds_a_venom_in_a_slot()
    {
        using var fight = new ItemFight(Antidote, "R1");
        AddMarks(DeadlyVenom);
        fight.Play();
        Assert.True(BattleArena.Slot(BattleArena.Hand.Single(mark => mark.markType == MarkType.ItemMark), 0));
        Assert.True(fight.Use());
        Assert.Empty(Venoms(fight));
        fight.Play();
        // The turn is played with the slot that held the venom, and the full 50 shows that nothing
        // of it was left to hurt.
        Assert.Equal(50, fight["health"]);
    }

    [Fact]
    public void The_antidote_takes_two_venoms_and_looks_into_the_hand_last()
    {
        using var fight = new ItemFight(Antidote, "R1");
        AddMarks(DeadlyVenom);
        fight.Play();
        // The deadly venom is in the hand by now, while these marks have just been added and are
        // not.
        AddMarks(DilutedVenom, HarmlessVenom, 220011);
        fight.Use();
        // The two venoms outside the hand were taken first, which used up the antidote's two. The
        // mark 220011 stays because the antidote does not count it as a venom.
        Assert.Equal([DeadlyVenom, 220011], Venoms(fight));
    }

    /// <summary>
    /// An action of null marks a pair in which the item means nothing to that enemy. The names have
    /// to match character for character, including the space that some have after the number.
    /// </summary>
    [Theory]
    [InlineData(220001, 830001, "830001BrightShadow")]
    [InlineData(220001, 830002, null)]
    [InlineData(220004, 830002, "220004 HotIce")]
    [InlineData(220004, 810001, null)]
    [InlineData(220005, 830003, "220005 ColdLava")]
    [InlineData(220005, 830001, null)]
    [InlineData(220012, 830008, "830008PhantomBreaker")]
    [InlineData(300030, 830004, null)]
    public void An_item_for_a_guardian_reaches_him_and_is_kept_before_any_other(int oid, int enemy, string? action)
    {
        using var fight = new ItemFight(oid, change: plan => plan with { EnemyOid = enemy });
        string? heard = null;
        // Replaces the guardian's reaction with one that records the name, so the test sees what
        // reaches him without its consequences.
        BattleArena.Enemy.UniqueScript.SpecialAction = (name, _) => Task.FromResult(heard = name);
        Assert.Equal((action is not null, action, action is null), (fight.Use(), heard, fight.Item is not null));
    }

    [Theory]
    [InlineData(220004, 830002, 2)]
    [InlineData(220005, 830002, 2)]
    [InlineData(220004, 830003, 2)]
    [InlineData(220005, 830003, 4)]
    [InlineData(220014, 830006, 1)]
    public void However_quickly_they_are_used_one_that_the_guardian_has_nothing_left_to_lose_to_is_kept(int oid, int guardian, int uses)
    {
        // One item more than the guardian can take, so that exactly one must be refused and
        // remain.
        int[] items = [.. Enumerable.Repeat(oid, uses + 1)];
        using var fight = new ItemFight(oid, change: plan => plan with { EnemyOid = guardian, Items = items });
        fight.Player.healthPoints = fight.Player.maxHealthPoints;
        Assert.Equal(uses, UseAllAtOnce(fight));
        Assert.False(fight.Use());
        Assert.NotNull(fight.Item);
    }

    [Fact]
    public void A_lamp_is_kept_when_the_one_before_it_kills()
    {
        using var fight = new ItemFight(220001, change: plan => plan with { EnemyOid = 830001, Items = [.. Enumerable.Repeat(220001, 5)] });
        // Uses three of the five lamps one by one, which leaves two for the moment when they are
        // used together.
        for (int lamp = 0; lamp < 3; lamp++)
            Assert.True(fight.Use());
        fight.Game.Await(Time.After(5000));
        // One hit point is left, so the first of the two lamps kills and the second has no enemy
        // to act on.
        BattleArena.Enemy.BasicData.SetHealthPoint(1);
        Assert.Equal(1, UseAllAtOnce(fight));
    }

    [Fact]
    public void A_second_antidote_is_kept_when_the_first_takes_all_venom()
    {
        using var fight = new ItemFight(Antidote, "R1", plan => plan with { Items = [Antidote, Antidote] });
        AddMarks(DeadlyVenom, DeadlyVenom);
        fight.Play();
        // One antidote takes two venoms, and there are two. The second finds none left and must
        // not be spent.
        Assert.Equal(1, UseAllAtOnce(fight));
        Assert.Empty(Venoms(fight));
    }

    /// <summary>
    /// Starts a use of each copy of the fight's item before awaiting any, and returns how many were
    /// accepted. The copies are listed first, because a use can remove its item from the bag while
    /// the uses are still being started.
    /// </summary>
    private static int UseAllAtOnce(ItemFight fight)
    {
        Task<bool[]> uses = Task.WhenAll(fight.Run.DungeonInventoryConsumables.Where(item => item.oId == fight.Item!.oId).ToList()
            .Select(item => Bag.UseItem(item)));
        fight.Game.Await(uses);
        return uses.Result.Count(isUsed => isUsed);
    }

    /// <summary>
    /// Leaves the bag without the item under test, so that a test can note the numbers first and
    /// then obtain it.
    /// </summary>
    private static ItemFight Start(int oid) => new(oid, change: plan => plan with { Items = [], HealthPoints = 1000, Energy = 5 });

    /// <summary>Tells how the player's numbers have changed since now, as in "attack+1 health-100".</summary>
    private static Func<string> Watch(Sparring fight)
    {
        float[] before = [.. numbers.Select(number => fight[number])];
        // Unchanged numbers are left out, so no change at all gives an empty text. Rounding to
        // four decimals removes float remainders: a multiplier that goes from 1 to 1.05 reads
        // "multiplier+0.05". The invariant culture keeps the decimal point on machines set to a
        // comma.
        return () => string.Join(' ',
            from number in numbers.Index()
            let change = MathF.Round(fight[number.Item] - before[number.Index], 4)
            where change != 0
            select number.Item + change.ToString("+0.####;-0.####", CultureInfo.InvariantCulture));
    }

    private static void AddMarks(params int[] oids) =>
        Array.ForEach(oids, oid => GameManager.Instance.AddToGameContainer(AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)));

    /// <summary>
    /// Lists the oids of the marks that carry an item, venom or not, in rising order. Plain marks
    /// give null, which OfType drops.
    /// </summary>
    private static IEnumerable<int> Venoms(Sparring fight) =>
        fight.Run.RunMarkEntities.Select(mark => mark.itemMarkSO?.oId).OfType<int>().Order();

    /// <summary>Gives a point of attack whenever an item is used.</summary>
    private sealed class Drum : HeldEffectItem
    {
        /// <summary>
        /// Start and end must name the same method of the same object, or the listener would stay
        /// after its item has gone.
        /// </summary>
        protected override void StartHoldEffect() => RogueActionHandler.Instance.RegistConsumeUsed(Beat);

        protected override void EndHoldEffect() => RogueActionHandler.Instance.UnRegistConsumeUsed(Beat);

        /// <summary>
        /// Nothing lasting is granted, so a change of attack can come from the beats alone.
        /// </summary>
        protected override Task GrantLastingGainAsync() => Task.CompletedTask;

        private Task Beat(ItemSO _)
        {
            Player.ModifyAttackPower(1);
            return Task.CompletedTask;
        }
    }
}
