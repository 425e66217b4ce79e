using System.Collections;

namespace Game;

/// <summary>A card rises into its place and fades in whenever it appears.</summary>
public sealed class RiseIn : Component
{
    public float distance = 60;
    public float seconds = 0.28f;

    /// <summary>For what brings many pictures at once, and would stall as it appears.</summary>
    public bool waitsForPictures;

    private Vector2 rest;

    protected override void OnCreated() => rest = Object.Rect!.AnchoredPosition;

    protected override void OnEnabled() => StartRoutine(Rise());

    private IEnumerator Rise()
    {
        CanvasGroup group = Object.GetOrAdd<CanvasGroup>();
        group.Alpha = 0;
        if (waitsForPictures)
            yield return Sprites.SendAheadAsync(Object);
        yield return Glide.Unscaled(seconds, t =>
        {
            group.Alpha = Ease.OutCubic(t);
            Object.Rect!.AnchoredPosition = rest - new Vector2(0, distance * (1 - group.Alpha));
        });
    }
}
