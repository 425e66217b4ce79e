namespace Game.Tests.Fixtures;

/// <summary>What a misspelt name in the content was probably meant to be.</summary>
internal static class NearestName
{
    /// <returns>Null only when nothing is known.</returns>
    public static string? Of(string written, IEnumerable<string> known) =>
        known.MinBy(name => Distance(written.ToUpperInvariant(), name.ToUpperInvariant()));

    /// <summary>How many letters must be added, dropped or exchanged.</summary>
    private static int Distance(string from, string to)
    {
        int[] above = [.. Enumerable.Range(0, to.Length + 1)];
        for (int row = 1; row <= from.Length; row++)
        {
            int[] current = [row, .. new int[to.Length]];
            for (int column = 1; column <= to.Length; column++)
            {
                int exchanged = above[column - 1] + (from[row - 1] == to[column - 1] ? 0 : 1);
                current[column] = Math.Min(exchanged, 1 + Math.Min(above[column], current[column - 1]));
            }
            above = current;
        }
        return above[^1];
    }
}
