/*
 * Shows a short message over a point of the screen and destroys itself when done. ShowAt measures
 * the text, keeps it inside the viewport and then hands over to Show or ShowStream, which can also
 * be called alone. Show runs a rise, an optional pop and a hold; ShowStream runs one continuous
 * movement with its own fade. Both end in Release, so a popup serves for one message.
 */
using System.Collections;

namespace Game;

/// <summary>A short text that pops up over a thing and is gone again.</summary>
public sealed class FloatingPopupCtrl : Component
{
    public const string Address = "FloatingPopup";

    private const float EdgeMargin = 12;
    private const float PopSeconds = 0.1f;
    private const float StreamLife = 1.1f;
    private const float StreamPeakScale = 1.35f;

    private static readonly Lettering lettering = Lettering.Name.At(46).Outlined(6).Centered.OnOneLine;

    public Label messageText = null!;
    public CanvasGroup canvasGroup = null!;
    public float fadeInDuration = 0.1f;
    public float holdDuration = 1;
    public float floatDistance = 30;
    public float scalePopAmount = 1.2f;

    /// <summary>Shows it at an offset in canvas pixels from a point of the screen, moved sideways until it is seen whole.</summary>
    public void ShowAt(Vector2 screenPoint, Vector2 offset, string message, float duration, FloatingPopupStyle? style)
    {
        float scale = Object.CanvasScale();
        // Half the width at the largest scale of the animation, so that the pop does not cross the
        // edge either. A text 200 wide with a peak of 1.2 needs 12 + 120 = 132 canvas pixels on
        // each side.
        float reach = (EdgeMargin + GetPeakAnimationScale(style) * PrepareAndMeasure(message, style).X / 2) * scale;
        Rect room = GameScreen.ViewportPixels;
        Vector2 point = screenPoint + offset * scale;
        // A text too wide for the viewport is centred. The test also protects the clamp, which
        // throws when its lower bound exceeds the upper one.
        point.X = 2 * reach < room.Width ? Math.Clamp(point.X, room.X + reach, room.Right - reach) : room.Center.X;
        // Must happen before the routine starts, because the movement begins at the LocalPosition
        // found then.
        Object.MoveToScreenPoint(point);

        if (style is { streamBeat: true })
            ShowStream(message, style);
        else
            Show(message, duration, style);
    }

    public void Show(string message, float duration, FloatingPopupStyle? style = null)
    {
        PrepareAndMeasure(message, style);
        // A duration of 0 or less means holdDuration.
        StartRoutine(RiseAndHold(duration > 0 ? duration : holdDuration, style ?? default));
    }

    public void ShowStream(string message, FloatingPopupStyle? style = null)
    {
        PrepareAndMeasure(message, style);
        StartRoutine(Stream());
    }

    public Vector2 PrepareAndMeasure(string message, FloatingPopupStyle? style = null)
    {
        float scale = style is { textScaleMultiplier: > 0 and var given } ? given : 1;
        messageText.Text = message;
        // Sized from the shared lettering and not from the label's present style, so measuring
        // twice, as ShowAt does, does not multiply the scale twice. A multiplier of 1.5 gives 46 *
        // 1.5 = 69.
        messageText.Style = lettering.At(lettering.Style.Size * scale).Style;
        return Object.Rect!.Size = messageText.PreferredSize();
    }

    /// <summary>
    /// Has to agree with the scales that the two routines use, since ShowAt reserves room by it.
    /// </summary>
    public float GetPeakAnimationScale(FloatingPopupStyle? style) => style switch
    {
        { streamBeat: true } => StreamPeakScale,
        { disableScalePop: true } => 1,
        _ => MathF.Max(scalePopAmount, 1),
    };

    /// <summary>
    /// Half a sine wave: scale 1 at t = 0, the peak at 0.5 and 1 again at 1. Later values of t are
    /// held at 1, so the text stays at rest.
    /// </summary>
    private void Pop(float peak, float t) => Object.LocalScale = new Vector2(float.Lerp(1, peak, MathF.Sin(MathF.PI * MathF.Min(t, 1))));

    private IEnumerator RiseAndHold(float hold, FloatingPopupStyle style)
    {
        if (style.trembleWhileFloating)
        {
            float intensity = style.trembleIntensity > 0 ? style.trembleIntensity : 3;
            StartRoutine(UITrembleEffect.TrembleDecay(messageText.Object, intensity, MathF.Max(fadeInDuration, 0.12f)));
        }

        Vector3 start = Object.LocalPosition;
        yield return Glide.Unhalted(fadeInDuration, t =>
        {
            canvasGroup.Alpha = t;
            Object.LocalPosition = start + new Vector3(0, floatDistance * t, 0);
        });
        if (!style.disableScalePop)
        {
            yield return Glide.Unhalted(PopSeconds, t => Pop(scalePopAmount, t));
            // The pop counts as part of the hold: of 1 second, 0.9 remain.
            hold -= PopSeconds;
        }

        yield return Glide.UnhaltedPause(hold);
        Release();
    }

    private IEnumerator Stream()
    {
        Vector3 start = Object.LocalPosition;
        yield return Glide.Unhalted(StreamLife, t =>
        {
            float age = t * StreamLife;
            Object.LocalPosition = start + new Vector3(0, float.Lerp(-12, 40, Ease.OutQuad(t)), 0);
            // The lower of two ramps: alpha grows over the first 0.1 seconds and falls over the
            // last 0.15. At an age of 0.05 it is 0.5, and at 1.025 it is 0.5 again.
            canvasGroup.Alpha = MathF.Min(1, MathF.Min(age / 0.1f, (StreamLife - age) / 0.15f));
            Pop(StreamPeakScale, age / 0.12f);
        });
        Release();
    }

    private void Release()
    {
        // A popup under a CanvasWrapper releases that first, while it can still be found among the
        // parents.
        if (Object.GetInParents<CanvasWrapper>() is { } wrapper)
            wrapper.ReleaseWrapperImmediate();

        Object.Destroy();
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.Add<FloatingPopupCtrl>(popup =>
    {
        root.Add<RectNode>();
        popup.canvasGroup = root.Add<CanvasGroup>(group => group.Alpha = 0);
        popup.messageText = root.Label("Message", Zone.Whole, lettering);
    });
}
