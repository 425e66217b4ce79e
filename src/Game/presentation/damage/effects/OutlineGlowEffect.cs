namespace Game;

/// <summary>The digits glow, and their light pulses behind them and falls over the desk in rays.</summary>
public sealed class OutlineGlowEffect(Color glowColor, float glowMin = 0.3f, float glowMax = 1, float pulsePeriod = 0.6f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        context.Text.Style = context.Text.Style with { Glow = glowColor.WithAlpha(0.9f) };
        context.Owner.RunEffect(seconds =>
            context.Owner.ShowLight(glowColor, float.Lerp(glowMin, glowMax, (MathF.Sin(MathF.Tau * seconds / pulsePeriod) + 1) / 2)));
    }
}
