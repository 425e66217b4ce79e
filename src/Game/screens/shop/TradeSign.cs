using System.Collections;

namespace Game;

/// <summary>A cork board on a post. It fades in once no transition covers it, and takes taps only when it is all there.</summary>
public sealed class TradeSign : Component
{
    public float fadeDuration = 0.25f;
    public CanvasGroup group = null!;

    private bool makesWay;
    private Tween? fade;

    /// <summary>What was last asked for, whatever is seen at this moment.</summary>
    public bool ShouldBeVisible { get; private set; }

    /// <param name="address">Of the board; its post follows it with "/post".</param>
    public static TradeSign AddTo(SceneObject page, string name, string address, string text, Action clicked)
    {
        SceneObject root = page.Layer($"{name}Sign");
        root.Active = false;
        root.Piece($"{address}/post");
        SceneObject board = root.Piece(address, name).Object;
        Lettering brush = Lettering.Title.At(128).In("#FFF6E2").Outlined(3)
            .With(style => style with { Foot = "#FFE0A8", OutlineColor = Palette.Cork900 });
        board.Label("Text", Zone.Whole, brush, text);
        board.AsButton(clicked).Sounding("");
        return root.Add<TradeSign>(sign => sign.group = root.Add<CanvasGroup>());
    }

    public void Show()
    {
        if (ShouldBeVisible)
            return;

        // Switched off first, so that a sign that is still fading out begins anew.
        HideAtOnce();
        ShouldBeVisible = true;
        Object.Active = !makesWay;
    }

    public void Hide()
    {
        ShouldBeVisible = false;
        if (!IsRunning)
        {
            HideAtOnce();
            return;
        }

        StopRoutines();
        FadeTo(0, Ease.InSine, HideAtOnce);
    }

    public void HideAtOnce()
    {
        ShouldBeVisible = false;
        Object.Active = false;
    }

    /// <summary>Steps aside for a panel; afterwards it comes back if it is still wanted.</summary>
    public void MakeWay(bool isCovered)
    {
        makesWay = isCovered;
        Object.Active = ShouldBeVisible && !isCovered;
    }

    protected override void OnEnabled()
    {
        group.Alpha = 0;
        TakeTaps(false);
        StartRoutine(FadeInWhenSeen());
    }

    protected override void OnDisabled() => fade?.Kill();

    private IEnumerator FadeInWhenSeen()
    {
        do
            yield return null;
        while (UITransitionManager.InstanceOrNull is { IsTransitioning: true });

        FadeTo(1, Ease.InOutSine, () => TakeTaps(true));
    }

    private void FadeTo(float alpha, EaseFunction ease, Action arrived)
    {
        fade?.Kill();
        TakeTaps(false);
        fade = group.FadeTo(alpha, fadeDuration).WithEase(ease).Unscaled().OnComplete(arrived);
    }

    private void TakeTaps(bool takesTaps) => group.Interactable = group.BlocksPointer = takesTaps;
}
