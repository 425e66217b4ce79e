/*
 * Checks the cards that offer the next room: which kinds appear, how earlier rooms bend their
 * weights, and what the rooms drop. The large test wanders through 2000 seeded runs and hands each
 * choice to BrokenChoiceRule and each card to BrokenDropRule, which return the name of a broken
 * rule or null. The smaller tests pin single numbers and cases of the same machinery. All but a
 * few share the run set up by StartRun, in which every blessing is on offer.
 */
using static KelmoroScript.Model.RoomType;

namespace Game.Tests.Run;

public sealed class RoomCardTests : RunTest
{
    protected override TestGame StartRun()
    {
        TestGame game = base.StartRun();
        SampleRun.OfferEveryBlessing();
        return game;
    }

    [Fact]
    public void Every_room_of_thousands_of_runs_keeps_the_rules()
    {
        using var game = StartRun();
        // Prayer rooms are locked behind this recipe, and their name is among those that must have
        // been seen at the end.
        CompleteRecipe(GameInfoManager.PrayerRoomUnlockRecipeId);
        HashSet<string?> seen = [];
        for (ulong seed = 1; seed <= 2000; seed++)
        {
            // Runs through 0 to 199 crystals, so that choices are made both for poor and for rich
            // players.
            Run.CrystalCount = (int)seed % 200;
            // A random room needs five graces, as BrokenDropRule demands. These five make sure
            // that the later runs can offer one.
            if (seed == 1500)
                Enumerable.Range(530000, 5).ToList().ForEach(oid => Grant(Blessing(oid)));
            List<RoomType> zoneSoFar = [];
            // The cards looked at belong to the room after this index, so the walk stops one short
            // of the final room.
            foreach (int index in SampleRun.Wander(seed).TakeWhile(index => index < GameInfoManager.FinalRoomIndex))
            {
                // Every seventh room closes a zone. The list then starts empty, because the cards
                // drawn there already belong to the next zone; in room 9 it holds rooms 8 and 9.
                zoneSoFar = index % 7 == 0 ? [] : [.. zoneSoFar, Room.RoomType];
                List<RoomSelectParam> cards = Manager.getRoomList();
                // Max passes over nulls, so it is null only if no card breaks a rule. The drops
                // are looked at only when the choice itself is in order.
                if ((BrokenChoiceRule(index + 1, cards, zoneSoFar) ?? cards.Select(card => BrokenDropRule(index + 1, card)).Max()) is { } rule)
                    Assert.Fail($"seed {seed}, room {index + 1}: {rule}");
                seen.UnionWith(cards.Select(card => card.DisplayName));
            }
        }
        // Fails if some kind was not offered in any run, which would leave its rules untested.
        Assert.Equal([.. RoomConfigLoader.GetConfig()!.roomTypes.Select(kind => kind.displayName), "祈愿怪物房间", "随机房间"], seen);
    }

    // The rooms entered from the given index on, the kind asked about, and its weight as a share of the configured one.
    [Theory]
    [InlineData(8, new[] { NORMAL }, TRADE, 8f / 9)]
    [InlineData(8, new[] { NORMAL, NORMAL }, NORMAL, 0.9f)]
    [InlineData(8, new[] { NORMAL, NORMAL, NORMAL }, DUAL_CHALLENGE, 0.45f)]
    [InlineData(8, new[] { NORMAL, NORMAL, NORMAL }, TRADE, 1.35f * 0.4f)]
    [InlineData(8, new[] { TRADE, NORMAL, NORMAL }, TRADE, 0)]
    [InlineData(14, new[] { TRADE, NORMAL }, TRADE, 0)]
    [InlineData(14, new[] { TRADE, NORMAL, NORMAL }, TRADE, 1.1f * 0.5f)]
    [InlineData(8, new[] { WORKSHOP }, WORKSHOP, 0.9f * 0.35f)]
    [InlineData(8, new[] { WORKSHOP, NORMAL }, WORKSHOP, 0.9f * 0.7f)]
    [InlineData(8, new[] { EVENT }, EVENT, 0.9f * 0.2f)]
    [InlineData(8, new[] { EVENT, NORMAL }, EVENT, 0.9f * 0.5f)]
    [InlineData(8, new[] { NORMAL, NORMAL, NORMAL, NORMAL }, EVENT, 40f / 30)]
    public void The_rooms_behind_bend_the_weights(int from, RoomType[] entered, RoomType kind, float share)
    {
        using var game = StartRun();
        Save.ResetData();
        Run.CrystalCount = 120;
        // Replays the rooms in order: type and index are set as the arguments are evaluated, and
        // then the pacing state is updated. Three rooms from 8 on end at room 10, so the weights
        // are those for room 11.
        foreach ((int step, RoomType room) in entered.Index())
            Manager.UpdateRoomPacingState(Room.RoomType = room, Save.RoomIndex = from + step);
        int next = Save.RoomIndex + 1;
        float configured = RoomConfigLoader.GetBaseWeights(RoomConfigLoader.GetZoneFromRoomIndex(next))[kind];
        // Divided by the configured weight, so the test holds the factors and not the
        // configuration. Three normal rooms give a shop 1.35 * 0.4 = 0.54 of its weight.
        Assert.Equal(share, Manager.BuildEffectiveRoomWeights(next)[kind] / configured, 0.001f);
    }

    [Theory]
    [InlineData(2, 1, 120, 12)]
    [InlineData(1, 3, 36, 3)]
    [InlineData(1, 0, 0, 0)]
    public void Enemies_grow_along_the_configured_curve(int room, int divisor, int health, int attack)
    {
        using var game = StartRun();
        // The expected numbers agree with 10 * room + 100, divided by the last parameter and cut
        // down: room 2 gives 120, and room 1 gives 110 / 3 = 36. Attack is a tenth of that, 12 and
        // 3. A divisor of 0 yields 0 and no failure.
        Run.CurrentGameData.EnemyDungeonParams = [0, 10, 100, divisor];
        Save.RoomIndex = room;
        Manager.GenerateCurrentRoomData(Manager.BuildFirstRoomParam());
        Assert.Equal((health, attack), (Room.EnemyInitHealthPoint, Room.EnemyInitAttackPower));
    }

    [Fact]
    public void The_wait_for_an_event_grows_with_each_choice_that_offers_none()
    {
        using var game = StartRun();
        EventConfigData events = EventConfigLoader.GetConfig()!;
        // An empty configuration leaves no event to offer, so the gap cannot fall back to zero by
        // chance. The real one is put back before the second half.
        EventConfigLoader.Use(new EventConfigData());
        List<int> gaps = [];
        for (int room = 2; room <= 9; room++)
        {
            // Rooms with a fixed kind have to be entered as that kind; the rest are taken as
            // normal.
            Enter(RoomConfigLoader.GetSpecifiedRoomType(room) ?? NORMAL);
            gaps.Add(Save.EventOfferGap);
        }
        // The boss room draws the first cards of the next zone.
        Assert.Equal([3, 3, 3, 3, 3, 2, 3, 3], gaps);

        EventConfigLoader.Use(events);
        // Draws up to 100 times and stops at the first choice with an event, so the gap read next
        // is the one this very choice has left.
        Assert.Contains(Enumerable.Range(0, 100), _ => Manager.GenerateRoomChoices(3).Exists(card => card.RoomType == EVENT));
        Assert.Equal(0, Save.EventOfferGap);
    }

    [Theory]
    [InlineData(5, BuffType.NOURISH, true)]
    [InlineData(4, BuffType.NOURISH, false)]
    [InlineData(5, BuffType.THUNDER, false)]
    [InlineData(5, BuffType.FIRE, false)]
    public void A_random_room_makes_up_for_a_favourite_element_that_no_card_offers(int graces, BuffType offered, bool isOpen)
    {
        // THUNDER and FIRE tie as favourites with two each, and a card with either keeps the gate
        // shut. WAR is owned more often and lies on the first card, yet does not stop the gate
        // from opening.
        Dictionary<BuffType, int> owned = new() { [BuffType.THUNDER] = 2, [BuffType.FIRE] = 2, [BuffType.NOURISH] = 1, [BuffType.WAR] = 9 };
        RoomSelectParam[] cards = [Card(NORMAL, BuffType.WAR), Card(TRADE, BuffType.NOURISH), Card(NORMAL, offered)];

        Assert.Equal(isOpen, RandomRoomService.IsGateOpen(graces, owned, cards));
        // Only the last card may be converted, although the first is a normal room too.
        Assert.Equal([2], RandomRoomService.GetConvertibleRoomIndices(cards));

        static RoomSelectParam Card(RoomType kind, BuffType god) => new() { RoomType = kind, ResolvedDrops = [new() { BuffType = god }] };
    }

    [Fact]
    public void Drops_repeat_a_god_only_when_no_other_has_anything_left()
    {
        using var game = StartRun();
        // WAR weighs nothing, and SPACE must not appear in spite of its 90, so only THUNDER and
        // FIRE are left for three drops.
        Run.CurrentGameData.BuffTypeProbability =
            new() { [BuffType.WAR] = 0, [BuffType.THUNDER] = 10, [BuffType.SPACE] = 90, [BuffType.FIRE] = 10 };
        DropTemplate[] templates = [new() { dropType = "BUFF" }, new() { dropType = "buff" }, new() { dropType = "BUFF", count = 2 }];
        List<ResolvedDropItem> drops = Manager.ResolveDropTemplates(templates);
        // The first two drops must be the two different gods, whichever came first. The second
        // template also shows that the case of the drop type does not matter.
        Assert.Equal("1,4", GameInfoManager.GetBuffSignature(drops[..2]));
        // With both gods used up the third drop has to repeat one. The template with a count of 2
        // still gives a single blessing, so there are three drops in all.
        Assert.True(drops is [_, _, { BuffType: BuffType.THUNDER or BuffType.FIRE }]);

        // Once the dictionary is set up anew no god has anything to give here, and each drop turns
        // into an open offer without a god.
        Run.CurrentGameData.InitBuffSODict();
        drops = Manager.ResolveDropTemplates(templates);
        Assert.All(drops, drop => Assert.True(drop is { IsRandomBuffOffer: true, BuffType: BuffType.DEFAULT }));
    }

    [Fact]
    public void The_prayer_branch_trades_all_graces_for_one_prayer()
    {
        using var game = StartRun();
        List<ResolvedDropItem> drops =
        [
            new() { Type = DropType.GOLD }, new() { BuffType = BuffType.FIRE },
            new() { Type = DropType.CRYSTAL }, new() { BuffType = BuffType.WAR },
        ];
        // The first grace becomes the prayer and keeps its god, the later one disappears, and gold
        // and crystals keep their order.
        Assert.Equal(
            ["GOLD DEFAULT", "PRAYER_BUFF FIRE", "CRYSTAL DEFAULT"],
            GameInfoManager.ConvertToSinglePrayerDrop(drops).Select(drop => $"{drop.Type} {drop.BuffType}"));
    }

    [Fact]
    public void A_pick_by_its_place_leads_into_that_room_and_one_beside_the_cards_nowhere()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        GameInfoManager rooms = GameInfoManager.Instance;
        GameSaveData save = GamePlayInfo.Current.GameSaveData;
        int before = save.RoomIndex;
        // One card only, so place 0 is valid and place 1 lies just beside it.
        rooms.getCurrentRoomInfo().ToChooseRoomCategoryList = [rooms.BuildRoomParam(RoomType.NORMAL)];

        BattleEffectController.Instance.OnPlayerChoice(1);
        // Gives a wrongly accepted pick time to lead somewhere before the room is compared.
        game.Step(5);
        Assert.Equal(before, save.RoomIndex);

        BattleEffectController.Instance.OnPlayerChoice(0);
        game.Until(() => save.RoomIndex == before + 1);
    }

    /// <summary>
    /// Judges the cards for room next while the player still stands in the room before it, whose
    /// kind is the last entry of zoneSoFar unless a zone has just ended. Null means that every rule
    /// is kept.
    /// </summary>
    private static string? BrokenChoiceRule(int next, List<RoomSelectParam> cards, List<RoomType> zoneSoFar)
    {
        List<RoomType> kinds = cards.ConvertAll(card => card.RoomType);
        // Fixed rooms return here, because the rules for three cards do not apply to them.
        if (RoomConfigLoader.GetSpecifiedRoomType(next) is { } fixedKind)
            return kinds.SequenceEqual([fixedKind]) ? null : "a fixed room has one card";
        int challenges = kinds.Count(GameInfoManager.IsChallengeRoom);
        List<RoomType> rests = kinds.FindAll(GameInfoManager.IsNonCombatRoom);
        bool mayRest = zoneSoFar.Count(GameInfoManager.IsNonCombatRoom) < 2;
        bool afterChallenge = GameInfoManager.IsChallengeRoom(Room.RoomType);
        // The highest fatigue alone is not enough; the player must also come straight from a
        // challenge or a boss.
        bool isExhausted = Save.RoomFatigueScore == 4 && (afterChallenge || Manager.IsBossRoom());
        // At fatigue 4 after a challenge two rests are owed, at 4 after a normal room one, at 3
        // one, at 2 none. A zone that has had its two rests owes nothing.
        int restsOwed = !mayRest ? 0 : isExhausted ? 2 : Save.RoomFatigueScore > 2 ? 1 : 0;
        // Limits the debt to what can be drawn: if two rests are owed but only the workshop has
        // any weight left, one rest card is enough.
        bool CanBeOffered(RoomType kind) => Manager.BuildEffectiveRoomWeights(next)[kind] > 0;
        // The arms are tried from the top and the first broken rule is reported, so those further
        // down can rely on three cards of known kinds.
        return true switch
        {
            _ when kinds.Count != 3 || !kinds.Contains(NORMAL) => "three cards, one of them normal",
            _ when kinds.Count(kind => kind == NORMAL) + challenges + rests.Count != 3 => "only fixed rooms have other kinds",
            _ when challenges > 1 || rests.Distinct().Count() != rests.Count => "one challenge at most, no rest twice",
            _ when challenges > 0 && (afterChallenge || zoneSoFar.Count(GameInfoManager.IsChallengeRoom) >= 2) => "too many challenges",
            _ when kinds.Contains(ELITE_CHALLENGE) && (zoneSoFar is [] || zoneSoFar.Contains(ELITE_CHALLENGE)) =>
                "one elite room, never the first",
            _ when rests.Count > 0 && !mayRest => "two rests in a zone",
            _ when kinds.Contains(TRADE) && (zoneSoFar.Contains(TRADE) || zoneSoFar.Count >= 4) => "one early shop in a zone",
            _ when kinds.Contains(EVENT) && next == 2 => "no event in the second room",
            _ when rests.Count < restsOwed && rests.Count < new[] { TRADE, WORKSHOP, EVENT }.Count(CanBeOffered) =>
                "a tired player is owed a rest",
            _ => null,
        };
    }

    /// <summary>
    /// Judges the drops of a single card in the same manner, null meaning that nothing is wrong.
    /// </summary>
    private static string? BrokenDropRule(int room, RoomSelectParam card)
    {
        // The final room is settled first, since its lone gold drop would break the count taken
        // from the templates.
        if (room == GameInfoManager.FinalRoomIndex)
            return card.ResolvedDrops is [{ Type: DropType.GOLD }] ? null : "the run ends before anything but gold can be used";
        List<ResolvedDropItem> blessings = card.ResolvedDrops.FindAll(drop => drop.Type.IsBlessing());
        // A random room hides its god, which is forbidden to the other cards below, so it has to
        // be judged and left before them.
        if (card.IsRandomRoom)
            return Run.SelectedGraceBuffDict.Count >= 5 && blessings is [{ IsRandomBuffOffer: true }]
                ? null
                : "a random room needs five graces";
        // The number of drops is checked first, because a blessing that was left out would
        // otherwise pass the rules on gods unnoticed.
        return true switch
        {
            _ when card.ResolvedDrops.Count != RoomConfigLoader.GetTypeConfig(card.RoomType)!.dropTemplates.Sum(drop => drop.count) =>
                "drops are missing",
            _ when blessings.DistinctBy(drop => drop.BuffType).Count() != blessings.Count => "a god twice",
            _ when blessings.Exists(drop => drop.IsRandomBuffOffer || drop is { Type: DropType.BUFF, BuffType: BuffType.SPACE }) =>
                "a god without a gift",
            _ when card.PrayerEligible && card.RoomType is not (NORMAL or ELITE_CHALLENGE) => "a prayer in the wrong room",
            _ => null,
        };
    }
}
