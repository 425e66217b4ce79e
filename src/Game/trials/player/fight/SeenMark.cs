namespace Game;

/// <summary>What a player can tell of a mark. Of a hidden one, that is only what the marks in the bottle are like.</summary>
/// <param name="Value">Without what union marks add.</param>
public sealed record SeenMark(MistNumber Mark, int Value, ColorType? Color = null, NumberType Type = NumberType.Normal)
{
    private const float BombShare = 0.3f;

    /// <summary>A venom costs ten, but is weaker for it; a harmless one is gone.</summary>
    private const float VenomHarm = 7;

    public bool IsItem { get; } = Mark.isVisible && Mark.markType == MarkType.ItemMark;

    public NumberEffect Plating { get; } = Mark.isVisible ? Mark.numberEffect : NumberEffect.Default;

    /// <summary>The hit points that using it is likely to cost.</summary>
    public float Harm { get; } = Mark.isVisible
        ? HarmOf(Mark.itemMarkSO)
        : Deck.RunMarks.Select(mark => HarmOf(mark.itemMarkSO)).DefaultIfEmpty().Average();

    /// <summary>The bottle shows which marks are left in it, though not their order.</summary>
    public static double LikelyDraw =>
        (Deck.DrawPile.Count > 0 ? Deck.DrawPile : Deck.RunMarks).Select(mark => mark.markNumber).DefaultIfEmpty().Average();

    private static MarkDeckService Deck => MarkDeckService.Instance;

    public static SeenMark Of(MistNumber mark, int unionBonus = 0) => mark.isVisible
        ? new(mark, Math.Max(0, BattleController.GetNonNegativeMarkValue(mark) - unionBonus), mark.colorType, EffectOf(mark.numberType))
        : new(mark, (int)LikelyDraw);

    public static NumberType EffectOf(List<NumberType> types) =>
        NumberTypeSemantics.TryGetActiveType(types, out NumberType type) ? type : NumberType.Normal;

    /// <summary>Low or harmful, and with nothing else to offer.</summary>
    public bool IsPoorerThan(double value) =>
        WeaponSlotUICtrl.IsFilthyMark(Mark) || Mark.isVisible && (IsItem ? Harm > 0 : Type == NumberType.Normal && Value < value);

    private static float HarmOf(ItemSO? item) => item?.onUseEffect switch
    {
        Bomb => BombShare * BattleArena.Player.maxHealthPoints,
        VenomDeadly or VenomDiluted => VenomHarm,
        _ => 0,
    };
}
