/*
 * Scales, turns and shakes a range of a label's characters by rewriting their corners, while a
 * glow swells and fades at the same place. Play ends the routines in progress, stores label and
 * range in fields, and starts one routine for the pop and one for the glow. The glow image is made
 * on first use, hidden between plays and destroyed with the component.
 */
using System.Collections;

namespace UIEffects;

/// <summary>Plays <see cref="UIPowerPop"/> on the label of its object.</summary>
public sealed class UIPowerPopTarget : Component
{
    /// <summary>
    /// Overshoots its end, so characters falling from a peak above 1 dip a little below their own
    /// size before they settle.
    /// </summary>
    private static readonly EaseFunction settle = Ease.OutBackBy(0.7f);

    private Label _text = null!;
    private Image? _glowImage;
    private int _start;
    private int _end;

    /// <summary>
    /// Clamped at each read, because the text may get shorter during a pop: with _end 10 and 6
    /// characters left, the loops stop at 6.
    /// </summary>
    private int End => Math.Min(_end, _text.Characters.Length);

    public void Play(Label label, int charStart, int charEnd, Pop pop, Glow glow)
    {
        // The old routines read the fields set below, so they have to stop before label and range
        // change.
        StopRoutines();
        _text = label;
        _start = Math.Max(0, charStart);
        _end = charEnd;
        // A range that is empty, reversed or without a visible character gives no bounds, and then
        // neither routine starts.
        if (RangeBounds() is not { } bounds)
            return;

        StartRoutine(PlayPop(pop));
        StartRoutine(PlayGlow(glow, bounds));
    }

    protected override void OnDestroyed()
    {
        // The glow hangs under the parent, not under this object, so it has to be destroyed
        // separately.
        if (_glowImage != null)
            _glowImage.Object.Destroy();
    }

    private Rect? RangeBounds()
    {
        Rect? bounds = null;
        for (int i = _start; i < End; i++)
        {
            if (_text.Characters[i] is { IsVisible: true, Box: var box })
                bounds = bounds?.Union(box) ?? box;
        }

        return bounds;
    }

    private IEnumerator PlayPop(Pop pop)
    {
        float total = pop.UpDuration + pop.DownDuration;
        try
        {
            yield return Glide.Over(total, t =>
            {
                (Vector2 offset, float turn) = UITrembleEffect.Jitter(t * total);
                Transform(pop.ScaleAt(t * total), turn * pop.MaxJitterRotation * (1 - t), offset * pop.JitterIntensity * (1 - t));
            });
        }
        finally
        {
            _text.ResetCharacters();
        }
    }

    private void Transform(float scale, float degrees, Vector2 offset)
    {
        // Each call starts from the label's own corners; otherwise the scales would multiply, and
        // 1.1 twice would give 1.21.
        _text.ResetCharacters();
        if (RangeBounds() is not { Center: var center })
            return;

        // Scales first, then turns, both about the centre of the whole range, so the characters
        // move as one group.
        Matrix3x2 matrix = Matrix3x2.CreateScale(scale, center) * Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), center);
        for (int i = _start; i < End; i++)
        {
            foreach (ref Vector2 corner in _text.CornersOf(i))
                corner = Vector2.Transform(corner, matrix) + offset;
        }
    }

    private IEnumerator PlayGlow(Glow glow, Rect bounds)
    {
        Image image = _glowImage != null ? _glowImage : _glowImage = CreateGlow();
        image.Rect.Size = bounds.Size * glow.SizeMultiplier;
        image.Object.Position2 = Object.ToWorld(bounds.Center);
        image.Object.Active = true;
        try
        {
            yield return Glide.Over(glow.Duration, t =>
            {
                image.Object.LocalScale = new Vector2(float.Lerp(glow.StartScale, glow.EndScale, Ease.OutQuad(t)));
                // Stays bright at first and drops late: half way through, 75 percent of the alpha
                // is left.
                image.Color = glow.Color.WithAlpha(glow.Color.A * (1 - t * t));
            });
        }
        finally
        {
            image.Object.Active = false;
        }
    }

    private Image CreateGlow()
    {
        var glow = new SceneObject("PowerPopGlow", Object.Parent) { Layer = Object.Layer, SiblingIndex = Object.SiblingIndex };
        glow.Add<LayoutElement>(element => element.Ignored = true);
        return glow.Add<Image>(image =>
        {
            image.Sprite = Shapes.Of(Shape.Glow);
            image.RaycastTarget = false;
        });
    }

    public readonly record struct Pop(float PeakScale, float UpDuration, float DownDuration, float JitterIntensity, float MaxJitterRotation)
    {
        /// <summary>
        /// With 0.08 up and 0.12 down, 0.04 seconds is half of the rise and 0.14 half of the fall.
        /// An UpDuration of 0 skips the first branch and a DownDuration of 0 gives 1, so neither
        /// divides by zero.
        /// </summary>
        public float ScaleAt(float seconds) => seconds < UpDuration
            ? float.Lerp(1, PeakScale, Ease.OutQuad(seconds / UpDuration))
            : float.Lerp(PeakScale, 1, DownDuration > 0 ? settle((seconds - UpDuration) / DownDuration) : 1);
    }

    public readonly record struct Glow(Color Color, float Duration, float SizeMultiplier, float StartScale, float EndScale);
}
