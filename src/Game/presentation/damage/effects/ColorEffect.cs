namespace Game;

/// <summary>One colour, or a run from the top of the digits to their foot.</summary>
public sealed class ColorEffect(Color topColor, Color? bottomColor = null) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context)
    {
        context.Text.Color = topColor;
        context.Text.Style = context.Text.Style with { Foot = bottomColor };
    }
}
