/*
 * Plays the changes of two-slider bars one after another. EnqueueSliderChange adds a signed change
 * to the bar's queue and starts ProcessQueueSlider unless one is running; that routine moves one
 * slider at once, glides the other after it and goes on to the next change. Dictionaries keyed by
 * the bar's root object hold pairs, queues and routines, so a bar must be in sliderPairs before
 * its queue is played.
 */
using System.Collections;

namespace Game;

/// <summary>Bars of two sliders that play queued changes. Their screens register them by their root object.</summary>
public sealed partial class SimpleUIEffectCollection
{
    public static Dictionary<SceneObject, SliderPair> sliderPairs => pairs.Value;

    /// <summary>The signed changes that each bar has yet to play.</summary>
    public static Dictionary<SceneObject, Queue<float>> valueQueuesSlider => queues.Value;

    /// <summary>The <see cref="ProcessQueueSlider"/> that runs for a bar.</summary>
    public static Dictionary<SceneObject, Routine> queueProcessorsSlider => processors.Value;

    public static void SetSlider(Slider slider, float max, float value)
    {
        slider.Min = 0;
        slider.Max = 1;
        // The value is clamped before the division: 150 of 100 gives 1, 25 of 100 gives 0.25. A
        // max of zero or less shows an empty bar instead of dividing by it.
        slider.Value = max > 0 ? Math.Clamp(value, 0, max) / max : 0;
    }

    /// <summary>Queues a change for a registered bar; the host plays the queue unless somebody does already.</summary>
    public static void EnqueueSliderChange(Component host, SceneObject bar, float change)
    {
        valueQueuesSlider.TryAdd(bar, []);
        valueQueuesSlider[bar].Enqueue(change);
        // An ended routine may still have an entry here, so the test is whether it runs, not
        // whether it is listed.
        if (queueProcessorsSlider.GetValueOrDefault(bar) is not { IsRunning: true })
            queueProcessorsSlider[bar] = host.StartRoutine(ProcessQueueSlider(bar));
    }

    public static IEnumerator ProcessQueueSlider(SceneObject bar)
    {
        // A hidden bar keeps its queued changes; they are played once a later enqueue finds it
        // visible.
        if (!bar.ActiveInHierarchy)
        {
            Log.Info("Slider未显示");
            queueProcessorsSlider.Remove(bar);
            yield break;
        }

        (SliderPair pair, Queue<float> changes) = (sliderPairs[bar], valueQueuesSlider[bar]);
        while (changes.TryPeek(out float change))
        {
            (Slider gliding, Slider jumping) = change > 0 ? (pair.actualSlider, pair.changeSlider) : (pair.changeSlider, pair.actualSlider);
            // The change is in the slider's own units. A gain of 0.2 from 0.5 puts changeSlider at
            // 0.7 at once while actualSlider glides there; a loss drops actualSlider first and
            // changeSlider follows.
            jumping.Value += change;
            yield return PlaySliderAnimation(
                gliding, pair.changeSlider, gliding.Value, gliding.Value + change, change, pair.colorPair, pair.changeDuration);
            yield return null;
            changes.TryDequeue(out _);
            // OnChangeComplete thus fires when the queue runs empty, not after each change. A
            // change queued during its one-frame wait keeps the loop going.
            if (changes.Count == 0)
                yield return FinalValueSlider(pair);
        }

        queueProcessorsSlider.Remove(bar);
    }

    /// <summary>Takes between a tenth of a second and a whole one.</summary>
    public static IEnumerator PlaySliderAnimation(
        Slider slider, Slider changeSlider, float startValue, float targetValue, float change, ChangeValueColorPair colors, float duration)
    {
        TintFill(changeSlider, change > 0 ? colors.addColor : change < 0 ? colors.subColor : colors.originColor);
        yield return Glide.Over(Math.Clamp(duration, 0.1f, 1), t => slider.Value = float.Lerp(startValue, targetValue, t));
    }

    public static IEnumerator FinalValueSlider(SliderPair pair)
    {
        yield return null;
        pair.OnChangeComplete?.Invoke();
    }

    /// <summary>The bars stay registered.</summary>
    public static void ClearAllAnimationsSlider()
    {
        foreach (Routine processor in queueProcessorsSlider.Values.ToArray())
            processor.Stop();
        // A stopped glide leaves the two sliders apart, so the change slider is set to wherever
        // the actual one stands.
        foreach (SliderPair pair in sliderPairs.Values)
            pair.changeSlider.Value = pair.actualSlider.Value;

        valueQueuesSlider.Clear();
        queueProcessorsSlider.Clear();
    }

    public static void ClearAllSliderDictionary()
    {
        sliderPairs.Clear();
        valueQueuesSlider.Clear();
        queueProcessorsSlider.Clear();
    }

    internal static void TintFill(Slider slider, Color color)
    {
        if (slider.Fill != null && slider.Fill.Object.Get<Image>() is { } fill)
            fill.Color = color;
    }
}
