using System.Collections;

namespace Game;

/// <summary>The run's bottle, large on full ink, before the pages of the settlement. It keeps real time and takes no taps.</summary>
public sealed class SettlementResultIntroUICtrl : Component
{
    public float fadeInDuration = 0.6f;
    public float postFadeHoldDuration = 0.8f;
    public float fadeOutDuration = 0.3f;

    /// <param name="covered">Called when nothing behind it can be seen.</param>
    /// <param name="finished">Not called when it is stopped.</param>
    public void Play(bool isWon, Action covered, Action finished)
    {
        Object.Veil(1);
        SceneObject tableau = RunEndTableau.AddTo(Object, isWon);
        tableau.Rect!.AnchoredPosition += new Vector2(0, -700);
        StartRoutine(Show(tableau, covered, finished));
    }

    public void StopAndHide() => Object.Active = false;

    private IEnumerator Show(SceneObject tableau, Action covered, Action finished)
    {
        CanvasGroup group = Object.GetOrAdd<CanvasGroup>();
        group.BlocksPointer = false;
        group.Alpha = 0;
        yield return Sprites.SendAheadAsync(Object);
        yield return Glide.Unscaled(fadeInDuration, t =>
        {
            group.Alpha = t;
            tableau.LocalScale = new Vector2(float.Lerp(1.5f, 1.15f, Ease.OutCubic(t)));
        });
        covered();
        yield return Wait.UnscaledSeconds(postFadeHoldDuration);
        yield return Glide.Unscaled(fadeOutDuration, t => group.Alpha = 1 - t);
        finished();
    }
}
