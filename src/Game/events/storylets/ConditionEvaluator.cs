/*
 * Decides whether a storylet may be told by comparing its conditions with what the blackboard
 * holds. SatisfyAll runs each condition through Eval, which picks the test by its op and reads the
 * value through Current. StoryEngine asks this while it gathers candidates; nothing is written
 * here.
 */
using System.Globalization;

namespace Narrative;

/// <summary>Tests the conditions of a storylet against the blackboard.</summary>
public sealed class ConditionEvaluator(IBlackboard blackboard)
{
    public static string[] SplitIds(string? list) =>
        list?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>
    /// No conditions means yes. A null entry inside the array fails the pattern in Eval, so it
    /// makes the whole set fail.
    /// </summary>
    public bool SatisfyAll(ConditionDef?[]? conditions) => conditions is null || conditions.All(Eval);

    /// <summary>
    /// An op that is not listed fails. An empty id list satisfies "seenAll" but not "seenAny".
    /// </summary>
    public bool Eval(ConditionDef? condition) => condition is var (op, key, value) && op switch
    {
        "seen" => blackboard.HasSeen(key),
        "notSeen" => !blackboard.HasSeen(key),
        "seenAll" => SplitIds(key).All(blackboard.HasSeen),
        "seenAny" => SplitIds(key).Any(blackboard.HasSeen),
        "seenCountGte" => SplitIds(key).Count(blackboard.HasSeen) >= (int.TryParse(value, out int least) ? least : 0),
        "eq" => Current(key) == value,
        "not" => Current(key) != value,
        "in" => (value ?? "").Split(',', StringSplitOptions.TrimEntries).Contains(Current(key)),
        "gt" => Number(Current(key)) > Number(value),
        "gte" => Number(Current(key)) >= Number(value),
        "lt" => Number(Current(key)) < Number(value),
        "lte" => Number(Current(key)) <= Number(value),
        _ => false,
    };

    /// <summary>
    /// Null for unreadable text; a comparison with null is false, so "gt" to "lte" then fail.
    /// </summary>
    private static double? Number(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : null;

    /// <summary>
    /// The plain key wins over the one in the Global scope; a key found in neither reads as empty
    /// text.
    /// </summary>
    private string Current(string? key) =>
        blackboard.TryGet(key ?? "", out string text) ? text : blackboard.GetScoped(key ?? "", SeenFlags.Scope, "");
}
