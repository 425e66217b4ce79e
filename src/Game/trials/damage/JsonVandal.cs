/*
 * Parses a text into a tree, harms it in one to sixteen rounds and writes it out again. Each round
 * lists all nodes below the root anew, groups them by kind and changes one node of a kind, or now
 * and then the whole kind. The root itself is not touched, so a text without inner values comes
 * back as it was. What was done is added to the caller's list of deeds.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>Leaves a JSON text well formed and its values wrong, as an editor or another version of the game would.</summary>
internal sealed class JsonVandal(RandomSource whims, List<string> deeds)
{
    private static readonly string[] strangers = ["null", "true", "7", "\"seven\"", "[]", "{}", "[null]", "[[1]]", "{\"new\":1}"];

    private static readonly string[] numbers =
    [
        "0", "-1", "1", "2", "3", "5", "99", "-99", "0.5", "999999", "2147483647", "-2147483648", "9223372036854775807", "3e38", "1e300",
        "\"NaN\"", "\"Infinity\"",
    ];

    /// <summary>
    /// These become JSON strings as they stand, while the two lists above hold JSON to be parsed:
    /// "null" here is a word, there a null.
    /// </summary>
    private static readonly string[] texts =
        ["", " ", "unknown", "True", "-1", "999999", "2147483647", "{}", "[]", "null", "<b>{0}", "../x"];

    public string Spoil(string json)
    {
        JsonNode root = JsonNode.Parse(json)!;
        for (int left = whims.Pick([1, 2, 4, 8, 16]); left > 0; left--)
            SpoilOneKind(root);
        return root.ToJsonString();
    }

    // By kind, or the hundreds of marks and map nodes would draw all harm away from the values that stand only once.
    private void SpoilOneKind(JsonNode root)
    {
        // Copied into a list because the tree changes while the nodes are gone through.
        List<JsonNode> all = [.. Below(root)];
        if (all.Count == 0)
            return;
        List<JsonNode> kind = [.. whims.Pick(all.GroupBy(KindOf).ToList())];
        foreach (JsonNode node in whims.Chance(0.2f) ? kind : [whims.Pick(kind)])
            deeds.Add($"{node.GetPath()} {Spoil(node, all)}");
    }

    private string Spoil(JsonNode node, List<JsonNode> all)
    {
        // Below leaves out the root, so each node has a parent. In an array the odds are 10%
        // removed, 20% doubled, 10% each for cases 3 and 4, and 50% for the default; in an object
        // 1 and 2 also fall to the default, which makes 70%.
        switch (whims.Range(0, 10), node.Parent)
        {
            case (0, JsonObject members):
                members.Remove(node.GetPropertyName());
                return "removed";
            case (0, JsonArray entries):
                entries.Remove(node);
                return "removed";
            case (1 or 2, JsonArray entries):
                // A node can have only one parent, so a clone is added.
                entries.Add(node.DeepClone());
                return "doubled";
            case (3, _):
                return Replace(node, JsonNode.Parse(whims.Pick(strangers)));
            case (4, _):
                // The node itself is among the candidates, so there is always one to pick, and the
                // value may stay the same.
                return Replace(node, whims.Pick(all.FindAll(other => other.GetValueKind() == node.GetValueKind())).DeepClone());
            default:
                return Replace(node, WrongValueFor(node));
        }
    }

    /// <summary>
    /// The step of one is added as a long, so 2147483647 can become 2147483648 without wrapping
    /// round. A string that itself holds a JSON object or array is spoiled from within; the pattern
    /// asks for three characters, which rules out "{}" and "[]".
    /// </summary>
    private JsonNode? WrongValueFor(JsonNode node) => node.GetValueKind() switch
    {
        JsonValueKind.True or JsonValueKind.False => !(bool)node,
        JsonValueKind.Number when whims.Chance(0.25f) && node.AsValue().TryGetValue(out int number) => number + whims.Pick([-1L, 1L]),
        JsonValueKind.Number => JsonNode.Parse(whims.Pick(numbers)),
        JsonValueKind.String when (string)node! is ['{' or '[', _, _, ..] inner && IsJson(inner) => Spoil(inner),
        JsonValueKind.String => whims.Pick(texts),
        JsonValueKind.Array => new JsonArray(),
        _ => new JsonObject(),
    };

    public static bool IsJson(string text)
    {
        try
        {
            JsonDocument.Parse(text).Dispose();
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>
    /// Without digits, $.nodes[3].id and $.nodes[12].id both give $.nodes[].id and count as one
    /// kind.
    /// </summary>
    private static string KindOf(JsonNode node) => string.Concat(node.GetPath().Where(sign => !char.IsDigit(sign)));

    private static string Replace(JsonNode node, JsonNode? other)
    {
        const int LongestShown = 40;
        if (node.Parent is JsonArray entries)
            entries[node.GetElementIndex()] = other;
        else
            node.Parent![node.GetPropertyName()] = other;
        return $"= {string.Concat((other?.ToJsonString() ?? "null").Take(LongestShown))}";
    }

    private static IEnumerable<JsonNode> Below(JsonNode node)
    {
        IEnumerable<JsonNode?> children = node is JsonObject members ? members.Select(member => member.Value) : node as JsonArray ?? [];
        // Each child comes before its own descendants. JSON nulls have no node object, so they are
        // skipped and can't be picked.
        return children.OfType<JsonNode>().SelectMany(child => Below(child).Prepend(child));
    }
}
