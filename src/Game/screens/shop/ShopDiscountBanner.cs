/*
 * Drops a ribbon with the current discount into view, lets it breathe, and withdraws it when the
 * discount ends. Show is the only way in and may interrupt any stage. That works because each
 * tween passes through Own, which binds it to the banner, where one kill reaches them all.
 */
namespace Game;

/// <summary>The brass ribbon on the awning. It drops in with each word of a discount, and breathes while that holds.</summary>
public sealed class ShopDiscountBanner : Component
{
    private const float ShowDelay = 0.3f;
    private const float ShowDuration = 0.25f;
    private const float HideDuration = 0.2f;

    public Label text = null!;
    public CanvasGroup group = null!;

    /// <summary>
    /// The place taken at building, before any motion. Moves start from or aim at it rather than
    /// the present position, so interrupted ones don't add up to a drift.
    /// </summary>
    private Vector2 rest;

    private RectNode Rect => Object.Rect!;

    public static ShopDiscountBanner AddTo(SceneObject page)
    {
        SceneObject ribbon = page.Piece("market/ribbon", "DiscountBanner").Object;
        ribbon.Active = false;
        return ribbon.Add<ShopDiscountBanner>(banner =>
        {
            banner.text = ribbon.Label("Text", Zone.Whole, Lettering.Name.At(54).Engraved.Centered);
            banner.group = ribbon.Add<CanvasGroup>();
            banner.rest = ribbon.Rect!.AnchoredPosition;
        });
    }

    /// <param name="discount">In percent; without one the ribbon goes.</param>
    public void Show(int discount)
    {
        // Ends the drop, the breathing or the withdrawal. A withdrawal left running would switch
        // the ribbon off in the middle of its new entrance.
        Tween.KillAll(this);
        if (discount < 1)
        {
            Hide();
            return;
        }

        text.Text = $"全场折扣 -{discount}%";
        Object.Active = true;
        Object.LocalScale = Vector2.Zero;
        Rect.AnchoredPosition = rest + new Vector2(0, 20);
        group.Alpha = 0;
        // After 0.3 seconds, scale and position take 0.25 and the fade 0.7 of that, 0.175, so the
        // ribbon is opaque before it settles. The endless breathing starts only on completion,
        // since it drives the same scale.
        Own(new Sequence()
            .AppendInterval(ShowDelay)
            .Append(Object.ScaleTo(1, ShowDuration).WithEase(Ease.OutBack))
            .Join(Rect.MoveAnchoredTo(rest, ShowDuration).WithEase(Ease.OutCubic))
            .Join(group.FadeTo(1, 0.7f * ShowDuration)))
            .OnComplete(() => Own(Object.ScaleTo(1.04f, 1.2f).WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth)));
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(this);
        // The object itself stays switched on, so a reopened stall would show the old words until
        // Show runs again.
        group.Alpha = 0;
    }

    private void Hide()
    {
        if (!Object.Active)
            return;

        Own(new Sequence()
            .Append(Object.ScaleTo(0.8f, HideDuration).WithEase(Ease.InBack))
            .Join(Rect.MoveAnchoredTo(rest + new Vector2(0, 12), HideDuration).WithEase(Ease.InQuad))
            .Join(group.FadeTo(0, 0.15f).WithEase(Ease.InQuad)))
            .OnComplete(() => Object.Active = false);
    }

    /// <summary>
    /// Unscaled, so the ribbon moves even when game time stands still.
    /// </summary>
    private Tween Own(Tween tween) => tween.Unscaled().BoundTo(this);
}
