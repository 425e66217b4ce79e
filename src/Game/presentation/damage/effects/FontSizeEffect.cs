/*
 * Enlarges size, line height and outline by one factor, which keeps their proportions: 40, 48 and
 * 4 become 52, 62.4 and 5.2.
 */
namespace Game;

public sealed class FontSizeEffect(float multiplier = 1.3f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        TextStyle style = context.Text.Style;
        context.Text.Style = style with
        {
            Size = style.Size * multiplier,
            LineHeight = style.LineHeight * multiplier,
            Outline = style.Outline * multiplier,
        };
    }
}
