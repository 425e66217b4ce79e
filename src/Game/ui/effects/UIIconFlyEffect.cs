namespace Game;

/// <summary>Sends a copy of an icon across a canvas in an arc, as when an item flies to its counter.</summary>
public static class UIIconFlyEffect
{
    private const float ArcHeight = 150;
    private const float EndScale = 0.6f;
    private const float EndAlpha = 0.3f;
    private const float FadingShare = 0.2f;

    /// <param name="onArrive">Runs at once when there is nothing to show, and never when the canvas goes during the flight.</param>
    public static void Fly(
        Sprite? sprite, Vector2 fromWorld, Vector2 toWorld, Canvas? canvas, Action? onArrive, float duration = 0.5f, float size = 80)
    {
        if (sprite is null || canvas == null)
        {
            Guard.Run(onArrive);
            return;
        }
        var icon = new SceneObject("UIIconFly", canvas.Object);
        Image image = icon.Add<Image>(one =>
        {
            one.Sprite = sprite;
            one.RaycastTarget = false;
            one.Rect.Size = new Vector2(size);
        });
        icon.Position2 = fromWorld;
        Vector2 bend = (fromWorld + toWorld) / 2 + new Vector2(0, ArcHeight * canvas.Object.WorldScale.Y);
        new Sequence()
            .Append(Tween.Run(duration, t => icon.Position2 = OnArc(t)).WithEase(Ease.InQuad))
            .Join(icon.ScaleTo(EndScale, duration).WithEase(Ease.InQuad))
            .Insert(duration * (1 - FadingShare), image.FadeTo(EndAlpha, duration * FadingShare))
            .BoundTo(icon)
            .OnComplete(() => onArrive?.Invoke())
            .OnKill(icon.Destroy);

        Vector2 OnArc(float t) => Vector2.Lerp(Vector2.Lerp(fromWorld, bend, t), Vector2.Lerp(bend, toWorld, t), t);
    }
}
