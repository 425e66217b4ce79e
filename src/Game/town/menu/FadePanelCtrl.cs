namespace Game;

/// <summary>Fades a group in or out; the fade that was started last wins.</summary>
public sealed class FadePanelCtrl : Component
{
    public CanvasGroup canvasGroup = null!;
    public float duration;

    public void FadeIn() => Fade(0, 1);

    public void FadeOut() => Fade(1, 0);

    private void Fade(float from, float to)
    {
        StopRoutines();
        StartRoutine(Glide.Over(duration, share => canvasGroup.Alpha = float.Lerp(from, to, share)));
    }
}
