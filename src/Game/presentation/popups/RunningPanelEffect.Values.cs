/*
 * Animates the values of the in-run screen. SetChangeUIInfo records the labels, colours and scale
 * of a display, DisplayOf hands them back, and the value animations let Pulse work on a copy of
 * the change label, so the pattern itself is not altered. The attack beam is revealed through the
 * padding of its mask. Bars must be registered before PlaySliderQueue; their pairs, queues and
 * running routines lie in static tables of SimpleUIEffectCollection, not in this component.
 */
using System.Collections;

namespace Game;

// Numbers, counters and bars that change.
public sealed partial class RunningPanelEffect
{
    public static void Shake(RectNode? shaken, float seconds, float strength, int perSecond, bool snapping = false)
    {
        if (shaken == null)
            return;
        // Running tweens of the node are ended before its resting place is read; a place read in
        // mid-shake would include an offset, and the node would drift with repeated shakes.
        Tween.KillAll(shaken, complete: true);
        Vector2 rest = shaken.AnchoredPosition;
        Tween.Shake(strength, seconds, offset => shaken.AnchoredPosition = rest + (snapping ? Vector2.Round(offset) : offset), perSecond)
            .For(shaken).BoundTo(shaken);
    }

    public ChangeValueDisplayInfo SetChangeUIInfo(Label changeText, Label valueText, Color targetColor) =>
        new(valueText, changeText, originColor, targetColor, valueText.Object.LocalScale);

    /// <summary>Also registers it for <see cref="DisplayOf"/>.</summary>
    public void SetChangeUIInfo(SceneObject mainUI, Label changeText, Label valueText, Color targetColor, Action? onChangeComplete) =>
        _uiInfoCache[mainUI] = SetChangeUIInfo(changeText, valueText, targetColor) with { OnChangeComplete = onChangeComplete };

    /// <summary>
    /// Null for an object that was not registered.
    /// </summary>
    public ChangeValueDisplayInfo? DisplayOf(SceneObject mainUI) => _uiInfoCache.GetValueOrDefault(mainUI);

    public void PlayValueChange(ChangeValueDisplayInfo info, string changeValue, Action? onComplete = null) =>
        StartRoutine(PlayPlayerValueChangeAnimation(info, changeValue, onComplete));

    public IEnumerator PlayPlayerValueChangeAnimation(ChangeValueDisplayInfo info, string changeValue, Action? onComplete)
    {
        Label copy = CopyChangeText(info, changeValue);
        try
        {
            yield return Pulse(copy, maxScaleRange, effectDuration, info.originalColor, info.targetColor);
        }
        finally
        {
            // The finally block also runs when the pulse throws, so the copy does not linger and
            // the caller still gets its onComplete.
            copy.Object.Destroy();
            Guard.Run(onComplete);
        }
    }

    /// <summary>The text stays until <see cref="DestroyAllTempValue"/>.</summary>
    public IEnumerator PlayTempAnimation(ChangeValueDisplayInfo info, string changeValue, float seconds)
    {
        Label copy = CopyChangeText(info, changeValue);
        ATKMulTempTextObjects.Add(copy.Object);
        // Both colours are the same, so only the size pulses and the text keeps the target colour
        // while it stays.
        yield return Pulse(copy, ATKMulTemp_maxScaleRange, seconds, info.targetColor, info.targetColor);
    }

    public void DestroyAllTempValue()
    {
        ATKMulTempTextObjects.ForEach(text => text.Destroy());
        ATKMulTempTextObjects.Clear();
    }

    public IEnumerator AnimateText(Label valueText, int targetValue, Color targetColor)
    {
        // The text is written after this wait, so a routine stopped before then leaves the old
        // value standing.
        yield return null;
        valueText.Text = $"{targetValue}";
        // With 2 switches there are 4 steps, origin, target, origin, target, each of 0.1 seconds
        // by default. A fraction in the number of switches is cut off.
        for (int step = 0; step < 2 * (int)currencyTextSwitchTimes; step++)
        {
            valueText.Color = step % 2 == 1 ? targetColor : originColor;
            yield return Wait.Seconds(currencyTextSwitchInterval);
        }
        valueText.Color = originColor;
    }

    public IEnumerator PlayCounterFlash() => SimpleUIEffectCollection.PlayFadeInAndOut(countFlash!, Color.White, Color.Clear, 0.5f, 0.2f);

    /// <summary>Moves the upper edge of the beam's mask; a mask that ends wide open is switched off.</summary>
    public IEnumerator PlayAttackBeam(
        RectMask? rectMask, float startValue, float endValue, Vector2 softValue, float duration, Action? onComplete)
    {
        // The pattern also turns away NaN. onComplete still runs, so a caller that waits for it is
        // not left hanging.
        if (rectMask == null || duration is not > 0)
        {
            Log.Error("Invalid parameters in PlayAttackBeam!");
            Guard.Run(onComplete);
            yield break;
        }
        rectMask.Softness = softValue;
        rectMask.Enabled = true;
        yield return Glide.Over(duration, done =>
            rectMask.Padding = rectMask.Padding with { Top = float.Lerp(startValue, endValue, done) });
        // An end value of 0 cuts nothing off the top, so the mask is no longer needed; any other
        // end keeps it on to go on hiding that much.
        rectMask.Enabled = MathF.Abs(endValue) > 1e-6f;
        yield return null;
        Guard.Run(onComplete);
    }

    /// <summary>A bar is registered once.</summary>
    public void SetSliderGroupInfo(SceneObject mainUISlider, SliderPair pair)
    {
        // A second registration only warns, and the first pair stays in force.
        if (!SimpleUIEffectCollection.sliderPairs.TryAdd(mainUISlider, pair))
            Log.Warning($"UI对象 {mainUISlider.Name} 已经注册过Slider组");
    }

    public void RemoveSliderGroupInfo(SceneObject mainUISlider)
    {
        // The routine is stopped before its pair and queue go, so it cannot run on without them;
        // changes still waiting are dropped.
        if (SimpleUIEffectCollection.queueProcessorsSlider.Remove(mainUISlider, out Routine? playing))
            playing.Stop();
        SimpleUIEffectCollection.sliderPairs.Remove(mainUISlider);
        SimpleUIEffectCollection.valueQueuesSlider.Remove(mainUISlider);
    }

    public void PlaySliderQueue(SceneObject mainUISlider, float changeValue)
    {
        if (SimpleUIEffectCollection.sliderPairs.ContainsKey(mainUISlider))
            SimpleUIEffectCollection.EnqueueSliderChange(this, mainUISlider, changeValue);
        else
            Log.Error($"UI对象 {mainUISlider.Name} 未注册");
    }

    /// <summary>
    /// Not an iterator itself: scale and peak are fixed at the call, not at the first step. The
    /// peak is drawn between 1 and largestPeak, reached half way, and the swell is back at 0 at the
    /// end.
    /// </summary>
    private static IEnumerator Pulse(Label text, float largestPeak, float seconds, Color restColor, Color peakColor)
    {
        Vector2 scale = text.Object.LocalScale;
        float peak = Chance.Looks.Range(1, largestPeak);
        return Glide.Over(seconds, done =>
        {
            float swell = PingPong(2 * done);
            text.Color = Color.Lerp(restColor, peakColor, swell);
            text.Object.LocalScale = scale * float.Lerp(1, peak, swell);
        });
    }

    /// <summary>Up to 1 at 1, and back to 0 at 2.</summary>
    private static float PingPong(float time) => 1 - MathF.Abs(time - 1);

    private Label CopyChangeText(ChangeValueDisplayInfo info, string text)
    {
        SceneObject copy = info.changeTextTMP.Object.Copy(info.changeTextTMP.Object.Parent);
        // A random shift of up to offsetRange either way in x and y keeps copies made in quick
        // succession from lying exactly on each other.
        copy.LocalPosition += offsetRange * new Vector3(Chance.Looks.Range(-1f, 1), Chance.Looks.Range(-1f, 1), 0);
        copy.Active = true;
        Label label = copy.Get<Label>()!;
        label.Text = text;
        return label;
    }
}
