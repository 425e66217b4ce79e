/*
 * Plays event rooms from the offered options to the room cards that follow, and checks conditions,
 * prices, warnings, results and saved progress. Most tests build a definition with Running or
 * Offering, open it in an EventVisit, choose the first option and let PlayToTheCards return the
 * result lines. The visit's callback changes the run before the event is offered, and its
 * Checkpoints let a test restart from a saved state. Tests of EventRoomService and
 * EventConfigLoader alone need only a started fight. Panel, Current and the other short names come
 * from the static import of EventVisit.
 */
using static Game.Tests.Events.EventVisit;

namespace Game.Tests.Events;

public sealed class EventRoomTests
{
    /// <summary>
    /// For tests that tap, wait for scene objects or watch cards move; the others do without views.
    /// </summary>
    private static BattlePlan Seen => Fights.Plain with { HasViews = true };

    [Fact]
    public void An_event_and_a_choice_of_blessings_do_not_cover_each_other()
    {
        using TestGame game = Fights.Start(Seen);
        game.Await(BattleArena.WinAsync());
        BattleArena.Battle.WalksMapAlone = false;
        // Not awaited, since the room goes on until its event is over and the test has to act in
        // the meantime.
        BattleArena.EnterEventRoomAsync("EV_S2_WELL").Forget();
        game.Until(() => BattleArena.Battle.isCombatMapActive);
        game.Step(frames: 30, seconds: 0.1f);
        GameManager.Instance.EnqueueBuffSelection(BuffType.FIRE, BuffLogicType.GraceBuff).Forget();

        // The blessing was queued first, so the event has to wait although its room is already
        // entered.
        game.Await(RewardManager.Instance.ProceedAfterAllRewardsClaimedAsync(GameInfoManager.Instance.getCurrentRoomInfo()));
        game.Step(frames: 30, seconds: 0.1f);

        Assert.True(Panel == null);
        game.Tap(RunningChooseBuffPanelUICtrl.AbandonName);
        game.Until(() => Panel != null && Panel.IsChoosing);

        // Now the other way round: the event is open and the blessing must wait until an option is
        // confirmed.
        GameManager.Instance.EnqueueBuffSelection(BuffType.FIRE, BuffLogicType.GraceBuff).Forget();
        game.Step(frames: 30, seconds: 0.1f);

        Assert.True(RunningChooseBuffPanelUICtrl.Instance == null);
        game.Tap(Panel!.Cards[0]);
        game.Tap(Panel.confirmButton);
        game.Until(() => RunningChooseBuffPanelUICtrl.Instance != null);
    }

    [Fact]
    public void A_result_says_only_below_the_last_change_what_the_health_maximum_has_come_to()
    {
        using TestGame game = Fights.Start(Fights.Plain);
        BattleArena.Player.maxHealthPoints = 112;
        string[] lines = ["生命上限 -10%", "水晶 -5", "生命上限 +25%"];
        // The maximum is already final when the lines are told, so 112 would be wrong below the
        // -10% line. Only the last line about the maximum gets it, and the crystal line gets
        // nothing.
        Assert.Equal(["", "", "结算后是112"], lines.Index().Select(line => EventResultSigns.Explain(lines, line.Index)));
    }

    /// <summary>
    /// The number is the highest count that still holds: it must pass and one more must fail. For 0
    /// even a count of 0 must fail, as for the unknown effect 'Glitter' and the unknown type
    /// 'CRYSTALS'.
    /// </summary>
    [Theory]
    [InlineData("'type': 'CRYSTAL_GTE'", 40)]
    [InlineData("'type': 'ATTACK_GTE'", 7)]
    [InlineData("'type': 'MARK_COUNT'", 5)]
    [InlineData("'type': 'MARK_VALUE_COUNT', 'amount': 3", 3)]
    [InlineData("'type': 'MARK_COLOR_COUNT'", 2)]
    [InlineData("'type': 'MARK_NUMBER_TYPE', 'effect': 'burn'", 1)]
    [InlineData("'type': 'MARK_EFFECT', 'effect': 'GOLD'", 1)]
    [InlineData("'type': 'MARK_EFFECT', 'effect': 'Glitter'", 0)]
    [InlineData("'type': 'BUFF_FAMILY_COUNT', 'family': 'war', 'families': [null, 'Fire', 'Nobody']", 3)]
    [InlineData("'type': 'BUFF_FAMILY_DISTINCT'", 3)]
    [InlineData("'type': 'BUFF_FAMILY_SAME'", 2)]
    [InlineData("'type': 'TAGGED_BUFF_COUNT'", 1)]
    [InlineData("'type': 'ZONE_ELITE_KILLS'", 3)]
    [InlineData("'type': 'ZONE_ENFORCED_KILLS'", 0)]
    [InlineData("'type': 'CRYSTALS'", 0)]
    public void A_condition_holds_up_to_what_the_player_has(string condition, int has)
    {
        using TestGame game = Fights.Start(Fights.Plain with { AttackPower = 7 });
        Current.CrystalCount = 40;
        Current.RunMarkEntities[0].numberType = [NumberType.Burn];
        Current.RunMarkEntities[1].numberEffect = NumberEffect.Gold;
        // The slice is a new list of the same mark objects, so the run's own marks lose their
        // colour and two keep theirs.
        Current.RunMarkEntities[..3].ForEach(mark => mark.colorType = ColorType.None);
        // Two of FIRE, one of WAR and one of CHAOS make three distinct families and two of the
        // same. War together with Fire gives 1 + 2 = 3, where null and 'Nobody' add nothing. The
        // blessing with two tags counts once.
        foreach ((int id, BuffType god) in new[] { BuffType.FIRE, BuffType.FIRE, BuffType.WAR, BuffType.CHAOS }.Index())
            Current.SelectedGraceBuffDict[id] =
                new RogueBuffBase { rogueType = god, tags = id == 0 ? [new Golden(), new GreatPower()] : [] };
        // Kills add up by their count, 1 + 2 = 3. The nine in Lava belong to another land and are
        // left out.
        Current.GameSaveData.KilledEliteEnemies.AddRange(
            [new() { count = 1 }, new() { count = 2 }, new() { count = 9, location = EnemyLocation.Lava }]);

        Assert.Equal(has > 0, Holds(has));
        Assert.False(Holds(has + 1));

        // Wrapping the condition in ANY_OF beside a null also shows that an empty alternative
        // neither holds nor throws. JSON needs double quotes, so the single ones that keep the
        // rows readable are replaced.
        bool Holds(int count) => EventRoomService.IsUnlockSatisfied(
            GameJson.Read<EventUnlockData>($$"""{ 'type': 'ANY_OF', 'anyOf': [null, { {{condition}}, 'count': {{count}} }] }"""
                .Replace('\'', '"')));
    }

    [Fact]
    public void A_filthy_mark_is_neither_small_nor_of_a_colour()
    {
        using TestGame game = Fights.Start();
        // Ten red marks would meet both conditions if their colour counted; being item marks, they
        // must not.
        Current.RunMarkEntities = [.. Enumerable.Range(0, 10).Select(_ => new MarkEntity { markType = MarkType.ItemMark, colorType = ColorType.Red })];

        Assert.False(EventRoomService.IsUnlockSatisfied(new() { type = EventConditions.MarkValueCount, amount = 1 }));
        Assert.False(EventRoomService.IsUnlockSatisfied(new() { type = EventConditions.MarkColorCount }));
    }

    [Fact]
    public void A_land_tells_each_of_its_events_once_and_the_next_land_tells_the_shared_ones_again()
    {
        using TestGame game = Fights.Start();
        List<string> seen = [];
        // The roll returns null once every event of the land is seen. The loop ends only because
        // each id is added under its key.
        while (EventConfigLoader.RollEventIdForZone(EnemyLocation.Lava, seen) is { } id)
            seen.Add(EventConfigLoader.SeenKey(EnemyLocation.Lava, id));

        List<string> shared = EventConfigLoader.GetConfig()!.sharedPool;
        // Both sides are sorted, so the order of the rolls is free, while an event told twice or
        // left out would show.
        Assert.Equal(KeysOf(EnemyLocation.Lava), seen.Order());
        // Keys carry the land, so what was seen in Lava takes nothing from Rock, not even the
        // shared events.
        Assert.Equal(KeysOf(EnemyLocation.Rock).Count(), EventConfigLoader.CountAvailableEvents(EnemyLocation.Rock, seen));
        int sharedRolls = Enumerable.Range(0, 2000)
            .Count(_ => shared.Contains(EventConfigLoader.RollEventIdForZone(EnemyLocation.Rock, seen)!));
        // About two fifths of the rolls, 800 of 2000, should be shared events. The band of 80
        // either way leaves room for chance, and seen does not change between rolls.
        Assert.InRange(sharedRolls, 720, 880);

        IEnumerable<string> KeysOf(EnemyLocation land) =>
            shared.Concat(EventConfigLoader.GetZonePool(land)!).Select(id => EventConfigLoader.SeenKey(land, id)).Order();
    }

    [Fact]
    public void Where_all_is_locked_the_first_plain_option_is_open_and_hidden_ones_come_last()
    {
        var never = new EventUnlockData { type = "CRYSTAL_GTE", count = 9999 };
        var definition = new EventDefinition
        {
            eventId = "TEST",
            options =
            [
                new() { kind = "hidden", unlock = new() { type = "CRYSTAL_GTE", count = 50 } },
                new() { unlock = never },
                new() { unlock = never },
            ],
        };
        // With no crystals the hidden option is left out and both plain ones are locked. The first
        // of them is opened all the same, so that the player can go on.
        using (new EventVisit(definition, Fights.Plain, () => Current.CrystalCount = 0))
            Assert.Equal([(1, false), (2, true)], Panel.Cards.Select(card => (card.OptionIndex, card.IsLocked)));
        // With 50 crystals the hidden option is open, so no plain one has to be unlocked. It
        // stands last but keeps its index 0 from the definition, which tells which option a card
        // stands for.
        using (new EventVisit(definition, Fights.Plain, () => Current.CrystalCount = 50))
            Assert.Equal([(1, true), (2, true), (0, false)], Panel.Cards.Select(card => (card.OptionIndex, card.IsLocked)));
    }

    [Fact]
    public void More_orbs_than_the_bag_has_slots_are_sold_to_a_player_who_holds_none()
    {
        EventDefinition definition = Running("[{ 'op': 'SPEND_CRYSTAL' }, { 'op': 'GRANT_ITEM', 'oid': 210001, 'count': 6 }]");
        using var visit = new EventVisit(definition, Fights.Plain, () => Current.DungeonInventoryConsumables.Clear());

        Assert.True(visit.ChooseFirstOption());
        Assert.Equal("命运变换球 ×6", visit.PlayToTheCards()[^1]);
        // The six orbs share one entry with a stack of 6, so they do not need a slot each.
        Assert.Equal(6, Assert.Single(Current.DungeonInventoryConsumables).collapseNum);
    }

    [Fact]
    public void A_room_whose_event_nobody_can_pay_for_leads_straight_on()
    {
        EventDefinition definition = Running("[{ 'op': 'SPEND_CRYSTAL', 'amount': 9999 }]");
        // Only the option for 9999 crystals remains, which the player cannot pay.
        definition.options.RemoveAt(1);
        using var visit = new EventVisit(definition, Seen);

        Assert.True(IsAtCards);
        // Being at the cards is not enough: one of them must really be within reach of a tap.
        visit.Game.Until(() => App.Current.Scenes.FindAll<RoomSelectSlotCtrl>()
            .Exists(card => Engine.Testing.Finger.CanTap(card.Object)), 5);
    }

    [Fact]
    public void An_announced_orb_outlasts_a_restart_and_is_the_one_that_is_granted()
    {
        // The null branch must be passed over. The weight of 9999 makes 230011 all but certain to
        // be drawn first.
        EventDefinition definition = Running("""
            [{ 'op': 'RANDOM', 'branches': [
                { 'ops': [{ 'op': 'GRANT_ITEM', 'oid': 230009 }] }, null,
                    { 'weight': 9999, 'ops': [{ 'op': 'GRANT_ITEM', 'oid': 230011 }] }] }]
            """);
        definition.options[0].optionId = "orb";
        definition.options[0].effectText = "{colorOrbName} {colorOrbOid}";
        using var visit = new EventVisit(definition, Fights.Plain);
        string announced = EventRoomService.GetOptionEffectText(definition.options[0]);
        // From here a new draw would almost surely give 230009, so an unchanged text proves that
        // the first draw was kept. Half of the largest int still leaves room to add the other
        // weights without overflow.
        definition.options[0].ops[0].branches[0].weight = int.MaxValue / 2;

        visit.RestartFrom(visit.Checkpoints[^1]);
        Assert.Equal(announced, EventRoomService.GetOptionEffectText(definition.options[0]));
        Assert.EndsWith(" 230011", announced);
        // The restart enters the room again but must not note its event a second time.
        Assert.Single(Current.GameSaveData.SeenEventIds);
        visit.ChooseFirstOption();
        Assert.Equal([$"获得【{announced.Split(' ')[0]}】×1"], visit.PlayToTheCards());

        // This checkpoint was saved after the orb had been granted, so the line says it is settled
        // and gives no second orb.
        visit.RestartFrom(visit.Checkpoints[^3]);
        Assert.Equal([$"【{announced.Split(' ')[0]}】（已结算）"], visit.PlayToTheCards());
    }

    [Theory]
    [InlineData("{ 'op': 'BUFF_PICK', 'family': 'HUNTER' }", "这一局没有猎人神，由")]
    [InlineData("{ 'op': 'PRAYER_GRANT', 'family': 'HUNTER' }", "这一局没有猎人神，由")]
    [InlineData("{ 'op': 'BUFF_PICK', 'family': 'MOST_HELD' }", "你还没有恩泽祝福，由")]
    public void The_option_names_the_god_who_gives_for_one_that_the_run_lacks(string gift, string reason)
    {
        EventDefinition definition = Running($"[{{ 'op': 'SPEND_CRYSTAL', 'amount': 1 }}, {gift}]");
        using var visit = new EventVisit(definition, Fights.Plain, () =>
        {
            Current.CrystalCount = 1;
            // The god is taken out of the run and his pools are emptied too, so no blessing of his
            // can be found by either way.
            Current.GameSaveData.SelectedBuffTypes.Remove(BuffType.HUNTER);
            foreach (var pool in Current.CurrentGameData.BuffSODict[BuffType.HUNTER].Values.SelectMany(kind => kind.Values))
                pool.Clear();
        });
        string told = Assert.Single(EventRoomService.CaveatsOf(definition.options[0]));
        Assert.StartsWith(reason, told);

        // The god who stands in must be saved: a new choice after the restart could name another
        // one.
        visit.RestartFrom(visit.Checkpoints[^1]);
        Assert.Equal([told], EventRoomService.CaveatsOf(definition.options[0]));
        visit.ChooseFirstOption();
        visit.PlayToTheCards();
        // BUFF_PICK and PRAYER_GRANT fill different lists, so both are searched for the one
        // blessing given. Its god must be the one the option named.
        RogueBuffBase given = Assert.Single(EventRoomService.OwnedGraceBuffs().Concat(Current.SelectedPreyerBuffs));
        Assert.EndsWith($"由{RunningPanelCtrl.GetBuffTypeName(given.rogueType)}赐福", told);
    }

    [Theory]
    [InlineData("{ 'op': 'BUFF_PICK', 'rarity': 'Epic' }", "Epic", "史诗祝福已给完，改挑品质低一些的")]
    [InlineData("{ 'op': 'BUFF_PICK', 'rarity': 'Epic', 'family': 'WAR' }", "Epic", "史诗祝福已给完，改挑品质低一些的")]
    [InlineData("{ 'op': 'BUFF_PICK', 'rarity': 'Rare', 'strict': true }", "Rare", "已没有这样的祝福可给，改得20水晶")]
    [InlineData("{ 'op': 'BUFF_PICK', 'family': 'WAR' }", "Common Rare Epic Legendary", "已没有这样的祝福可给，改得20水晶")]
    public void An_option_says_when_the_choice_that_it_promises_is_gone(string gift, string gone, string told)
    {
        EventDefinition definition = Running($"[{gift}]");
        using var visit = new EventVisit(definition, Fights.Plain, () =>
        {
            // The rarities are emptied for every god, so turning to another god cannot help.
            foreach (var kinds in Current.CurrentGameData.BuffSODict.Values)
            {
                foreach (string rarity in gone.Split(' '))
                    kinds[BuffLogicType.GraceBuff][Enum.Parse<RogueBuffRarity>(rarity)].Clear();
            }
        });
        int crystals = Current.CrystalCount;
        Assert.Equal([told], EventRoomService.CaveatsOf(definition.options[0]));

        visit.ChooseFirstOption();
        visit.PlayToTheCards();
        // The warning decides what is expected. Where it promises 20水晶, no blessing and 20
        // crystals are due, as for the strict Rare pick; otherwise one blessing of lower quality
        // and no crystals.
        Assert.Equal(told.EndsWith("20水晶") ? (0, 20) : (1, 0), (EventRoomService.OwnedGraceBuffs().Count, Current.CrystalCount - crystals));
    }

    [Fact]
    public void An_exchange_that_finds_nothing_better_is_told_before_and_leaves_the_blessing()
    {
        const int Rare = 530039;
        EventDefinition definition = Running("[{ 'op': 'BUFF_REROLL_OWNED' }]");
        // The run holds one blessing and the Epic pools are empty, so the exchange finds nothing
        // to give for it.
        using var visit = new EventVisit(definition, Fights.Plain with { Blessings = [Rare] }, () =>
        {
            foreach (var kinds in Current.CurrentGameData.BuffSODict.Values)
                kinds[BuffLogicType.GraceBuff][RogueBuffRarity.Epic].Clear();
        });
        Assert.Equal(["史诗祝福已给完，换不了时改得20水晶"], EventRoomService.CaveatsOf(definition.options[0]));

        visit.ChooseFirstOption();
        Assert.Equal(["恩泽池已空，无法重铸：水晶 +20"], visit.PlayToTheCards());
        // The crystals are paid instead of the exchange, so the old blessing must still be there.
        Assert.Equal(Rare, Assert.Single(EventRoomService.OwnedGraceBuffs()).oId);
    }

    [Fact]
    public void The_last_one_who_can_give_what_is_promised_gives_it()
    {
        using var visit = new EventVisit(Running("[]"), Fights.Plain);
        // Only HUNTER keeps Epic blessings. Emptying the inner lists leaves the dictionary itself
        // unchanged while it is read.
        foreach (var (god, kinds) in Current.CurrentGameData.BuffSODict.Where(one => one.Key != BuffType.HUNTER))
            kinds[BuffLogicType.GraceBuff][RogueBuffRarity.Epic].Clear();

        var epic = new EventOpData { op = EventOps.BuffPick, rarity = "Epic" };
        // Asked twenty times, because a single pick could hit the right god by luck.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(BuffType.HUNTER, EventRoomService.ResolvePickBuffType(epic)));
    }

    [Fact]
    public void A_failing_operation_costs_the_player_only_itself_and_the_choices_after_it()
    {
        using var visit = new EventVisit(Running("""
            [{ 'op': 'GRANT_GOLD', 'amount': 3 }, { 'op': 'HEAL_PCT', 'amount': 10 },
                { 'op': 'BUFF_PICK' }, { 'op': 'GRANT_GOLD', 'amount': 4 }]
            """), Fights.Plain);
        int gold = Current.GoldCount;
        visit.Game.ExpectsErrors = true;
        // Without the player object the healing fails. The pick after it is given up as well,
        // although nothing is wrong with it, while both grants of gold go through: 3 + 4 = 7.
        BattleArena.Player.DestroyNow();

        visit.ChooseFirstOption();
        Assert.Equal(["金币 +3", "生命恢复（未结算）", "恩泽祝福选取（未结算）", "金币 +4", "（部分效果未能结算）"], visit.PlayToTheCards());
        Assert.Equal(gold + 7, Current.GoldCount);
    }

    [Fact]
    public void A_choice_that_cannot_open_is_told_as_unsettled_and_leaves_no_claim()
    {
        // The pick sits inside a random branch, so the failure has to be reported from a nested
        // operation too.
        using var visit = new EventVisit(Running("[{ 'op': 'RANDOM', 'branches': [{ 'ops': [{ 'op': 'BUFF_PICK' }] }] }]"), Fights.Plain);
        visit.Game.ExpectsErrors = true;
        // The panel can no longer be loaded, so the choice fails while it opens.
        Assets.TakeOut(ForestMainUIPanels.runningChooseBuffPanel);

        visit.ChooseFirstOption();
        Assert.Equal(["恩泽祝福选取（未结算）", "（部分效果未能结算）"], visit.PlayToTheCards());
        // A claim that stayed open would still be reported as in progress after the room is over.
        Assert.False(RewardManager.Instance.IsRewardClaimInProgress);
    }

    [Fact]
    public void A_screen_that_cannot_open_does_not_hold_the_run()
    {
        // The panel is taken out in the callback because the visit opens the event while it is
        // being constructed.
        using var visit = new EventVisit(Running("[]"), Fights.Plain, () => Assets.TakeOut(ForestMainUIPanels.runningEventPanel));
        visit.Game.ExpectsErrors = true;

        Assert.True(IsAtCards);
    }

    [Fact]
    public void A_run_that_ends_while_the_cards_leave_takes_no_option_and_saves_none()
    {
        using var visit = new EventVisit(Running("[{ 'op': 'GRANT_GOLD', 'amount': 3 }]"), Seen);
        // Held in a variable so that the same record can be read after the run has ended.
        EventRoomRuntimeData record = EventVisit.Record;
        visit.ChooseFirstOption();

        GameManager.Instance.PlayerDeath();
        // Twelve steps of 0.25 make three seconds, time for a late continuation to settle the
        // option. The phase must still be the choosing one.
        visit.Game.Step(12, 0.25f);

        Assert.Equal(EventRoomRuntimeData.PhaseChoosing, record.phase);
        Assert.True(Panel == null);
    }

    [Fact]
    public void An_armed_card_at_the_foot_of_a_long_list_scrolls_into_sight()
    {
        EventDefinition definition = Offering(new());
        definition.options.AddRange([new(), new(), new(), new(), new()]);
        using var visit = new EventVisit(definition, Fights.Plain);
        visit.Wait(() => Panel.IsChoosing);
        Rect window = Panel.Cards[0].Object.GetInParents<ScrollView>()!.Viewport.ScreenRect();

        // Goes down, on to the last card and back to the first, so scrolling is tested both ways.
        foreach (EventOptionCardCtrl card in (EventOptionCardCtrl[])[Panel.Cards[4], Panel.Cards[6], Panel.Cards[0]])
        {
            Panel.ArmCard(card);
            visit.Game.Step(10, 0.05f);
            // With both corners inside the viewport, the whole card is in sight and not just a
            // part of it.
            Assert.True(window.Contains(card.body.ScreenRect().Min) && window.Contains(card.body.ScreenRect().Max));
        }
    }

    [Fact]
    public void The_whole_game_takes_up_a_choice_of_blessing_and_of_marks_at_every_checkpoint()
    {
        using var visit = new EventVisit(Running("""
            [{ 'op': 'BUFF_PICK', 'family': 'thunder', 'tagPicked': 'Golden' },
             { 'op': 'MARK_ADJUST', 'count': 2, 'effects': ['Union'], 'alsoType': 'Iron' }]
            """), Seen);
        visit.ChooseFirstOption();
        // Remembers where the checkpoints after the choice begin; earlier ones would still offer
        // the options.
        int firstAfterChoice = visit.Checkpoints.Count;
        IReadOnlyList<string> lines = visit.PlayToTheCards();
        string picked = Assert.Single(EventRoomService.OwnedGraceBuffs()).ObjectName;
        Assert.Equal(["已选取恩泽祝福", $"「{picked}」附加【黄金】标签", "2个刻印获得【协力】效果，类型改变为【钢铁】"], lines);

        // The slice is taken once, so checkpoints added by a replay do not join the loop.
        foreach (byte[] checkpoint in visit.Checkpoints[firstAfterChoice..])
        {
            visit.RestartFrom(checkpoint);
            visit.PlayToTheCards();
            // Exactly one blessing with exactly one tag: a replay that repeated a settled step
            // would leave two. The marks below are checked for the same reason.
            Assert.IsType<Golden>(Assert.Single(Assert.Single(EventRoomService.OwnedGraceBuffs()).tags));
            Assert.Equal(2,
                Current.RunMarkEntities.Count(mark => mark is { numberEffect: NumberEffect.Union, numberType: [NumberType.Iron] }));
        }
    }

    /// <summary>
    /// With 10 crystals a price of 10 is just affordable and 11 is not. The last row can pay the
    /// price but lacks the item.
    /// </summary>
    [Theory]
    [InlineData(10, false, true)]
    [InlineData(11, false, false)]
    [InlineData(10, true, false)]
    public void An_option_is_affordable_only_with_both_its_crystals_and_its_items(int price, bool wantsItem, bool isAffordable)
    {
        using TestGame game = Fights.Start();
        GamePlayInfo.Current.CrystalCount = 10;
        // An empty bag makes sure that the item asked for below is missing.
        GamePlayInfo.Current.DungeonInventoryConsumables.Clear();
        var option = new EventOptionDefinition { ops = [new() { op = EventOps.SpendCrystal, amount = price }] };
        if (wantsItem)
            option.ops.Add(new EventOpData { op = EventOps.SpendItem, oid = 210002 });

        Assert.Equal(isAffordable, EventRoomService.CanAffordOption(option));
    }
}
