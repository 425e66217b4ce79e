/*
 * Plays each event option of the content files from choice to cards and checks that the result
 * text matches what the player gained or lost. EveryOutcomeOf splits an option into one copy per
 * branch, and Play takes each copy through an EventVisit for each of the Means. Belongings
 * snapshots taken before the choice and after the result are compared with the told lines in
 * AssertTrue. Play then restarts from the checkpoints written in between and expects the same
 * final snapshot.
 */
using System.Text.RegularExpressions;
using Game.Tests.Content;
using static Game.Tests.Events.EventVisit;

namespace Game.Tests.Events;

/// <summary>Every option and branch of the content, for a rich player, a poor one and one without room.</summary>
public sealed class EveryEventTests
{
    private const int Potion = 210003;

    /// <summary>
    /// Taken as a prefix: Rich owns the first two, Full all five, the others none.
    /// </summary>
    private static readonly IReadOnlyList<int> Graces = [530000, 530001, 530002, 530003, 530004];

    public enum Means
    {
        Rich,
        Poor,
        /// <summary>
        /// The bag's limit is lowered to what it already holds, so an item that needs a slot has no
        /// room.
        /// </summary>
        Full,

        /// <summary>Rich, but without a blessing.</summary>
        Unblessed,
    }

    public static TheoryData<string> Events => [.. ContentFiles.In("events").Where(file => file.Contains("/EV_"))];

    [Theory]
    [MemberData(nameof(Events))]
    public void It_ends_at_the_cards_tells_the_truth_and_comes_to_the_same_after_any_restart(string file)
    {
        // Stops here with the list of misspelt names, before any run is played.
        Faults.None(EventNamesTests.FindMisspelt(file));
        foreach (EventOptionDefinition option in EveryOutcomeOf(file))
        {
            foreach (Means means in Enum.GetValues<Means>())
                Play(option, means);
        }
    }

    /// <summary>Unlocked copies of the options, one for each branch.</summary>
    private static IEnumerable<EventOptionDefinition> EveryOutcomeOf(string file)
    {
        foreach ((int index, EventOptionDefinition written) in ContentFiles.Shared<EventDefinition>(file).options.Index())
        {
            // The option with the most branches in one op sets the number of copies; ops without
            // branches still give one copy. Max throws on an empty list, so an option needs at
            // least one op.
            for (int branch = 0; branch < Math.Max(1, written.ops.Max(op => op.branches.Count)); branch++)
            {
                // Read anew for each branch, because the lines below change the option and the
                // shared copy must stay as written.
                EventOptionDefinition option = GameJson.Read<EventDefinition>(ContentFiles.Text(file)).options[index];
                option.unlock = null;
                option.title += $" {branch}";
                // Leaves each op one branch at most. For branch 2, an op with three branches keeps
                // its third and an op with one keeps that one; an op with none stays empty, as
                // Skip(-1) skips nothing.
                option.ops.ForEach(op => op.branches = [.. op.branches.Skip(Math.Min(branch, op.branches.Count - 1)).Take(1)]);
                yield return option;
            }
        }
    }

    private static void Play(EventOptionDefinition option, Means means)
    {
        BattlePlan plan = Fights.Plain with { Blessings = [.. Graces.Take(means switch { Means.Rich => 2, Means.Full => 5, _ => 0 })] };
        // Equip runs after the opening battle and before the room is entered, so the event already
        // sees these means.
        using var visit = new EventVisit(Offering(option), plan, () => Equip(option, means));
        Belongings before = Belongings.Now();
        // Promise and caveats are read before the choice, while they still describe the state that
        // the option will change.
        string promise = EventRoomService.GetOptionEffectText(option);
        bool hasWarned = EventRoomService.CaveatsOf(option).Count > 0;
        bool costs = option.ops.Exists(op => op.op is EventOps.SpendCrystal or EventOps.SpendItem);
        // Only an option with a price is expected to be refused: by Poor for want of means, by
        // Full when it also grants an item that needs a slot.
        bool isRefused = costs && (means == Means.Poor || means == Means.Full && option.ops.Exists(NeedsSlot));
        // Title and means stand on both sides only so that a failure names the case.
        Assert.Equal((option.title, means, isRefused), (option.title, means, !visit.ChooseFirstOption()));
        if (isRefused)
        {
            Assert.Equal(before, Belongings.Now());
            return;
        }

        // Checkpoints before this index belong to the time up to the choice; the restarts below
        // use later ones.
        int firstAfterChoice = visit.Checkpoints.Count;
        IReadOnlyList<string> lines = visit.PlayToTheCards();
        Belongings after = Belongings.Now();
        AssertTrue(promise, lines, before, after);
        // A line saying that something is full, empty or missing is allowed only if the option had
        // a caveat beforehand.
        Assert.True(hasWarned || !lines.Any(line => Regex.IsMatch(line, "已满|已空|没有|无可")), $"{option.title}, {means}");
        Assert.DoesNotContain(visit.Game.Lines,
            line => Regex.IsMatch(line.Text, @"^\[EventRoomService\].*(Unknown|Invalid|skipped|missing)"));

        // The last two were written when the player had gone on.
        foreach (byte[] checkpoint in visit.Checkpoints[firstAfterChoice..^2])
        {
            // The loop runs over a copied slice, so it is not disturbed when the restart gives the
            // visit a new, empty checkpoint list.
            visit.RestartFrom(checkpoint);
            // Only the presence of result lines is compared, not their wording; the belongings
            // must match exactly.
            Assert.Equal(lines.Count > 0, visit.PlayToTheCards().Count > 0);
            Assert.Equal((option.title, after), (option.title, Belongings.Now()));
        }
    }

    private static bool NeedsSlot(EventOpData op) => op.op == EventOps.GrantItem && op.oid != ItemSO.ShopOrbOid;

    private static void Equip(EventOptionDefinition option, Means means)
    {
        // Far from what the run began with.
        BattleArena.Player.maxHealthPoints = 400;
        BattleArena.Player.healthPoints = 30;
        Current.CrystalCount = means == Means.Poor ? 0 : 500;
        Current.MaxConsumableNum = 8;
        if (means == Means.Poor)
            return;
        // Gives one more than the op's count, so the price can be paid with something left over.
        foreach (EventOpData price in option.ops.Where(op => op.op == EventOps.SpendItem))
            DungeonInventoryManager.Instance.ObtainItemByOid(price.oid, price.Times + 1).Forget();
        DungeonInventoryManager.Instance.ObtainItemByOid(Potion, 1).Forget();
        // Must come after the items are obtained, since the limit is set to the number of entries
        // held.
        if (means == Means.Full)
            Current.MaxConsumableNum = Current.DungeonInventoryConsumables.Count;
    }

    private static void AssertTrue(string promise, IReadOnlyList<string> lines, Belongings before, Belongings after)
    {
        string told = string.Join('\n', lines);
        Assert.NotEmpty(lines);
        Assert.DoesNotContain("结算", told);
        // Takes each blessing's name, up to the closing bracket or line end, and looks for it
        // among those owned.
        Assert.All(Regex.Matches(told, "(?:获得恩泽祝福：|重铸为「)([^」\n]+)"), gained => Assert.Contains(gained.Groups[1].Value, after.Blessings));
        Assert.All(Regex.Matches(told, @"(?:获得【)?([^】\n]+?)[】 ]×"), gained => Assert.Contains(gained.Groups[1].Value, after.Items));
        // What a blessing does is not told.
        if (told.Contains("祝福") || told.Contains('「'))
            return;
        // Signed amounts are added up: +50 and -20 must equal a gain of 30. With no such line the
        // sum is 0, so an untold change fails too.
        Assert.Equal((told, Sum(@"水晶 ([+-]\d+)")), (told, after.Crystals - before.Crystals));
        Assert.Equal(Sum(@"金币 \+(\d+)"), after.Gold - before.Gold);
        Assert.Equal(Sum(@"能量 \+(\d+)"), after.Energy - before.Energy);
        Assert.Equal(Sum(@"返还 (\d+)"), after.Owed - before.Owed);
        Assert.Equal((promise, Sum(@"%（([+-]\d+)）", promise)), (promise, after.MaxHealth - before.MaxHealth));
        // Percentages compound in the order told: -10% and then +20% leave 0.9 * 1.2 = 1.08, which
        // turns 400 into 432.
        float shareLeft = Regex.Matches(told, @"生命上限 ([+-]\d+)%")
            .Aggregate(1f, (left, change) => left * (100 + int.Parse(change.Groups[1].Value)) / 100);
        Assert.Equal((told, MathF.Round(before.MaxHealth * shareLeft)), (told, after.MaxHealth));
        // Works both ways: marks must change when the text speaks of them and stay the same when
        // it does not.
        Assert.Equal((told, told.Contains("个刻印") || told.Contains("个低值刻印")), (told, after.Marks != before.Marks));

        int Sum(string pattern, string? text = null) => Regex.Matches(text ?? told, pattern).Sum(number => int.Parse(number.Groups[1].Value));
    }

    /// <summary>
    /// Lists are flattened to strings so that the record's equality compares their contents. Items
    /// and marks are sorted, so their order is ignored; the order of blessings counts.
    /// </summary>
    private sealed record Belongings(
        int Crystals, int Gold, int Owed, float Health, float MaxHealth, int Energy, string Items, string Blessings, string Marks)
    {
        public static Belongings Now() => new(
            Current.CrystalCount, Current.GoldCount, Current.GameSaveData.PendingNextZoneCrystals,
            BattleArena.Player.healthPoints, BattleArena.Player.maxHealthPoints, BattleArena.Player.actionPoint,
            string.Join(' ', Current.DungeonInventoryConsumables.Select(item => $"{item.ObjectName}x{item.collapseNum}").Order()),
            string.Join(' ', EventRoomService.OwnedGraceBuffs().Select(buff => $"{buff.ObjectName}({string.Concat(buff.tags)})")),
            string.Join(' ', Current.RunMarkEntities.Select(Describe).Order()));

        /// <summary>
        /// Normal is left out, so a mark that lists it beside Burn reads the same as one with Burn
        /// alone.
        /// </summary>
        private static string Describe(MarkEntity mark) =>
            $"{mark.colorType}{mark.markNumber}{mark.numberEffect}{string.Concat(mark.numberType.Except([NumberType.Normal]))}";
    }
}
