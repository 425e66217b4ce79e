/*
 * Builds one object per figure of a score and animates them. SetScore clears the old digits,
 * creates the new ones, then starts one pop per digit and a swing of the whole row. Clearing also
 * stops the routines and restores the rotation, so a new score may come in the middle of an old
 * one.
 */
using System.Collections;

namespace Game;

/// <summary>A score whose digits pop one after the other while the whole number swings like a spring.</summary>
public sealed class StatsDigitalDynaTextUICtrl : Component
{
    /// <summary>
    /// The white sprite only holds the place until CreateAllDigits puts in the figure.
    /// </summary>
    public Template digitPrefab = new("Digit", root =>
    {
        root.Add<RectNode>().Size = new Vector2(64, 84);
        DigitSprites.Show(root, Sprite.White);
    });

    /// <summary>From the start of the first pop to the end of the last.</summary>
    public float totalAnimationTime = 1;
    public float digitAnimationDuration = 0.45f;
    public float maxScale = 2;
    public float generationDelay = 0.1f;
    public float rotationAmplitude = 45, rotationDuration = 0.8f, rotationOscillations = 2;
    public Sprite[] digitSprites = DigitSprites.All();

    private readonly List<SceneObject> digitObjects = [];
    private float originalRotation;

    /// <summary>
    /// Shares the time among the characters, overlapping a little, within 0.25 to 0.45 s but at
    /// most 0.9 of the total. For 1 s and 1234 that is 1 / 2.8, about 0.36 s; for 0.2 s the cap
    /// gives 0.18 s.
    /// </summary>
    public static float CalculateSuitableDigitDuration(float totalTime, int digitValue) =>
        MathF.Min(Math.Clamp(totalTime / MathF.Max(1, 0.7f * $"{digitValue}".Length), 0.25f, 0.45f), 0.9f * totalTime);

    /// <param name="stageDuration">Above 0, it becomes the length of all pops together.</param>
    public void SetScore(float score, float stageDuration = 0)
    {
        if (stageDuration > 0)
        {
            // Both values stay for later calls that give no duration.
            totalAnimationTime = stageDuration;
            digitAnimationDuration = 0.7f * stageDuration;
        }
        ClearDigits();
        CreateAllDigits(score);
        // A score of zero or less is shown but does not move.
        if (score <= 0)
            return;
        // Spreads the starts so that the last pop ends on time. For 0.6 s a pop takes 0.42 s, and
        // five figures start 0.18 / 4 = 0.045 s apart. A single figure divides by 1 instead of 0.
        float gap = (totalAnimationTime - digitAnimationDuration) / Math.Max(1, digitObjects.Count - 1);
        foreach ((int index, SceneObject digit) in digitObjects.Index())
            StartRoutine(AnimateDigit(digit, generationDelay + gap * index));
        StartRoutine(Glide.Over(rotationDuration, Swing));
    }

    protected override void OnCreated()
    {
        originalRotation = Object.LocalRotation;
        DigitSprites.LayOutInRow(Object, 0);
    }

    private void ClearDigits()
    {
        // Stops the pops before their digits are destroyed; a swing cut short would otherwise
        // leave the row tilted.
        StopRoutines();
        Object.LocalRotation = originalRotation;
        digitObjects.ForEach(digit => digit.Destroy());
        digitObjects.Clear();
    }

    private void CreateAllDigits(float score)
    {
        foreach ((int index, int figure) in DigitSprites.IndexesOf($"{score:0.##}").Index())
        {
            SceneObject digit = digitPrefab.Create(Object);
            digit.Name = $"Digit_{index}_{figure}";
            digit.GetInChildren<Image>(includeInactive: true)!.Sprite = digitSprites[figure];
            digitObjects.Add(digit);
        }
    }

    private IEnumerator AnimateDigit(SceneObject digit, float delay)
    {
        yield return Wait.Seconds(delay);
        // Scale rises evenly from 1 to maxScale at half time and falls back to 1.
        yield return Glide.Over(digitAnimationDuration, done =>
            digit.LocalScale = new Vector2(float.Lerp(maxScale, 1, MathF.Abs(2 * done - 1))));
    }

    /// <summary>
    /// A sine that dies away: with two oscillations the first peak comes at 0.125, at about 45 ×
    /// 0.69 = 31 degrees. The last step sets the remembered rotation exactly.
    /// </summary>
    private void Swing(float done) => Object.LocalRotation = done >= 1
        ? originalRotation
        : rotationAmplitude * MathF.Exp(-3 * done) * MathF.Sin(MathF.Tau * rotationOscillations * done);
}
