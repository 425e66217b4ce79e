namespace Game;

/// <summary>How the damage number looks and pops from a size of blow on.</summary>
/// <param name="baselineMultiplier">The tier holds from so many times the room's baseline health.</param>
public sealed record DamageTextTier(float baselineMultiplier, params IReadOnlyList<DamageTextEffect> effects)
{
    public const float DefaultPartialDurationFactor = 0.25f;
    public const float DefaultFullDurationFactor = 1;

    /// <summary>One full pop and no look of its own.</summary>
    public static readonly DamageTextTier Plain = new(0);

    /// <summary>Larger and hotter from tier to tier.</summary>
    public static readonly IReadOnlyList<DamageTextTier> Standard =
    [
        Plain,
        new(4, new FontSizeEffect(1.25f), new ColorEffect("#FFF6D8", Palette.Gold), new OutlineGlowEffect("#FFB53D"))
        {
            partialPopCount = 1,
        },
        new(10, new FontSizeEffect(1.5f), new ColorEffect("#FFF0B0", "#FF9A3A"), new OutlineGlowEffect(Palette.Warning),
            new TrembleModifierEffect(1.5f, 12))
        {
            partialPopCount = 3,
        },
        new(20, new FontSizeEffect(1.8f), new ColorEffect("#FFD142", "#FF5A2A"), new OutlineGlowEffect("#FF7A45"),
            new TrembleModifierEffect(2, 15), new HueCycleEffect(hueRange: 14), new CharWaveEffect())
        {
            partialPopCount = 4,
            fullPopCount = 2,
        },
    ];

    /// <summary>Short pops, which come before the full ones.</summary>
    public int partialPopCount { get; init => field = Math.Max(0, value); }

    public float partialDurationFactor { get; init; } = DefaultPartialDurationFactor;

    public int fullPopCount { get; init => field = Math.Max(1, value); } = 1;

    public float fullDurationFactor { get; init; } = DefaultFullDurationFactor;

    public IEnumerable<DamageTextEffect> EnabledEffects => effects.Where(effect => effect.Enabled);

    /// <summary>The length of all its pops together.</summary>
    public float DurationFactor => partialDurationFactor * partialPopCount + fullDurationFactor * fullPopCount;
}
