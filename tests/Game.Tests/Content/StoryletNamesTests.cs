/*
 * Checks the conditions, effects and cooldown of each storylet for names that don't exist and
 * values that can't occur. FindFaults gathers the faults of one storylet, FaultOf judges one
 * condition, and CanBe decides whether a key can hold a value. What counts as known comes partly
 * from the game's constants and partly from the storylets themselves, since one may wait for a key
 * that another sets; so the made-up conditions in the tests are judged against the real content
 * too.
 */
using System.Globalization;

namespace Game.Tests.Content;

/// <summary>A storylet whose condition is misspelt or can't come true would never be told, and nobody would notice.</summary>
public sealed class StoryletNamesTests
{
    private static readonly string[] seenOps = ["seen", "notSeen", "seenAll", "seenAny", "seenCountGte"];
    private static readonly string[] numberOps = ["gt", "gte", "lt", "lte"];
    /// <summary>
    /// Has to stand below the two lists it spreads, for static fields are set in the order in which
    /// they are written.
    /// </summary>
    private static readonly string[] knownOps = [.. seenOps, .. numberOps, "eq", "not", "in"];
    private static readonly string[] knownCooldowns = ["RUNS", "REALMIN", "DAYS"];

    /// <summary>The keys among the constants are those with a point.</summary>
    private static readonly string[] facts =
        [.. typeof(NarrativeRunContext).GetFields().Select(field => (string)field.GetRawConstantValue()!).Where(name => name.Contains('.'))];

    private static readonly Lazy<Dictionary<string, StoryletDef>> written = new(() =>
        ContentFiles.In("storylets").ToDictionary(file => file, ContentFiles.Shared<StoryletDef>));

    private static IEnumerable<StoryletDef> All => written.Value.Values;

    [Fact]
    public void Every_storylet_can_be_told()
    {
        using var game = new TestGame();
        // The lessons are looked up in DataMgr below, which has to be loaded first.
        StartUp.LoadAll();
        string[] lessons = [.. LessonStorylets.OpeningBattle, .. LessonStorylets.OpeningReward, .. LessonStorylets.OpeningCombat];

        Faults.None(written.Value.SelectMany(file => FindFaults(file.Value).Select(fault => $"{file.Key}, {file.Value.id}: {fault}")));
        Assert.All(lessons, id => Assert.NotNull(DataMgr.StoryRepository.Get(id)));
    }

    [Theory]
    [InlineData("gtee", "run.zone", "1", "there is no op \"gtee\"; the nearest known name is \"gte\"")]
    [InlineData("gte", "run.zonne", "1", "there is no key \"run.zonne\"; the nearest known name is \"run.zone\"")]
    [InlineData("gte", "run.zone", "one", "\"one\" is no number")]
    [InlineData("seen", "STL_HUB_01", null, "there is no storylet \"STL_HUB_01\"; the nearest known name is \"STL_HUB_1\"")]
    [InlineData("eq", "run.enemy", "83001", "run.enemy is never \"83001\"")]
    [InlineData("eq", "run.end", "loost", "run.end is never \"loost\"")]
    public void A_misspelt_condition_is_told_with_the_name_that_was_meant(string op, string key, string? value, string fault) =>
        Assert.Equal([fault], FindFaults(new StoryletDef { conditions = [new ConditionDef(op, key, value)] }));

    private static IEnumerable<string> FindFaults(StoryletDef storylet)
    {
        IEnumerable<string?> ofConditions = (storylet.conditions ?? []).Select(FaultOf);
        IEnumerable<string?> ofEffects = (storylet.effects ?? []).Select(effect => Unknown("op", effect.op, ["set", "add"]));
        string? ofCooldown = storylet.cooldown is { } cooldown ? Unknown("cooldown", cooldown.type, knownCooldowns) : null;
        // A null stands for no fault, and OfType drops it.
        return ofConditions.Concat(ofEffects).Append(ofCooldown).OfType<string>();
    }

    private static string? FaultOf(ConditionDef condition)
    {
        (string? op, string? key, string? value) = condition;
        // The op comes first because it decides how key and value are read. A condition tells only
        // the first fault found.
        if (Unknown("op", op, knownOps) is { } fault)
            return fault;
        if (seenOps.Contains(op))
        {
            // A storylet without triggers is not counted as told, so waiting for it is a fault as
            // well. For these ops the key is a list of ids, and the value is not looked at.
            string[] told = [.. All.Where(one => one.triggers is { Length: > 0 }).Select(one => one.id)];
            return ConditionEvaluator.SplitIds(key).Select(id => Unknown("storylet", id, told)).FirstOrDefault(unknown => unknown is not null);
        }
        // A key that some storylet's effect writes is as good as one of the constants.
        string[] set = [.. All.SelectMany(one => one.effects ?? []).Select(effect => effect.key!)];
        if (Unknown("key", key, [.. facts, .. set]) is { } unknownKey)
            return unknownKey;
        // The invariant culture reads "0.5" alike under any regional setting; a missing value is
        // no number.
        if (numberOps.Contains(op))
            return double.TryParse(value, CultureInfo.InvariantCulture, out _) ? null : $"\"{value}\" is no number";
        // A missing value is tested as empty text. For "in", the first entry that can't occur is
        // told even if others can, and "not" is held to the same rule as "eq".
        return (op == "in" ? ConditionEvaluator.SplitIds(value) : [value ?? ""]).FirstOrDefault(one => !CanBe(key!, one)) is { } never
            ? $"{key} is never \"{never}\""
            : null;
    }

    /// <summary>
    /// Enemy 83001 can occur only if enemies/83001.json exists, and a zone must be the number of a
    /// member, not its name. Other constants take any value, but a key of the storylets' own needs
    /// a "set" effect with this very value; an "add" does not count.
    /// </summary>
    private static bool CanBe(string key, string value) => key switch
    {
        NarrativeRunContext.EnemyKey => ContentFiles.In("enemies").Contains($"enemies/{value}.json"),
        NarrativeRunContext.ZoneKey => int.TryParse(value, out int zone) && Enum.IsDefined((EnemyLocation)zone),
        NarrativeRunContext.RankKey => value == "" || Enum.GetNames<EnemyCategory>().Contains(value),
        NarrativeRunContext.EndKey =>
            value is NarrativeRunContext.Taught or NarrativeRunContext.Won or NarrativeRunContext.Lost or NarrativeRunContext.Left,
        _ => facts.Contains(key) || All.Any(one => one.effects?.Contains(new EffectDef("set", key, value)) == true),
    };

    /// <summary>
    /// Case matters here, unlike in the check of event names. A null name is unknown too and is
    /// told as "".
    /// </summary>
    private static string? Unknown(string kind, string? name, string[] known) => known.Contains(name)
        ? null
        : $"there is no {kind} \"{name}\"; the nearest known name is \"{NearestName.Of(name ?? "", known)}\"";
}
