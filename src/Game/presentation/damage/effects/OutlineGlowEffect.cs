namespace Game;

/// <summary>The digits glow, and their light pulses behind them and falls over the desk in rays.</summary>
public sealed class OutlineGlowEffect(Color glowColor, float glowMin = 0.3f, float glowMax = 1, float pulsePeriod = 0.6f) : DamageTextEffect
{
    /// <summary>Outline and glow together reach no further than this.</summary>
    private const float Room = 0.6f;

    /// <summary>A width of 1 as a share of the font's size.</summary>
    private const float SizePerWidth = 0.625f;

    /// <summary>Otherwise the label keeps the outline that it has.</summary>
    public bool EnableStaticOutline { get; init; } = true;

    public float OutlineWidth { get; init; } = 0.15f;

    public Color OutlineColor { get; init; } = Palette.Ink950;

    public float GlowOuter { get; init; } = 0.45f;

    public bool AnimateGlow { get; init; } = true;

    public override void OnShow(DamageTextEffectContext context)
    {
        context.Text.Style = Dress(context.Text.Style);
        if (!AnimateGlow)
        {
            context.Owner.ShowLight(glowColor, glowMax);
            return;
        }
        context.Owner.RunEffect(seconds => context.Owner.ShowLight(
            glowColor, float.Lerp(glowMin, glowMax, (MathF.Sin(MathF.Tau * seconds / MathF.Max(pulsePeriod, ShortestPeriod)) + 1) / 2)));
    }

    public override void OnClear(DamageTextEffectContext context)
    {
        context.Text.Style = context.Text.Style with { Glow = null, Outline = EnableStaticOutline ? 0 : context.Text.Style.Outline };
        context.Owner.ShowLight(Color.Clear, 0);
    }

    private TextStyle Dress(TextStyle style)
    {
        float pixels = style.Size * SizePerWidth;
        float glow = MathF.Min(GlowOuter, Room - style.Outline / pixels);
        if (EnableStaticOutline)
        {
            float share = MathF.Min(1, Room / (OutlineWidth + GlowOuter));
            glow = GlowOuter * share;
            style = style with { Outline = OutlineWidth * share * pixels, OutlineColor = OutlineColor };
        }
        return glow > 0 ? style with { Glow = glowColor.WithAlpha(0.9f), GlowReach = glow * pixels } : style;
    }
}
