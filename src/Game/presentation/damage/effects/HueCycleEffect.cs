/*
 * Swings the label's hue round the colour it has when shown, keeping saturation and brightness.
 */
using SkiaSharp;

namespace Game;

/// <param name="hueRange">Degrees to either side.</param>
public sealed class HueCycleEffect(float hueRange = 40, float period = 0.6f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        context.Text.Color.ToSkia().ToHsv(out float hue, out float saturation, out float value);
        context.Owner.RunEffect(seconds =>
        {
            // The lower bound on the period keeps a zero from dividing.
            float swing = hueRange * MathF.Sin(MathF.Tau * seconds / MathF.Max(period, ShortestPeriod));
            // Adding 360 first turns hue 10 with swing -40 into 330.
            var swung = (SKColorF)SKColor.FromHsv((hue + 360 + swing) % 360, saturation, value);
            context.Text.Color = new Color(swung.Red, swung.Green, swung.Blue);
        });
    }
}
