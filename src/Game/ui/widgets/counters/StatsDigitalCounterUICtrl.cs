/*
 * Shows a number as a row of boxes, each with a current and a next image, and rolls it to a new
 * value. SetValue either sets the digits at once or starts AnimateToValue, which runs one routine
 * per digit and waits for all of them. The value asked for and the value last reached are kept
 * apart, so a roll that was cut off can be recognised and finished. Routines must be stopped
 * before the row is rebuilt from outside a roll, because they hold on to its digits.
 */
using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>A row of picture digits that rolls to a new value, one digit after the other.</summary>
public sealed class StatsDigitalCounterUICtrl : Component
{
    public enum AnimationType { None, Flip, Slide }

    public enum FlipDirection { Up, Down }

    /// <summary>Always two decimals, instead of up to two.</summary>
    public bool needFormattedValue;
    /// <summary>
    /// A figure is an index into this array: 0 to 9 are the digits and 10 is the point. Text
    /// searches it the other way, so the sprites must differ from each other.
    /// </summary>
    public Sprite[] digitSprites = DigitSprites.All();
    public float spacing = 5;
    public AnimationType animationType = AnimationType.Slide;
    public float animationDuration = 0.5f;
    public Curve animationCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>At 1 all digits start at once.</summary>
    public float overlapFactor = 0.3f;
    /// <summary>
    /// Digit i starts after delayBetweenDigits × i × (1 - overlapFactor), so with these values the
    /// fourth starts after 0.1 × 3 × 0.7 = 0.21 s.
    /// </summary>
    public float delayBetweenDigits = 0.1f;
    public FlipDirection flipDirection;
    /// <summary>
    /// A slide ends at newDigitOffset, but Rest then puts the figure at currentDigitOffset, so
    /// unequal offsets make it jump at the end.
    /// </summary>
    public Vector2 newDigitOffset, currentDigitOffset;

    private readonly List<Digit> _digits = [];
    private Routine? _animationRoutine;
    /// <summary>
    /// target is the value last asked for and _currentValue the one last reached. They differ only
    /// while a roll is unfinished.
    /// </summary>
    private float _currentValue, target;

    /// <summary>What the digits read; during a roll, the figures that they come from.</summary>
    public string Text => string.Concat(_digits.Select(digit => "0123456789."[Array.IndexOf(digitSprites, digit.currentImage.Sprite)]));

    public void SetValueImmediate(float value)
    {
        // Stopped first, since a running routine would go on posing digits that are about to be
        // destroyed.
        StopRoutines();
        _currentValue = target = MathF.Max(0, value);
        UpdateDigitDisplay(FiguresOf(target));
    }

    /// <summary>Ends when the value stands, or another has taken its place.</summary>
    public Task SetValue(float value, bool animate = true)
    {
        value = MathF.Max(0, value);
        // The tolerance is relative: near 100, a change below about 0.0001 is ignored, and 0 to 0
        // is no change. Comparing with target lets a roll that is already heading for this value
        // go on.
        if (MathF.Abs(value - target) > 1e-6f * MathF.Max(value, target))
        {
            if (animate && animationType != AnimationType.None && IsRunning)
                Roll(value);
            else
                SetValueImmediate(value);
        }
        return _animationRoutine?.Completion ?? Task.CompletedTask;
    }

    protected override void OnCreated() => UpdateDigitDisplay(FiguresOf(_currentValue));

    protected override void OnStart() => DigitSprites.LayOutInRow(Object, spacing);

    protected override void OnEnabled()
    {
        // A difference here means a roll never reached its end, so its value is shown at once.
        if (_currentValue != target)
            SetValueImmediate(target);
    }

    /// <summary>
    /// 12.25 gives 1, 2, 10, 2, 5, and 7 gives just 7, or 7, 10, 0, 0 when formatted. The invariant
    /// culture guarantees the '.' that IndexesOf looks for; a decimal comma would be dropped.
    /// </summary>
    private int[] FiguresOf(float value) =>
        DigitSprites.IndexesOf(value.ToString(needFormattedValue ? "0.00" : "0.##", CultureInfo.InvariantCulture));

    // A roll that is cut short counts as done, so that no digit is left half way.
    private void Roll(float value)
    {
        // Must come before target changes: it stops the old roll and makes its goal the figures
        // that the new one starts from.
        SetValueImmediate(target);
        target = value;
        _animationRoutine = StartRoutine(AnimateToValue());
    }

    private IEnumerator AnimateToValue()
    {
        int[] from = FiguresOf(_currentValue), to = FiguresOf(target);
        // Another length needs another number of boxes, so the row is rebuilt and given a turn
        // before it moves. Places are matched from the left and missing ones start at 0: from 7 to
        // 12.25, the first rolls 7 to 1 and the second 0 to 2.
        if (from.Length != to.Length)
        {
            UpdateDigitDisplay(to);
            yield return null;
        }
        yield return Task.WhenAll(
            [.. to.Select((figure, i) => StartRoutine(RunDigitAnimationWithDelay(i, from.ElementAtOrDefault(i), figure)).Completion)]);
        // Reached only when all digits are done, so a stopped roll still shows as a difference
        // from target.
        _currentValue = target;
    }

    private IEnumerator RunDigitAnimationWithDelay(int position, int from, int to)
    {
        // The first digit has no delay and starts without waiting.
        if (delayBetweenDigits * position * (1 - overlapFactor) is > 0 and var delay)
            yield return Wait.Seconds(delay);
        Digit digit = _digits[position];
        digit.currentImage.Sprite = digitSprites[from];
        digit.nextImage.Sprite = digitSprites[to];
        Action<Digit, float> show = animationType == AnimationType.Flip ? FlipDigitAnimation : SlideDigitAnimation;
        yield return Glide.Over(animationDuration, done => show(digit, animationCurve.At(done)));
        // The current image takes over the new figure before the next one is hidden, so Text and
        // the following roll read it from there.
        digit.currentImage.Sprite = digitSprites[to];
        Rest(digit);
    }

    // Seen from the front, a card that turns about its level axis only loses height.
    private static void FlipDigitAnimation(Digit digit, float progress)
    {
        // Goes from 1 through 0 to -1. The old figure shrinks flat by half time, then the new one
        // grows from nothing in the same place.
        float height = MathF.Cos(Math.Clamp(progress, 0, 1) * MathF.PI);
        Pose(digit.currentImage, digit.currentImage.Rect.AnchoredPosition, new Vector2(1, height), isShown: height >= 0);
        Pose(digit.nextImage, digit.currentImage.Rect.AnchoredPosition, new Vector2(1, -height), isShown: height < 0);
    }

    private void SlideDigitAnimation(Digit digit, float progress)
    {
        var way = new Vector2(0, flipDirection == FlipDirection.Up ? -digit.currentImage.Rect.Height : digit.currentImage.Rect.Height);
        // Both figures swell to 2.5 times their size at half time, lean 15 degrees one way at a
        // quarter and the other way at three quarters, and are level and of normal size at the
        // ends.
        var scale = new Vector2(1 + 1.5f * MathF.Sin(MathF.PI * progress));
        float degrees = 15 * MathF.Sin(MathF.Tau * progress);
        float done = Math.Clamp(progress, 0, 1);
        // The two stay one digit height apart, offsets aside: at 0.25 the old one has gone a
        // quarter of the way and the new one has three quarters left.
        Pose(digit.currentImage, currentDigitOffset + way * done, scale, isShown: true, degrees);
        Pose(digit.nextImage, newDigitOffset - way * (1 - done), scale, isShown: true, degrees);
    }

    private void Rest(Digit digit)
    {
        Pose(digit.currentImage, currentDigitOffset, Vector2.One, isShown: true);
        digit.nextImage.Enabled = false;
    }

    private static void Pose(Image figure, Vector2 place, Vector2 scale, bool isShown, float degrees = 0)
    {
        figure.Enabled = isShown;
        figure.Rect.AnchoredPosition = place;
        figure.Object.LocalScale = scale;
        figure.Object.LocalRotation = degrees;
    }

    private void UpdateDigitDisplay(int[] figures)
    {
        _digits.ForEach(digit => digit.container.Destroy());
        _digits.Clear();
        _digits.AddRange(figures.Select(CreateDigitContainer));
        _digits.ForEach(Rest);
    }

    private Digit CreateDigitContainer(int figure)
    {
        // Each box, the point's too, takes the size of the first sprite.
        Vector2 size = digitSprites[0].Size * 100;
        SceneObject container =
            Object.Box(figure == DigitSprites.DECIMAL_SPRITE_INDEX ? "DecimalPoint" : "DigitContainer", 0, 0, size.X, size.Y);
        return new Digit(container, Layer("Current"), Layer("Next"));

        Image Layer(string name) => DigitSprites.Show(container.Layer(name), digitSprites[figure]);
    }

    private sealed record Digit(SceneObject container, Image currentImage, Image nextImage);
}
