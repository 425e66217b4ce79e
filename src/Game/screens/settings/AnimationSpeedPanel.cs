/*
 * Lets the player step through a list of speeds with two arrows and reports the choice through
 * SpeedChanged. Every change runs through SetIndex, which limits the index, redraws the label and
 * arrows, and tells listeners if asked. With an empty list the panel shows a dash, both arrows are
 * off and the speed counts as 1.
 */
namespace Game;

/// <param name="label">An empty one shows the option's place, counted from 1.</param>
public readonly record struct SpeedOption(string label, float speed);

/// <summary>A speed between two arrows. Keeping it is the business of the screen.</summary>
public sealed class AnimationSpeedPanel : Component
{
    private const float ArrowSize = 104;

    public Button prevButton = null!;
    public Button nextButton = null!;
    public Label centerText = null!;
    public SpeedOption[] speedOptions = [new("1", 1), new("1.5", 1.5f), new("2", 2), new("3", 3), new("10", 10)];
    public float disabledAlpha = 0.4f;

    /// <summary>
    /// May lie beyond the end if speedOptions is replaced by a shorter array; CurrentIndex and
    /// GetSpeedAtIndex limit it when reading.
    /// </summary>
    private int currentIndex;
    /// <summary>
    /// Set by the first SetIndex that finds options, and keeps InitializeDefault from overwriting a
    /// choice already made.
    /// </summary>
    private bool initialized;

    public event Action<float>? SpeedChanged;

    public int OptionCount => speedOptions.Length;

    /// <summary>-1 without options.</summary>
    public int CurrentIndex => Math.Min(currentIndex, OptionCount - 1);

    public float CurrentSpeed => GetSpeedAtIndex(currentIndex);

    public static AnimationSpeedPanel AddTo(SceneObject parent, Zone zone, IEnumerable<SpeedOption> options)
    {
        SceneObject root = parent.Box("Speed", zone);
        return root.Add<AnimationSpeedPanel>(stepper =>
        {
            stepper.speedOptions = [.. options];
            stepper.prevButton = Arrow("Slower", ArrowSize / 2, "previous-button", () => stepper.StepBy(-1));
            stepper.nextButton = Arrow("Faster", zone.Width - ArrowSize / 2, "next-button", () => stepper.StepBy(1));
            stepper.centerText = root.Label("Value", Zone.Whole, Lettering.Heading.In(Palette.Brass300).Centered);
        });

        Button Arrow(string name, float x, string glyph, Action step) =>
            root.RoundButton(name, Zone.Around(x, zone.Height / 2, ArrowSize, ArrowSize), glyph, step);
    }

    public float GetSpeedAtIndex(int index) => OptionCount == 0 ? 1 : speedOptions[Math.Clamp(index, 0, OptionCount - 1)].speed;

    /// <summary>Takes the nearest option; of two, the earlier.</summary>
    public void SetSpeed(float value, bool notify) =>
        SetIndex(Enumerable.Range(0, OptionCount).OrderBy(index => MathF.Abs(speedOptions[index].speed - value)).FirstOrDefault(), notify);

    public void SetIndex(int index, bool notify)
    {
        if (OptionCount == 0)
            return;
        currentIndex = Math.Clamp(index, 0, OptionCount - 1);
        initialized = true;
        Refresh();
        // Listeners are told even when the limit left the index where it was.
        if (notify)
            SpeedChanged?.Invoke(CurrentSpeed);
    }

    /// <summary>
    /// Falls back to the first option, unless a speed has been set before.
    /// </summary>
    public void InitializeDefault(bool notify)
    {
        if (!initialized)
            SetIndex(0, notify);
    }

    /// <summary>
    /// Needs label and arrows in place, which AddTo assigns while adding the component.
    /// </summary>
    protected override void OnEnabled() => Refresh();

    private void StepBy(int step)
    {
        // A step past either end is caught by the limit in SetIndex.
        SetIndex(currentIndex + step, notify: true);
        PressFeedback.Punch(centerText.Object);
    }

    private void Refresh()
    {
        centerText.Text = OptionCount == 0
            ? "-"
            : speedOptions[CurrentIndex].label is { Length: > 0 } label ? label : $"{CurrentIndex + 1}";
        // At the first option the left arrow is off, at the last the right one; a single option
        // switches off both.
        Offer(prevButton, CurrentIndex > 0);
        Offer(nextButton, CurrentIndex < OptionCount - 1);
    }

    private void Offer(Button arrow, bool isUsable)
    {
        arrow.Interactable = isUsable;
        arrow.Object.GetOrAdd<CanvasGroup>().Alpha = isUsable ? 1 : disabledAlpha;
    }
}
