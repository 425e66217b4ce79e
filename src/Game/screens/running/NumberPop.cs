namespace Game;

/// <summary>How the player's numbers leap up when they change.</summary>
public static class NumberPop
{
    private const float PowerPopPeakScale = 3;

    private static readonly Color powerPopFlashColor = new(1, 0.85f, 0.4f, 0.9f);

    /// <summary>Pops the visible characters from <paramref name="start"/> up to, but without, <paramref name="end"/>.</summary>
    public static void PlayTextPowerPop(
        this Label label, int start = 0, int end = int.MaxValue, float peakScale = PowerPopPeakScale, Color? flash = null) =>
        UIPowerPop.Play(
            label, start, end, flash ?? powerPopFlashColor, peakScale, upDuration: 0.1f, downDuration: 0.2f, flashDuration: 0.35f,
            jitterIntensity: 7, maxJitterRotation: 10, flashSizeMultiplier: 1.85f, flashStartScale: 0.75f, flashEndScale: 1.85f);
}
