namespace Game;

/// <summary>What a player can tell of a mark. Of a hidden one, that is only what the marks in the bottle are like.</summary>
/// <param name="Value">Without what union marks add.</param>
public sealed record SeenMark(MistNumber Mark, int Value, ColorType? Color = null, NumberType Type = NumberType.Normal)
{
    public bool IsItem => Mark is { isVisible: true, markType: MarkType.ItemMark };

    public NumberEffect Plating => Mark.isVisible ? Mark.numberEffect : NumberEffect.Default;

    /// <summary>The bottle shows which marks are left in it, though not their order.</summary>
    public static double LikelyDraw =>
        (Deck.DrawPile.Count > 0 ? Deck.DrawPile : Deck.RunMarks).Select(mark => mark.markNumber).DefaultIfEmpty().Average();

    private static MarkDeckService Deck => MarkDeckService.Instance;

    public static SeenMark Of(MistNumber mark, int unionBonus = 0) => mark.isVisible
        ? new(
            mark, Math.Max(0, BattleController.GetNonNegativeMarkValue(mark) - unionBonus), mark.colorType,
            NumberTypeSemantics.TryGetActiveType(mark.numberType, out NumberType type) ? type : NumberType.Normal)
        : new(mark, (int)LikelyDraw);

    /// <summary>Low, and with nothing else to offer.</summary>
    public bool IsPoorerThan(double value) =>
        WeaponSlotUICtrl.IsFilthyMark(Mark) || Mark.isVisible && !IsItem && Type == NumberType.Normal && Value < value;
}
