/*
 * Gives the damage number its looks through small objects that each change one aspect. OnShow
 * receives the label and its controller: size, colour and glow are set once, while pulse, hue
 * swing and wave go to RunEffect as functions of the seconds passed, so each call works out its
 * state from time alone. ModifyTremble instead rewrites strength and rotation by reference. Where
 * an effect reads what the label already has, the order of effects matters.
 */
using SkiaSharp;

namespace Game;

/// <summary>Dresses the damage number while it shows a value of its tier. The number takes all of it off again by itself.</summary>
public abstract class DamageTextEffect
{
    public virtual void OnShow(DamageTextEffectContext context) { }

    public virtual void ModifyTremble(ref float strength, ref float rotation) { }
}

public readonly record struct DamageTextEffectContext(DamageTextDisplayController Owner, Label Text, float Damage);

public sealed class FontSizeEffect(float multiplier = 1.3f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        TextStyle style = context.Text.Style;
        // Scales what the label has now, so factors compound: size 40 becomes 52 at 1.3, and 67.6
        // if applied again before the style is restored.
        context.Text.Style = style with { Size = style.Size * multiplier, LineHeight = style.LineHeight * multiplier, Outline = style.Outline * multiplier };
    }
}

/// <summary>One colour, or a run from the top of the digits to their foot.</summary>
public sealed class ColorEffect(Color topColor, Color? bottomColor = null) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context) =>
        (context.Text.Color, context.Text.Style) = (topColor, context.Text.Style with { Foot = bottomColor });
}

/// <summary>The digits glow, and their light pulses behind them and falls over the desk in rays.</summary>
public sealed class OutlineGlowEffect(Color glowColor, float glowMin = 0.3f, float glowMax = 1, float pulsePeriod = 0.6f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        context.Text.Style = context.Text.Style with { Glow = glowColor.WithAlpha(0.9f) };
        // The sine is moved from -1..1 to 0..1 before blending. With the defaults the light starts
        // at 0.65, peaks at 1 after 0.15 s and is lowest, 0.3, after 0.45 s.
        context.Owner.RunEffect(seconds => context.Owner.ShowLight(glowColor, float.Lerp(glowMin, glowMax, (MathF.Sin(MathF.Tau * seconds / pulsePeriod) + 1) / 2)));
    }
}

/// <param name="hueRange">Degrees to either side.</param>
public sealed class HueCycleEffect(float hueRange = 40, float period = 0.6f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        // Read once, outside the running function, so the hue swings round a fixed centre and does
        // not drift. A colour effect must therefore run earlier.
        context.Text.Color.ToSkia().ToHsv(out float hue, out float saturation, out float value);
        context.Owner.RunEffect(seconds =>
        {
            // The added 360 keeps the remainder from going negative: hue 10 swung by -40 gives
            // 330, not -30.
            var swung = (SKColorF)SKColor.FromHsv((hue + 360 + hueRange * MathF.Sin(MathF.Tau * seconds / period)) % 360, saturation, value);
            context.Text.Color = new Color(swung.Red, swung.Green, swung.Blue);
        });
    }
}

public sealed class CharWaveEffect(float amplitude = 6, float frequency = 1.1f, float charPhaseDelay = 0.1f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context) => context.Owner.RunEffect(seconds =>
    {
        // The rise is added to the corners, so without this reset each call would pile onto the
        // last.
        context.Text.ResetCharacters();
        for (int i = 0; i < context.Text.Characters.Length; i++)
        {
            // Each character repeats its left neighbour's motion charPhaseDelay seconds later: by
            // default the first peaks at about 0.23 s, the second at 0.33 s.
            float rise = amplitude * MathF.Sin(MathF.Tau * frequency * (seconds - charPhaseDelay * i));
            foreach (ref Vector2 corner in context.Text.CornersOf(i))
                corner.Y += rise;
        }
    });
}

public sealed class TrembleModifierEffect(float strengthMultiplier = 1.5f, float degrees = 15) : DamageTextEffect
{
    public override void ModifyTremble(ref float strength, ref float rotation) => (strength, rotation) = (strength * strengthMultiplier, degrees);
}
