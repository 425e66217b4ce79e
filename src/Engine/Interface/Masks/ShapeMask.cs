namespace Engine;

/// <summary>
/// Shows what lies below its object as far as the object's own graphic covers it, soft edges included. Disable that graphic
/// to keep only its shape.
/// </summary>
public sealed class ShapeMask : Mask
{
    private static readonly GameLocal<(Painter Painter, SKPaint Paint)> stencil =
        new(() => (new Painter(), new SKPaint { BlendMode = SKBlendMode.DstIn }));

    public override void Begin(SKCanvas canvas)
    {
        canvas.ClipRect(Area.ToSkia());
        canvas.SaveLayer();
    }

    public override void End(SKCanvas canvas)
    {
        if (Object.Get<Graphic>() is not { } shape)
            return;
        (Painter painter, SKPaint paint) = stencil.Value;
        canvas.SaveLayer(paint);
        painter.Canvas = canvas;
        painter.Begin(shape, 1);
        shape.Draw(painter);
    }
}
