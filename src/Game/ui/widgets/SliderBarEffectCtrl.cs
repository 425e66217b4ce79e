using System.Collections;

namespace Game;

/// <summary>
/// A bar that plays its changes one after the other. A loss drops it at once and leaves a remainder that shrinks;
/// a gain shows ahead of it and is grown into.
/// </summary>
public sealed class SliderBarEffectCtrl : Component
{
    private const float PauseBetweenChanges = 0.1f;
    private const float LeastChange = 0.0001f;

    public Slider actualSlider = null!;

    /// <summary>Lies behind <see cref="actualSlider"/>.</summary>
    public Slider changeSlider = null!;
    public float changeDuration = 1;
    public Color originColor = Color.White;
    public Color addColor = new(0, 1, 0);
    public Color subColor = new(1, 0, 0);

    private readonly Queue<SliderRequest> requests = [];
    private bool isPlaying;

    /// <summary>Also raised when the bar is hidden, so that nobody waits for it for ever.</summary>
    public event Action? OnQueueEmpty;

    /// <summary>A change of 0 drops all that is queued and shows the value at once.</summary>
    public void UpdateHP(float currentHp, float maxHp, float changeValue, Action? onStartCallback = null)
    {
        if (maxHp <= 0)
            return;

        float fill = Math.Clamp(currentHp / maxHp, 0, 1);
        if (changeValue != 0)
        {
            AddChangeRequest(fill, changeValue, onStartCallback);
            return;
        }

        StopRoutines();
        requests.Clear();
        actualSlider.Value = changeSlider.Value = fill;
        Rest();
    }

    public void AddChangeRequest(float targetFillAmount, float changeValueRaw, Action? onStartCallback = null)
    {
        requests.Enqueue(new SliderRequest(targetFillAmount, changeValueRaw, onStartCallback));
        if (!isPlaying && IsRunning)
            StartRoutine(PlayQueue());
    }

    protected override void OnDisabled()
    {
        isPlaying = false;
        Guard.Run(OnQueueEmpty);
    }

    private IEnumerator PlayQueue()
    {
        isPlaying = true;
        while (requests.TryPeek(out SliderRequest request))
        {
            Guard.Run(request.OnStart);
            bool moves = MathF.Abs(request.Fill - actualSlider.Value) >= LeastChange;
            if (moves)
                yield return Play(request);

            actualSlider.Value = changeSlider.Value = request.Fill;
            requests.TryDequeue(out _);
            if (moves)
                yield return Wait.Seconds(PauseBetweenChanges);
        }

        Rest();
        Guard.Run(OnQueueEmpty);
    }

    private IEnumerator Play(SliderRequest request)
    {
        (Slider gliding, Slider jumping) = request.Fill > actualSlider.Value ? (actualSlider, changeSlider) : (changeSlider, actualSlider);
        jumping.Value = request.Fill;
        var colors = new ChangeValueColorPair(originColor, addColor, subColor);
        return SimpleUIEffectCollection.PlaySliderAnimation(
            gliding, changeSlider, gliding.Value, request.Fill, request.Change, colors, changeDuration);
    }

    private void Rest()
    {
        isPlaying = false;
        SimpleUIEffectCollection.TintFill(changeSlider, originColor);
    }

    private readonly record struct SliderRequest(float Fill, float Change, Action? OnStart);
}
