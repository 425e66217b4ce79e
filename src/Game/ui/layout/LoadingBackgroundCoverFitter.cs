/*
 * Stretches an image, centred on its parent, until no part of the parent stays bare; it refits on
 * enabling and in each late step, so it follows a parent or sprite that changes.
 */
namespace Game;

/// <summary>Makes its image cover the parent in the picture's own shape; it overflows along one axis.</summary>
public sealed class LoadingBackgroundCoverFitter : Component
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    protected override void OnEnabled() => Fit();

    protected override void OnLateStep() => Fit();

    private void Fit()
    {
        if (Object.Get<Image>() is not { Sprite: { } sprite } image || Object.Parent is not { Rect.Size: { X: > 1, Y: > 1 } room })
            return;
        float aspect = sprite.Size.X / sprite.Size.Y;
        RectNode rect = image.Rect;
        image.PreserveAspect = false;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Middle;
        rect.AnchoredPosition = Vector2.Zero;
        // A room of 1000 by 2000 (0.5) and a square picture (1) give 2000 by 2000: the height fits
        // and the width overflows.
        rect.SizeDelta = room.X / room.Y > aspect ? room with { Y = room.X / aspect } : room with { X = room.Y * aspect };
    }
}
