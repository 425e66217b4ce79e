/*
 * Checks blessings, prayers, tags and timed buffs against a running game: when their callbacks
 * run, what they add to the player, what they save and what must be gone once they leave. StartRun
 * makes a fresh run and a bare player with round numbers, and each expected value is worked out
 * from those. Grant adds a blessing, but its callbacks answer only after a following game.Step, so
 * most tests step between granting and measuring. Hurt and Gained then provoke one change and
 * report what the listeners did to it. Tests of saving write the run with SaveToDisk and read it
 * back through SampleRun.Resume in the same game.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Hooks;

public sealed class BlessingTests : RunTest
{
    private PlayerStatusController player = null!;
    /// <summary>
    /// One list for all listeners of a test, so the order of its entries shows the order across
    /// blessings and not just within one.
    /// </summary>
    private readonly List<string> calls = [];

    protected override TestGame StartRun()
    {
        TestGame game = base.StartRun();
        // No battle is loaded, so the test supplies the player itself. Expected values such as 350
        // attack or 65 attack start from the 50 set here; changing these numbers changes many
        // assertions.
        player = new SceneObject("Player").Add<PlayerStatusController>();
        player.attackPower = 50;
        player.attackMultiplier = 2;
        player.healthPoints = 100;
        player.maxHealthPoints = 100;
        return game;
    }

    private static RogueManager Blessings => RogueManager.Instance;
    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    [Fact]
    public void Callbacks_run_in_the_players_order_from_the_next_frame_until_the_blessing_goes()
    {
        using var game = StartRun();
        RogueBuffBase a = Listening("A", 1), b = Listening("B", 2), c = Listening("C", 3);
        Array.ForEach([a, b, c], buff => Grant(buff));
        // Nothing answers yet, because a granted blessing is enabled in the next frame.
        Assert.Equal("", Hurt());
        game.Step();
        // All callbacks before the change run first, then all those after it, both in the order of
        // the blessings.
        Assert.Equal("A B C a b c", Hurt());

        // The 0 belongs to no blessing and must be passed over without disturbing the order of the
        // other three.
        Blessings.UpdateBuffOrder([c.InstanceId, 0, a.InstanceId, b.InstanceId], saveToDisk: false);
        Assert.Equal("C A B c a b", Hurt());
        Assert.False(File.Exists(SavePath));

        game.Await(Blessings.removeRogueBuff(a));
        Assert.Equal("C B c b", Hurt());
        // The order indexes are closed up after a removal: C and B are saved at 0 and 1, with no
        // gap where A stood.
        Assert.Equal([(3, 0), (2, 1)], Save.SelectedGraceBuffs.Select(record => (record.Oid, record.OrderIndex)));

        // Preparing a fresh run must also unhook the callbacks of the old one, or C and B would
        // still answer.
        game.Await(Manager.PrepareFreshRunStateAsync());
        Assert.Equal("", Hurt());
    }

    [Fact]
    public void The_last_slot_belongs_to_what_was_picked_and_what_a_listener_brings_becomes_crystals()
    {
        using var game = StartRun();
        // Four of the five places are taken, so the next grant is for the last one.
        Enumerable.Range(1, 4).ToList().ForEach(oid => Grant(new RogueBuffBase { oId = oid }));
        Assert.Equal(RogueBuffAddResult.DuplicateOwned, Grant(new RogueBuffBase { oId = 1 }));
        // This listener runs while the fifth blessing is being gained and tries to take its place:
        // the extra blessing is refused, and the Epic one is turned into 175 crystals.
        RogueActionHandler.Instance.RegistRogueBuffGain(async _ =>
        {
            Assert.False(Blessings.AddExtraRogueBuff(new RogueBuffBase { oId = 8 }));
            await Blessings.AddRogueBuff(new RogueBuffBase { oId = 9, buffRarity = RogueBuffRarity.Epic });
        });

        Assert.Equal(RogueBuffAddResult.Added, Grant(new RogueBuffBase { oId = 5 }));

        Assert.Equal(175, Run.CrystalCount);
        Assert.Equal([1, 2, 3, 4, 5], Save.SelectedGraceBuffs.Select(record => record.Oid));
    }

    [Fact]
    public void Copies_of_one_blessing_share_nothing()
    {
        using var game = StartRun();
        RogueBuffBase first = Blessing(530000), second = Blessing(530000);
        Grant(first);
        Grant(second, allowDuplicate: true);
        first.rogueLogic.SetParam("count", 3);
        // The second copy has no "count" and returns the default 7, while the first returns its 3,
        // even when a whole number is read back as a float.
        Assert.Equal((3f, 7), (first.rogueLogic.GetParam("count", 7f), second.rogueLogic.GetParam("count", 7)));
        game.Await(Blessings.removeRogueBuff(second));
        // Removing the second copy must take away its own record and leave that of the first with
        // its parameters, although both have the same oId.
        Assert.Equal("""{"count":3}""", Save.SelectedGraceBuffs.Single().BuffParam!.ToJsonString());
    }

    [Fact]
    public void A_prayer_acts_once_for_each_copy()
    {
        using var game = StartRun();
        var prayer = new RogueBuffBase { oId = 1, rogueLogicType = BuffLogicType.PrayerBuff, rogueLogic = new Listener("P", calls) };
        // The same object is granted twice. Both calls report Added, yet it acts once and is kept
        // and saved once, and it does not count among the owned blessings.
        Assert.Equal([RogueBuffAddResult.Added, RogueBuffAddResult.Added], [Grant(prayer), Grant(prayer)]);
        Assert.Equal((1, 1, 1, 0), (calls.Count, Run.SelectedPreyerBuffs.Count, Save.SelectedPrayerBuffs.Count, Run.OwnedBuffs.Count()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Tags_end_with_their_blessing_even_before_it_was_enabled(int frames)
    {
        using var game = StartRun();
        RogueBuffBase grace = GrantWithTags();
        // Tags act as soon as they are added, without waiting for a frame: the three together
        // raise attack from 50 to 350, the multiplier from 2 to 3 and the room for blessings from
        // 5 to 6.
        Assert.Equal((350, 3, 6), (player.attackPower, player.attackMultiplier, Run.MaxGraceBuffNum));
        game.Step(frames);
        game.Await(Blessings.removeRogueBuff(grace));
        game.Step();
        Assert.Equal((50, 2, 5), (player.attackPower, player.attackMultiplier, Run.MaxGraceBuffNum));
    }

    [Fact]
    public void A_restart_brings_tags_back_without_counting_them_twice()
    {
        using var game = StartRun();
        RogueLogic effect = GrantWithTags().rogueLogic;
        // A tag name the game does not know stands first in the saved list, so the test also shows
        // that the three behind it are still read.
        effect.BuffParam[RogueBuffBase.TagsParamKey]!.AsArray().Insert(0, (JsonNode)"Unheard");
        effect.SetParam(RogueBuffBase.ValueBonusParamKey, 150);
        Save.SaveToDisk();
        RogueBuffBase restored = SampleRun.Resume().OwnedBuffs.Single();
        Assert.Equal((3, 200), (restored.tags.Count, restored.crysTalValue));
        // The player object has lived through the resume with the tags' additions in its numbers,
        // so applying them again would push it past 350 and 3.
        Assert.Equal((350, 3, 6), (player.attackPower, player.attackMultiplier, Run.MaxGraceBuffNum));
    }

    [Fact]
    public void Crystals_pass_the_blessings_in_the_players_order_but_not_the_one_that_gave_them()
    {
        using var game = StartRun();
        var doubling = new RogueBuffBase { oId = 1, rogueLogic = new Rewriter(amount => amount * 2) };
        var taxing = new RogueBuffBase { oId = 2, rogueLogic = new Rewriter(amount => amount - 3) };
        Grant(doubling);
        Grant(taxing);
        game.Step();
        // Doubling comes first: 5 * 2 - 3 = 7.
        Assert.Equal(7, Gained(() => Bag.obtainCrystal(5)));

        Blessings.UpdateBuffOrder([taxing.InstanceId, doubling.InstanceId]);
        // With the order turned round it is (5 - 3) * 2 = 4.
        Assert.Equal(4, Gained(() => Bag.obtainCrystal(5)));
        // (2 - 3) * 2 would be -2, but a gain does not fall below zero.
        Assert.Equal(0, Gained(() => Bag.obtainCrystal(2)));
        // The doubling blessing is the giver and is left out, so just the tax applies: 5 - 3 = 2.
        // The extra gain on the next line passes no blessing and stays 5.
        Assert.Equal(2, Gained(() => doubling.rogueLogic.GainNormalCrystalAsync(5)));
        Assert.Equal(5, Gained(() => doubling.rogueLogic.GainExtraCrystalAsync(5)));
    }

    [Fact]
    public void Each_golden_blessing_adds_a_tenth_until_it_goes()
    {
        using var game = StartRun();
        RogueBuffBase[] golden = [Blessing(530000), Blessing(530001)];
        foreach (RogueBuffBase grace in golden)
        {
            Grant(grace);
            game.Await(grace.AddTagEffect(new Golden()));
        }
        // Each tenth is taken from the 109 that came in and rounded down to 10. Were the second
        // taken from 119, the sum would be 130 instead of 129.
        Assert.Equal(109 + 10 + 10, Gained(() => Bag.obtainCrystal(109)));

        game.Await(Blessings.removeRogueBuff(golden[0]));
        Assert.Equal(109 + 10, Gained(() => Bag.obtainCrystal(109)));
    }

    [Fact]
    public void An_item_that_never_runs_out_survives_its_last_use_half_the_time()
    {
        using var game = StartRun();
        // A fixed seed makes the 200 draws the same in each run, so the test cannot fail by bad
        // luck.
        Chance.Rules.Reseed(1);
        int survivors = Enumerable.Range(0, 200).Count(_ =>
        {
            // Each try needs a new item with a single use left, since a use that is not spared
            // takes it out of the bag. A true result counts as survival, and about 100 of 200 are
            // expected.
            var item = new ItemSO { collapseNum = 1, maxNum = 1 };
            Run.DungeonInventoryConsumables = [item];
            item.AddTag(new NeverUseOut());
            return item.reduceItemWithNum(1);
        });
        Assert.InRange(survivors, 80, 120);
    }

    [Fact]
    public void A_tag_that_fails_keeps_neither_its_blessing_nor_the_other_tags()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        RogueBuffBase grace = GrantWithTags();
        // Put into the list directly and at the front: it fails on removal before the three real
        // tags have had their turn, which must then still be undone.
        grace.tags.Insert(0, new BrokenTag());
        game.Step();

        game.Await(Blessings.removeRogueBuff(grace));

        Assert.Empty(Run.OwnedBuffs);
        Assert.Equal((50, 2, 5), (player.attackPower, player.attackMultiplier, Run.MaxGraceBuffNum));
    }

    [Fact]
    public void The_blessings_of_a_player_who_has_died_are_switched_off_without_complaint()
    {
        using var game = StartRun();
        // One blessing listens and has a property, the other has tags, so each way of touching the
        // player is switched off after the player object is gone.
        RogueBuffBase listening = Listening("A", 1), tagged = GrantWithTags();
        listening.BuffProperties = [new(CharacterStatus.Defense, 5)];
        Grant(listening);
        game.Step();
        // The step after this lets the destruction take effect before the run is reset.
        player.Object.Destroy();
        game.Step();

        game.Await(Manager.PrepareFreshRunStateAsync());

        Assert.False(listening.effectEnabled || tagged.effectEnabled);
    }

    [Fact]
    public void Prayers_are_remembered_with_their_state_after_a_restart()
    {
        using var game = StartRun();
        // Takes the first prayer found in the content, so the test does not depend on a particular
        // number.
        RogueBuffBase prayer = Assets.Addresses<RogueBuffBase>().Select(oid => Blessing(int.Parse(oid)))
            .First(buff => buff.rogueLogicType == BuffLogicType.PrayerBuff);
        Grant(prayer);
        prayer.rogueLogic.SetParam("gift", 4);
        Save.SaveToDisk();

        RogueBuffBase remembered = SampleRun.Resume().SelectedPreyerBuffs.Single();

        // The instance id must survive as well as the oId, together with the parameter set after
        // the prayer was granted.
        Assert.Equal(
            (prayer.oId, prayer.InstanceId, 4), (remembered.oId, remembered.InstanceId, remembered.rogueLogic.GetParam("gift", 0)));
    }

    [Fact]
    public void A_blessing_is_tried_out_by_its_number()
    {
        using var game = StartRun();
        SampleRun.OfferEveryBlessing();
        // The entries hold a repeated number, a text that is no number and a number that adds
        // nothing. After one removal exactly one copy of 530000 must be left.
        foreach (string typed in (string[])["530000", "530000", "text", "1"])
            game.Await(Blessings.AddRogueBuffFromInspector(typed));
        game.Await(Blessings.RemoveRogueBuffFromInspector("530000"));
        Assert.Equal(530000, Run.OwnedBuffs.Single().oId);
    }

    [Fact]
    public void Every_tag_has_an_icon_of_its_own()
    {
        using var game = StartRun();
        TagBasic[] tags = [new VoidEnergy(), new Golden(), new GreatPower(), new FlowFlush(), new NeverUseOut(), new BrokenTag()];
        Array.ForEach(tags, tag => tag.LoadIconIfNeeded());
        // OfType drops missing icons and Distinct merges shared ones, so either fault makes the
        // count smaller than the number of tags.
        Assert.Equal(tags.Length, tags.Select(tag => tag.imageUI).OfType<Sprite>().Distinct().Count());
    }

    [Fact]
    public void A_locked_blessing_opens_with_a_key_blessing_a_mark_or_a_recipe()
    {
        using var game = StartRun();
        const int NeedsElectro = 530014, NeedsOverload = 530006;
        SystemTagManager tags = SystemTagManager.Instance;
        RogueBuffBase key = Blessing(530003), otherKey = Blessing(530009);
        Assert.True(tags.IsBuffLocked(NeedsElectro) && tags.IsBuffLocked(NeedsOverload) && !tags.IsBuffLocked(530000));

        // Both keys open the same lock, so taking one away must leave it open, and taking the
        // second away must close it.
        Grant(key);
        Grant(otherKey);
        game.Await(Blessings.removeRogueBuff(key));
        Assert.False(tags.IsBuffLocked(NeedsElectro));
        Assert.Contains(NeedsElectro, tags.GetAvailableLockedOids());
        Assert.DoesNotContain(NeedsOverload, tags.GetAvailableLockedOids());
        // Kept for comparison after the last key goes. It must be a set of its own: a live view
        // would shrink too and could not be a proper superset.
        HashSet<string> withKey = tags.GetActiveTags();
        game.Await(Blessings.removeRogueBuff(otherKey));
        Assert.True(tags.IsBuffLocked(NeedsElectro));
        // The first argument is the larger set, so this demands that the active tags have become
        // fewer.
        Assert.ProperSubset(withKey, tags.GetActiveTags());

        // No key blessing is held any more; the electro mark and the completed recipe together
        // must open both locks.
        Run.RunMarkEntities[0].numberType = [NumberType.Electro];
        CompleteRecipe("910020");
        game.Await(SystemTagManager.EnsureReadyAsync());
        Assert.False(tags.IsBuffLocked(NeedsElectro) || tags.IsBuffLocked(NeedsOverload));
    }

    [Fact]
    public void Locks_still_hold_once_the_dungeon_has_replaced_the_loading_scene()
    {
        using var game = new TestGame();
        // Starts a whole battle rather than using StartRun, because the lock has to be asked after
        // the change of scene.
        game.Await(BattleArena.StartAsync(new BattlePlan()));
        Assert.True(SystemTagManager.Instance.IsBuffLocked(530006));
    }

    [Fact]
    public void Only_blessings_that_do_something_are_offered()
    {
        using var game = StartRun();
        var all = Assets.Addresses<RogueBuffBase>().Select(oid => Blessing(int.Parse(oid))).ToList();
        Assert.All(all, buff => Assert.NotNull(buff.imageUI));
        // A blessing whose logic is exactly RogueLogic, not a class derived from it, has no effect
        // of its own and must be missing from the offer.
        Assert.Equal(
            all.Where(buff => buff.rogueLogic.GetType() != typeof(RogueLogic)).Select(buff => buff.oId).Order(),
            Run.CurrentGameData.AllBuffs.Select(buff => buff.oId).Order());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_timed_buff_stacks_ticks_and_runs_out_at_any_speed(float speed)
    {
        using var game = StartRun();
        Time.Scale = speed;
        // Four are added where three stacks fit. They merge into one buff, which with the wine
        // makes the two "gained" lines expected below.
        for (int i = 0; i < 4; i++)
            BuffManager.Instance.AddBuff(
                new nonPerminantBuffExample { duration = 2, tickInterval = 0.5f, isStackable = true, maxStacks = 3 });
        var wine = new nonPerminantBuffExample { ObjectName = "wine", duration = 1 };
        // Two entries name the same status and the first one counts: attack becomes 50 + 15 = 65,
        // and the 99 is ignored.
        wine.updateStatusEffect([new(CharacterStatus.AttackPower, 15), new(CharacterStatus.AttackPower, 99)]);
        BuffManager.Instance.AddBuff(wine);

        // Both speeds expect the same results after the same number of frames, so these durations
        // must not follow Time.Scale.
        game.Step(30);
        Assert.Equal(65, player.attackPower);
        game.Step(120);
        Assert.Equal(50, player.attackPower);
        int Told(string what) => game.Lines.Count(line => line.Text == $"NonPermanentBuffExample {what}.");
        // A duration of 2 with a tick each 0.5 gives three ticks, at 0.5, 1 and 1.5; the moment of
        // running out brings no fourth.
        Assert.Equal((2, 3, 2, 2), (Told("gained"), Told("tick"), Told("removed"), Told("destroyed")));
    }

    /// <summary>
    /// The columns are effect, save schema and saved parameters, then the expected attack,
    /// multiplier and remaining parameters. The first row has schema 4 and is left alone. In the
    /// second, appliedMult is taken off, 2 - 1 = 1, and kept as currentMultiplier. That key is left
    /// as it is at schema 3, but taken off at schema 2.
    /// </summary>
    [Theory]
    [InlineData(typeof(FlamePower), 4, """{"appliedMult":1}""", 50, 2, """{"appliedMult":1}""")]
    [InlineData(typeof(FlamePower), 3, """{"appliedMult":1}""", 50, 1, """{"currentMultiplier":1}""")]
    [InlineData(typeof(FlamePower), 3, """{"currentMultiplier":1}""", 50, 2, """{"currentMultiplier":1}""")]
    [InlineData(typeof(FlamePower), 2, """{"currentMultiplier":1}""", 50, 1, """{"currentMultiplier":1}""")]
    [InlineData(typeof(ThunderAdd), 3, """{"appliedPower":20}""", 30, 2, "{}")]
    [InlineData(typeof(ThunderAdd), 3, """{"appliedPower":[]}""", 50, 2, "{}")]
    [InlineData(typeof(BlazingAugury), 3, """{"auguryMultCount":2}""", 50, 2 / 1.21f, """{"auguryMultCount":2}""")]
    public void Old_saves_give_back_what_blessings_had_added_to_the_player(
        Type effect, int schema, string saved, float power, float multiplier, string left)
    {
        using var game = StartRun();
        var buff = new RogueBuffBase { rogueLogic = (RogueLogic)Activator.CreateInstance(effect)! };
        // The saved parameters have to be in place first, since the migration reads and rewrites
        // them.
        buff.RestoreRogueBuff(JsonNode.Parse(saved)!.AsObject());
        LegacyBuffSaveMigration.MigrateIfNeeded(buff, schema);
        Assert.Equal((power, left), (player.attackPower, buff.rogueLogic.BuffParam.ToJsonString()));
        Assert.Equal(multiplier, player.attackMultiplier, 0.0001f);
    }

    [Theory]
    [InlineData(13, 13)]
    [InlineData(int.MaxValue, 100)]
    public void A_saved_count_may_owe_a_few_rewards_but_not_millions(int saved, int read)
    {
        using var game = StartRun();
        var buff = new RogueBuffBase { rogueLogic = new VerdantBestow() };
        buff.RestoreRogueBuff(new JsonObject { ["healCount"] = saved });

        Await(buff.rogueLogic.EnableEffect());

        Assert.Equal(read, buff.rogueLogic.GetParam("healCount", 0));
    }

    [Fact]
    public void The_gods_are_counted_by_their_graces_with_the_most_first()
    {
        using TestGame game = StartRun();
        Assert.Empty(RogueManager.Instance.GetOrderedBuffCountsWithSprites(BuffLogicType.GraceBuff));
        foreach ((int index, BuffType god) in new[] { BuffType.FIRE, BuffType.WAR, BuffType.WAR }.Index())
        {
            RogueBuffBase grace = Blessing(530001);
            // Different numbers keep the three copies from being refused as duplicates. The fire
            // grace is granted first, so war leading the result shows sorting by count and not by
            // arrival.
            grace.oId += index;
            grace.rogueType = god;
            Grant(grace);
        }

        var counts = RogueManager.Instance.GetOrderedBuffCountsWithSprites(BuffLogicType.GraceBuff);

        Assert.Equal([(BuffType.WAR, 2), (BuffType.FIRE, 1)], counts.Select(god => (god.Faction, god.Count)));
        Assert.Equal(2, counts.Select(god => god.Icon).OfType<Sprite>().Distinct().Count());
        Assert.Equal(3, Manager.getRogueBuffDict(BuffLogicType.GraceBuff)!.Count);
        Assert.Empty(RogueManager.Instance.GetOrderedBuffCountsWithSprites(BuffLogicType.PrayerBuff));
    }

    [Fact]
    public void A_counter_and_a_stack_are_read_as_they_were_set()
    {
        using TestGame game = StartRun();
        var logic = new RogueLogic { CounterNumerator = 2, CounterDenominator = 5 };
        RogueBuffBase buff = Blessing(530001);

        buff.setCurrentStacks(3);
        buff.RaiseCurrentStack();

        Assert.Equal((2, 5, 4), (logic.GetCounterNumerator(), logic.GetCounterDenominator(), buff.getCurrentStacks()));
        // Loading the same blessing again gives a copy with one stack, untouched by the four of
        // the other.
        Assert.Equal(1, Blessing(530001).getCurrentStacks());
    }

    private RogueBuffBase Listening(string name, int oid) => new() { oId = oid, rogueLogic = new Listener(name, calls) };

    /// <summary>
    /// Grants first and adds the tags afterwards, and returns without a step, so a caller can
    /// choose whether the blessing gets enabled before it is removed.
    /// </summary>
    private RogueBuffBase GrantWithTags()
    {
        RogueBuffBase grace = Blessing(530000);
        Grant(grace);
        foreach (RogueTagBasic tag in (RogueTagBasic[])[new FlowFlush(), new GreatPower(), new VoidEnergy()])
            Await(grace.AddTagEffect(tag));
        return grace;
    }

    /// <summary>
    /// Measures the difference, so several gains can be checked in one test without resetting the
    /// crystals.
    /// </summary>
    private int Gained(Func<Task> gain)
    {
        int before = Run.CrystalCount;
        Await(gain());
        return Run.CrystalCount - before;
    }

    private string Hurt()
    {
        // Clearing first limits the answer to this one change of health; an empty string means
        // that no listener was called.
        calls.Clear();
        Await(player.ModifyHealthPoints(-1));
        return string.Join(' ', calls);
    }

    /// <summary>Says its name before a change of health, and in small letters after it.</summary>
    private sealed class Listener(string name, List<string> calls) : RogueLogic
    {
        public override Task EnableEffect()
        {
            RogueActionHandler.Instance.RegistOnHealthChange(Before);
            RogueActionHandler.Instance.RegistOnHealthChangeEnd(After);
            return Task.CompletedTask;
        }

        public override Task DisableEffect()
        {
            RogueActionHandler.Instance.UnRegistOnHealthChange(Before);
            RogueActionHandler.Instance.UnRegistOnHealthChangeEnd(After);
            return Task.CompletedTask;
        }

        /// <summary>
        /// Writes the name for a prayer too, which acts when applied; the number passed and
        /// returned plays no part.
        /// </summary>
        public override Task OnApplyEffect() => Before(0);

        private Task<int> Before(int change)
        {
            calls.Add(name);
            // The change is handed on as it came, so listening does not alter the loss of health.
            return Task.FromResult(change);
        }

        private Task After(float change)
        {
            calls.Add(name.ToLowerInvariant());
            return Task.CompletedTask;
        }
    }

    /// <summary>
    /// Puts a rule into the chain of crystal gains: it gets the amount left by the blessing before
    /// it and returns the one for the next.
    /// </summary>
    private sealed class Rewriter(Func<int, int> rule) : RogueLogic
    {
        public override Task EnableEffect()
        {
            RogueActionHandler.Instance.RegistMageCristalGain(Rewrite);
            return Task.CompletedTask;
        }

        private Task<int> Rewrite(int amount) => Task.FromResult(rule(amount));
    }

    private sealed class BrokenTag : RogueTagBasic
    {
        public override string getName() => "";

        public override string GetDescription() => "";

        /// <summary>
        /// Fails only when it is taken away, so the blessing can be granted and enabled normally
        /// before the error comes.
        /// </summary>
        public override Task removingEffect() => throw new InvalidOperationException();
    }

    // The migration knows effects by their class names.
    private sealed class FlamePower : RogueLogic;

    private sealed class ThunderAdd : RogueLogic;

    private sealed class BlazingAugury : RogueLogic;
}
