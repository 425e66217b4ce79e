/*
 * Checks every spirit in the town's content against its own texts, by playing run starts through
 * SpiritRun and comparing the counts with what SpiritPromise reads. Begin loads a run and stops
 * before the spirit acts, so a test can still change the run; PlayStart or PlayGifts then lets the
 * gifts come, and Count sums up the result. Restart closes the game and loads it again from the
 * same folder, which shows whether a gift is lost or repeated. The last test leaves SpiritRun
 * aside and drives the tier logic with a script of its own.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Meta;

public sealed class SpiritEffectTests
{
    private const long Stove = 610000;
    private const long Rat = 610006;
    private const long Pig = 610013;
    private const long Drum = 610021;

    public static TheoryData<long> Spirits => [.. Entries.Select(spirit => (long)spirit["id"]!)];

    private static IEnumerable<JsonObject> Entries => ContentFiles.Entries("town/spirits.json", "spirits");
    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>
    /// Both lists are sorted but keep duplicates, so a script without a spirit fails here, and so
    /// does one that two spirits share.
    /// </summary>
    [Fact]
    public void Every_script_belongs_to_one_spirit() => Assert.Equal(
        typeof(GameSetup).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SpiritEffectScript)) && !type.IsAbstract)
            .Select(type => type.Name).Order(),
        Entries.Select(spirit => $"{spirit["spiritEffectScript"]}").Order());

    [Theory]
    [MemberData(nameof(Spirits))]
    public void A_spirit_gives_what_its_texts_say_at_every_tier_and_a_restart_gives_nothing_more(long oid)
    {
        using var run = new SpiritRun();
        // A run without a spirit gives the baseline that Difference takes off each later count.
        run.Begin(null);
        run.PlayStart();
        Dictionary<string, int> alone = run.Count();
        foreach (int level in (int[])[1, 3, 6, 9])
        {
            run.Begin(oid, level);
            run.PlayStart();
            Dictionary<string, int> promised = SpiritPromise.Of(SpiritCollecService.Find(oid)!);
            // This key arises when the texts promise common graces without naming a god. Count
            // must then file all graces under DEFAULT too, or the rolled god's name would never
            // match the promise.
            bool isGodRolled = promised.ContainsKey("graces DEFAULT Common");
            Assert.Equal(Written(level, promised), Written(level, Difference(run.Count(isGodRolled))));

            Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
            // The restored run goes on with the choices counted so far, so a choice offered again
            // would show up as one too many.
            run.Restart();
            run.PlayStart();
            Assert.Equal(Written(level, promised), Written(level, Difference(run.Count(isGodRolled))));
        }

        // A key that the baseline lacks counts from zero: health 18 against 15 gives 3, and a
        // first grace of some god gives 1.
        Dictionary<string, int> Difference(Dictionary<string, int> numbers) =>
            numbers.ToDictionary(number => number.Key, number => number.Value - alone.GetValueOrDefault(number.Key));
    }

    [Theory]
    [MemberData(nameof(Spirits))]
    public void Quits_after_each_of_its_gifts_leave_what_an_unbroken_start_leaves(long oid)
    {
        const int Level = 9;
        Assert.Equal(Start(quits: false), Start(quits: true));

        // Each has a save of its own, or a quit would restore the other's run.
        string Start(bool quits)
        {
            using var run = new SpiritRun();
            run.Begin(oid, Level);
            // Quits after the first change, then after two more, then three, until PlayGifts
            // returns false because the first map came first. Without quits the count is never
            // reached, so the first call already ends the loop.
            for (int gifts = 1; run.PlayGifts(quits ? gifts : int.MaxValue); gifts++)
                run.Restart();
            return Written(Level, run.Count(SpiritPromise.Of(SpiritCollecService.Find(oid)!).ContainsKey("graces DEFAULT Common")));
        }
    }

    [Theory]
    [InlineData(BuffType.FIRE, new[] { 530032, 530033, 530034, 530035 }, 2, 0)]
    [InlineData(BuffType.SPACE, new[] { 530139 }, 0, 2 * 50)]
    public void For_a_spirits_god_who_was_left_out_the_others_give(BuffType chosen, int[] blessings, int graces, int crystals)
    {
        using var run = new SpiritRun();
        run.Begin(Drum, level: 9);
        Run.GameSaveData.SelectedBuffTypes = [chosen];
        // This has to follow Begin, whose Load makes an offer of its own.
        BattleArena.OfferOnly(blessings);
        run.PlayStart();
        Assert.Equal(graces, Run.OwnedBuffs.Count(grace => grace.rogueType == chosen));
        // The upper bound leaves room for two choices given up, each of which pays crystals.
        Assert.InRange(Run.CrystalCount, crystals, crystals + 2 * RunningChooseBuffPanelUICtrl.AbandonCrystals);
        Assert.Equal(graces > 0, run.Count().ContainsKey($"grace choices {BuffType.DEFAULT}"));
    }

    [Fact]
    public void The_rat_adds_its_share_once_in_each_run_of_one_session()
    {
        using var run = new SpiritRun();
        for (int lap = 0; lap < 2; lap++)
        {
            run.Begin(Rat);
            run.PlayStart();
            // Both laps share one process; a share left over from the first would raise the second
            // reading above 20.
            Assert.Equal(20, run.Count()["extra of a hundred crystals"]);
        }
    }

    [Fact]
    public void A_quit_between_two_gifts_neither_loses_nor_repeats_one()
    {
        using var run = new SpiritRun();
        run.Begin(Pig, level: 9);
        // Holding more than one orb shows that the orbs have come, so the quit falls after that
        // gift.
        run.Game.Until(() => DungeonInventoryManager.Instance.GetItemNumInInventoryByOId(ItemSO.ShopOrbOid) > 1);
        run.Restart();
        run.Game.Until(() => Run.CrystalCount >= 200);
        run.Restart();
        run.PlayStart();
        Assert.Equal((300, 1 + 3), (Run.CrystalCount, run.Count()["orbs"]));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(1, 9)]
    [InlineData(2, 9)]
    public void A_quit_after_some_of_the_first_choices_offers_all_of_them_again(int decided, int level)
    {
        // Without OpensChest, Load would mark the dungeon as already entered, and the first
        // choices would be skipped.
        using var run = new SpiritRun { OpensChest = true };
        run.Begin(Stove, level);
        for (int choice = 1; choice <= decided; choice++)
        {
            run.Game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
            run.Game.Tap(RunningChooseBuffPanelUICtrl.AbandonName);
            run.Game.Step(180);
            Assert.Equal(choice * RunningChooseBuffPanelUICtrl.AbandonCrystals, Run.CrystalCount);
        }
        run.Restart();
        run.Game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
        // No checkpoint was saved, so the crystals paid for the abandoned choices are gone and the
        // first choice, that of fire, is back.
        Assert.Equal((0, BuffType.FIRE), (Run.CrystalCount, Run.OpenBuffType));
    }

    /// <summary>
    /// Level 12 runs the same tiers as 9 would. In the last case deactivating at 5 takes away tiers
    /// 1 and 3, which level 5 already covers; 6 fails and only 9 leaves its mark.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(5, 0, "13")]
    [InlineData(12, 0, "139")]
    [InlineData(9, 5, "9")]
    public void Tiers_run_in_order_past_one_that_fails(int level, int deactivatedAt, string ran)
    {
        using TestGame game = Fights.Start();
        game.ExpectsErrors = true;
        var script = new StumblingSpirit();
        script.ActiveSpiritEffect(level, 7, "七");
        if (deactivatedAt > 0)
            script.DeactiveSpiritEffect(deactivatedAt);
        // Activating only registers the tiers; they run when the start actions are awaited.
        game.Await(GameManager.Instance.RunStartActionsAsync());
        Assert.Equal(ran, script.Ran);
        Assert.Equal(level >= 6, game.Errors.Any(line => line.Contains($"level={level}, tier=Level6, script=StumblingSpirit")));
    }

    /// <summary>
    /// Leaves out zeros and sorts the rest, so a number that did not change equals one never
    /// promised: crystals 100 and orbs 0 at level 9 read "level 9: crystals 100".
    /// </summary>
    private static string Written(int level, IEnumerable<KeyValuePair<string, int>> numbers) =>
        $"level {level}: " + string.Join(", ", numbers.Where(one => one.Value != 0).Select(one => $"{one.Key} {one.Value}").Order());

    private sealed class StumblingSpirit : SpiritEffectScript
    {
        public string Ran { get; private set; } = "";

        /// <summary>
        /// Ran is a string, so this appends the digit and the text records the order of the tiers.
        /// </summary>
        protected override Task DoBasicEffect() => Task.FromResult(Ran += 1);

        protected override Task DoThreeLevelEffect() => Task.FromResult(Ran += 3);

        protected override Task DoSixLevelEffect() => throw new InvalidOperationException("on purpose");

        protected override Task DoNineLevelEffect() => Task.FromResult(Ran += 9);
    }
}
