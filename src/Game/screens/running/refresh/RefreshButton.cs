/*
 * Builds the refresh button with its counter and health hint, and routes taps on it. While the
 * button is interactable a tap runs the clicked action; while it is not, OnPointerClick calls
 * refused, so the player can be told why. The count, the interactable state and the hint's
 * visibility are set from outside.
 */
namespace Game;

/// <summary>
/// The look of the button that swaps the selected marks: the refreshes left, and a warning when the next one costs health.
/// </summary>
public sealed class RefreshButton : Component, IPointerClick
{
    public const string ButtonName = "RefreshButton";

    private static readonly Lettering cost = Lettering.Number.At(40).In("#FF4538").With(style => style with { OutlineColor = "#2A0000" });

    public Button button = null!;
    public Label refreshCountText = null!;
    public CanvasGroup healthCostHint = null!;

    private Action refused = null!;

    /// <param name="refused">A tap while it is switched off.</param>
    public static RefreshButton AddTo(SceneObject page, Action clicked, Action refused) => Disc(page).Add<RefreshButton>(refresh =>
    {
        refresh.refused = refused;
        refresh.button = refresh.Object.AsButton(clicked).Sounding("");
        refresh.button.Look = refresh.button.Look with { Disabled = Color.White.WithAlpha(0.55f) };
        refresh.refreshCountText = refresh.Object.Pill("Count", (122, 118, 52, 46));

        SceneObject hint = refresh.Object.Box("RefreshHealthCostHint", Zone.Around(82, 197, 104, 50));
        hint.Picture("HealthIcon", (0, 0, 50, 50), "flat/hearts #FF6B6B");
        hint.Label("HealthCostText", (54, 0, 50, 50), cost, "-1");
        refresh.healthCostHint = hint.Add<CanvasGroup>();
        // Starts hidden, so the first request to show the hint passes the check for a change and
        // plays the pop.
        hint.Active = false;
    });

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!button.Interactable)
            refused();
    }

    /// <summary>Pops up only when it was away.</summary>
    public void SetRefreshHealthCostHintVisible(bool isShown)
    {
        // The hint's Active flag is the state itself, so callers may repeat the same request
        // without restarting the animation.
        SceneObject hint = healthCostHint.Object;
        if (isShown == hint.Active)
            return;
        // A pop still running would go on writing scale and alpha over the values set below.
        Tween.KillAll(hint);
        hint.Active = isShown;
        hint.LocalScale = new Vector2(0.9f);
        healthCostHint.Alpha = 0;
        if (isShown)
        {
            // Grows from 0.9 to 1.06 in 0.1 seconds while fading in, then settles at 1. Hiding has
            // no animation.
            new Sequence()
                .Append(hint.ScaleTo(1.06f, 0.1f).WithEase(Ease.OutBack)).Join(healthCostHint.FadeTo(1, 0.08f))
                .Append(hint.ScaleTo(1, 0.08f))
                .For(hint).BoundTo(this);
        }
    }

    private static SceneObject Disc(SceneObject page) => page.Piece("fight/refresh", ButtonName).Object;
}
