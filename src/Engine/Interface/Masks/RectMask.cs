namespace Engine;

/// <summary>A rectangular window on what lies below its object.</summary>
public sealed class RectMask : Mask
{
    private static readonly GameLocal<(Mesh Mesh, SKPaint Paint)> eraser =
        new(() => (new Mesh(), new SKPaint { Color = SKColors.White, BlendMode = SKBlendMode.DstOut }));

    /// <summary>How far inside its rectangle the window lies.</summary>
    public Edges Padding { get; set; }

    /// <summary>The width over which things fade at the sides, and the height at top and bottom.</summary>
    public Vector2 Softness { get; set; }

    protected override Rect Area =>
        Rect.FromMinMax(base.Area.Min + new Vector2(Padding.Left, Padding.Bottom), base.Area.Max - new Vector2(Padding.Right, Padding.Top));

    public override void Begin(SKCanvas canvas)
    {
        canvas.ClipRect(Area.ToSkia());
        if (Softness != Vector2.Zero)
            canvas.SaveLayer();
    }

    public override void End(SKCanvas canvas)
    {
        if (Softness == Vector2.Zero)
            return;
        (Mesh mesh, SKPaint paint) = eraser.Value;
        Rect area = Area;
        mesh.Clear();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Fade(mesh, area.Center + new Vector2(side * area.Width / 2, 0), new Vector2(0, area.Height),
                new Vector2(-side * Softness.X, 0));
            Fade(mesh, area.Center + new Vector2(0, side * area.Height / 2), new Vector2(area.Width, 0),
                new Vector2(0, -side * Softness.Y));
        }
        mesh.Draw(canvas, paint);
    }

    // It begins a little outside, as the clip is rounded to whole pixels.
    private static void Fade(Mesh mesh, Vector2 edge, Vector2 along, Vector2 inwards)
    {
        mesh.Rung(edge - inwards, along, Color.White, 0, isJoined: false);
        mesh.Rung(edge, along, Color.White, 0, isJoined: true);
        mesh.Rung(edge + inwards, along, Color.White.WithAlpha(0), 0, isJoined: true);
    }
}
