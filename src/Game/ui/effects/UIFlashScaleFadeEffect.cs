/*
 * Shows hits on a picture as a swell, a white flash and an expanding ring. Play records each hit;
 * the first one starts Burst, which remembers the resting scale and colour, combines the live hits
 * every frame and restores the picture at the end, while later hits just join the list. If the
 * object has an image with a sprite, each hit also starts its own Ring, which scales from the same
 * remembered base.
 */
using System.Collections;

namespace UIEffects;

/// <summary>A hit on a picture: it swells, flashes white and sends out a ring. Quick hits add up.</summary>
public sealed class UIFlashScaleFadeEffect : Component
{
    private const float PunchAmplitude = 0.18f;
    private const float EmphasizedPunchAmplitude = 0.35f;
    private const float PunchRiseDuration = 0.06f;
    private const float PunchFallDuration = 0.14f;
    private const float PunchCap = 0.45f;
    private const float RingDuration = 0.22f;
    private const float RingEndScale = 4;
    private const float RingPeakAlpha = 0.95f;
    private const float StrobeDuration = 0.08f;
    private const float EmphasizedStrobeDuration = 0.12f;

    private readonly List<Hit> _hits = [];
    private Graphic? _graphic;
    private Vector2 _baseScale;
    private Color _baseColor;
    private float _strobeDuration;

    public static UIFlashScaleFadeEffect? Ensure(SceneObject? target) => target == null ? null : target.GetOrAdd<UIFlashScaleFadeEffect>();

    public void Play(bool emphasized = false)
    {
        if (!IsRunning)
            return;

        // Burst empties the list when it ends, so an empty list means that none is running.
        // Starting a second one would take a swollen scale for the resting one.
        bool beginsBurst = _hits.Count == 0;
        // Added before Burst starts, because that reads the last hit straight away.
        _hits.Add(new Hit(Time.Now, emphasized ? EmphasizedPunchAmplitude : PunchAmplitude));
        _strobeDuration = emphasized ? EmphasizedStrobeDuration : StrobeDuration;
        if (beginsBurst)
            StartRoutine(Burst());
        if (Object.Get<Image>() is { Sprite: not null } image)
            StartRoutine(Ring(image));
    }

    private IEnumerator Burst()
    {
        _graphic = Object.Get<Graphic>();
        _baseScale = Object.LocalScale;
        _baseColor = _graphic != null ? _graphic.Color : Color.White;
        try
        {
            // Hits are added in order of time and last equally long, so once the newest is over,
            // they all are.
            while (!_hits[^1].IsOver)
            {
                _hits.RemoveAll(hit => hit.IsOver);
                // Swells add up to a cap: a plain and an emphasized hit at their peaks would make
                // 0.53 and are held at 0.45. The flash follows the newest hit alone, white at age
                // 0 and back at the base colour after the strobe duration.
                Show(MathF.Min(_hits.Sum(hit => hit.Swell), PunchCap),
                    Color.Lerp(Color.White, _baseColor, _hits[^1].Age / _strobeDuration));
                yield return null;
            }
        }
        finally
        {
            _hits.Clear();
            Show(0, _baseColor);
        }
    }

    private void Show(float swell, Color color)
    {
        Object.LocalScale = _baseScale * (1 + swell);
        if (_graphic != null)
            _graphic.Color = color;
    }

    private IEnumerator Ring(Image image)
    {
        // Placed beside the picture when there is a parent, so it doesn't inherit the picture's
        // swell.
        var ring = new SceneObject("FlashScaleFadeRing", Object.Parent != null ? Object.Parent : Object);
        ring.LocalRotation = Object.LocalRotation;
        // Keeps a layout in the parent from making room for the ring.
        ring.Add<LayoutElement>(element => element.Ignored = true);
        (RectNode rect, RectNode source) = (ring.Rect!, image.Rect);
        rect.AnchorMin = source.AnchorMin;
        rect.AnchorMax = source.AnchorMax;
        rect.Pivot = source.Pivot;
        rect.AnchoredPosition = source.AnchoredPosition;
        rect.SizeDelta = source.SizeDelta;
        Image copy = ring.Add<Image>();
        copy.Mirror(image);
        copy.Material = image.Material;
        try
        {
            yield return Glide.Over(RingDuration, t =>
            {
                // Half way, the ring is 2.5 times the base size with an alpha of 0.475.
                ring.LocalScale = _baseScale * float.Lerp(1, RingEndScale, t);
                copy.Color = Color.White.WithAlpha(RingPeakAlpha * (1 - t));
            });
        }
        finally
        {
            ring.Destroy();
        }
    }

    private readonly record struct Hit(float StartTime, float Amplitude)
    {
        public float Age => Time.Now - StartTime;

        public bool IsOver => Age >= PunchRiseDuration + PunchFallDuration;

        /// <summary>
        /// Rises for 0.06 seconds and falls for 0.14: a plain hit swells by 0.09 at age 0.03 and
        /// again at 0.13. Beyond 0.2 it would turn negative, so Burst drops finished hits before it
        /// sums.
        /// </summary>
        public float Swell =>
            Amplitude * (Age < PunchRiseDuration ? Age / PunchRiseDuration : 1 - (Age - PunchRiseDuration) / PunchFallDuration);
    }
}
