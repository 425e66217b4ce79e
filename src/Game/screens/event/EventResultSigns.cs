namespace Game;

/// <summary>The picture before a line of an event's result.</summary>
public static class EventResultSigns
{
    /// <summary>A line wears the sign of the first entry whose word it holds; one with none is about an item.</summary>
    private static readonly IReadOnlyList<(string Word, string Address, Color Color)> Signs =
    [
        ("结算）", "glyph/hourglass", Palette.Hint),
        ("背包已满", "glyph/swap-bag", Palette.Warning),
        ("水晶 ", PriceLine.CrystalPicture, Color.White),
        ("奇物水晶", PriceLine.CrystalPicture, Color.White),
        ("金币 ", $"item/{Currencies.GoldOid}", Color.White),
        ("生命上限 -", "glyph/broken-heart", Palette.Loss),
        ("生命", "glyph/hearts", Palette.Gain),
        ("能量 ", "glyph/power-lightning", Palette.Energy),
        ("个刻印", "glyph/rune-stone", Palette.Glass200),
        ("值刻印", "glyph/rune-stone", Palette.Glass200),
        ("的刻印", "glyph/rune-stone", Palette.Glass200),
        ("刻印整备", "glyph/rune-stone", Palette.Glass200),
        ("祝福", "glyph/holy-symbol", Palette.Brass300),
        ("「", "glyph/holy-symbol", Palette.Brass300),
        ("", "glyph/swap-bag", Palette.Parchment200),
    ];

    /// <summary>A line that names one of the player's blessings or items shows that thing.</summary>
    public static void Show(Image sign, string line)
    {
        IEnumerable<BaseSO> belongings = [.. EventRoomService.OwnedGraceBuffs(), .. GamePlayInfo.Current.DungeonInventoryConsumables];
        if (belongings.FirstOrDefault(thing => line.Contains(thing.ObjectName)) is { } named)
        {
            sign.Show(named.imageUI);
            return;
        }
        (_, string address, Color color) = Signs.First(entry => line.Contains(entry.Word));
        sign.Show(Sprites.Get(address));
        sign.Color = color;
    }

    /// <summary>
    /// What the blessing does that the line names, or the tag that it has got; below the last change of the maximum, what that has
    /// come to. Empty for all other lines.
    /// </summary>
    public static string Explain(IReadOnlyList<string> lines, int index)
    {
        string line = lines[index];
        if (TellsOfMaximum(line))
            return lines.Skip(index + 1).Any(TellsOfMaximum) ? "" : $"结算后是{PlayerStatusController.Instance.maxHealthPoints:0}";
        if (EventRoomService.OwnedGraceBuffs().Find(buff => line.Contains(buff.ObjectName)) is not { } named)
            return "";
        return named.tags.Find(tag => line.Contains($"【{tag.getName()}】"))?.GetDescription() ?? named.rogueLogic.GetDescription();
    }

    private static bool TellsOfMaximum(string line) => line.StartsWith("生命上限 ", StringComparison.Ordinal);
}
