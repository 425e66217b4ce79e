namespace UIEffects;

/// <summary>Some characters of a label leap up and shiver in front of a glow.</summary>
public static class UIPowerPop
{
    /// <summary>Pops the characters from <paramref name="charStart"/> up to, but without, <paramref name="charEnd"/>.</summary>
    public static void Play(
        Label? label, int charStart, int charEnd, Color flashColor,
        float peakScale = 1.3f, float upDuration = 0.08f, float downDuration = 0.12f, float flashDuration = 0.3f,
        float jitterIntensity = 3, float maxJitterRotation = 4,
        float flashSizeMultiplier = 2, float flashStartScale = 0.6f, float flashEndScale = 1.4f)
    {
        if (label == null || Time.Scale == 0 || !label.Object.ActiveInHierarchy)
            return;

        label.Object.GetOrAdd<UIPowerPopTarget>().Play(
            label, charStart, charEnd,
            new UIPowerPopTarget.Pop(peakScale, upDuration, downDuration, jitterIntensity, maxJitterRotation),
            new UIPowerPopTarget.Glow(flashColor, flashDuration, flashSizeMultiplier, flashStartScale, flashEndScale));
    }
}
