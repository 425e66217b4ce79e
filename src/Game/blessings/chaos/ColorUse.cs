namespace Game;

/// <summary>Which colours the run's attacks have used most. Colours that tie all count.</summary>
public static class ColorUse
{
    public static string GetMostColorText() =>
        MostUsed(GamePlayInfo.CurrentOrNull?.ColorCounters ?? []) is { Count: > 0 } colors
            ? string.Join('、', colors.Select(EnemyWords.NameOf))
            : "无";

    public static bool IsMostUsed(ColorType color) => MostUsed(GamePlayInfo.Current.ColorCounters).Contains(color);

    /// <summary>Before the mark in play, which has this colour, was counted.</summary>
    public static bool WasMostUsed(ColorType color)
    {
        Dictionary<ColorType, int> before = new(GamePlayInfo.Current.ColorCounters);
        before[color] = before.GetValueOrDefault(color) - 1;
        return MostUsed(before).Contains(color);
    }

    private static List<ColorType> MostUsed(Dictionary<ColorType, int> uses)
    {
        int most = uses.Values.DefaultIfEmpty().Max();
        return [.. from use in uses where most > 0 && use.Value == most select use.Key];
    }
}
