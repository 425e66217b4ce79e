/*
 * Places the panel of cards next to its source on the screen and lets it appear. Build makes it
 * transparent, with an inactive template for the cards. PlaceBeside and PlaceAboveOrBeside lay the
 * cards out through Arrange before they position the panel, since the place depends on its size.
 * Both return the side that was taken, which is what Reveal needs to know where the cards come
 * from.
 */
using static Game.PopupPlacementDirection;

namespace Game;

/// <summary>The cards of keywords beside what the player is holding: where they stand, and how they appear.</summary>
public sealed partial class KeywordGlossaryPanel : Component
{
    public const string Address = "KeywordGlossary";

    private const float CardGap = 16;
    private const float RevealDuration = 0.18f;
    private const float RevealDistance = 20;

    public GlossaryFlowLayoutGroup contentRoot = null!;
    public InfoPanelElementCtrl cardTemplate = null!;
    public CanvasGroup canvasGroup = null!;

    private readonly List<SceneObject> _animatedCards = [];
    private int _totalCardCount;
    private Tween? _revealSequence;

    /// <summary>Where the wished side has no room, the cards go above, and then wherever they leave their source free.</summary>
    public PopupPlacementDirection PlaceBeside(GlossaryAnchor anchor, GlossaryPlacement placement)
    {
        Rect source = anchor.ScreenRect();
        PopupPlacementDirection[] sides = placement switch
        {
            GlossaryPlacement.Left => [Left, Above, Right, Below],
            GlossaryPlacement.Above => [Above, Right, Left, Below],
            _ => [Right, Above, Left, Below],
        };
        // Each trial really moves the panel, so returning at the first side that fits leaves it
        // standing there. A side fits when the panel is clear of the source and no higher than the
        // viewport.
        foreach (PopupPlacementDirection side in sides)
        {
            Rect place = PlaceOn(side, source);
            if (!place.Overlaps(source) && place.Height <= GameScreen.ViewportPixels.Height)
                return side;
        }
        // The last trial has left the panel below its source, so it has to be placed above once
        // more.
        PlaceOn(Above, source);
        return Above;
    }

    /// <param name="gap">The usual one when negative.</param>
    public PopupPlacementDirection PlaceAboveOrBeside(GlossaryAnchor anchor, float gap)
    {
        Arrange(inRows: false);
        var options = new PopupPlacementOptions { expandMode = PopupExpandMode.AbovePreferredThenSide, clampToParentBounds = false };
        // A negative gap leaves the default of the options as it is; zero is a real gap.
        if (gap >= 0)
            options.gapDistance = gap;
        Rect source = anchor.ScreenRect();
        bool isPlaced = PopupPositionUtility.TryPlace(Object.Rect, source.Center, source.Size, options, out PopupPlacementResult place);
        // Above stands in when no place was found, so that there is still a direction to reveal
        // from.
        return isPlaced ? place.direction : Above;
    }

    /// <summary>The cards come from the side of their source.</summary>
    public void Reveal(PopupPlacementDirection direction)
    {
        // Ends a running reveal first: the positions read below count as the places of rest, and
        // those of a half-finished move would leave the cards displaced.
        _revealSequence?.Complete();
        // Points back towards the source: a panel to the right of it starts 20 units further left.
        Vector2 offset = RevealDistance * direction switch
        {
            Above => -Vector2.UnitY,
            Below => Vector2.UnitY,
            Left => Vector2.UnitX,
            _ => -Vector2.UnitX,
        };
        canvasGroup.Alpha = 1;
        var reveal = new Sequence();
        // With two of three cards animated, those two move on their own; with three of three the
        // panel moves as one; with none of three nothing moves and the panel simply shows.
        foreach (SceneObject moving in _animatedCards.Count < _totalCardCount ? _animatedCards : [Object])
        {
            Vector2 rest = moving.Rect!.AnchoredPosition;
            CanvasGroup fade = moving.GetOrAdd<CanvasGroup>();
            moving.Rect.AnchoredPosition = rest + offset;
            fade.Alpha = 0;
            reveal.Join(moving.Rect.MoveAnchoredTo(rest, RevealDuration).WithEase(Ease.OutCubic)).Join(fade.FadeTo(1, RevealDuration));
        }
        _revealSequence = reveal.Unscaled().BoundTo(this);
    }

    public void Close() => Object.Destroy();

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<KeywordGlossaryPanel>(panel =>
    {
        panel.canvasGroup = root.Add<CanvasGroup>(group => group.Alpha = 0);
        panel.contentRoot = root.Add<GlossaryFlowLayoutGroup>(flow =>
        {
            flow.spacingX = flow.spacingY = CardGap;
            flow.ChildAlignment = Alignment.UpperCenter;
        });
        root.Add<SizeFitter>(fitter => fitter.Horizontal = fitter.Vertical = FitMode.PreferredSize);
        // Lies among the columns but stays inactive; BindCard activates the copies.
        panel.cardTemplate = InfoPanelElementCtrl.AddTo(root, "Card", withIcon: true);
        panel.cardTemplate.Object.Active = false;
        Lettering.Card.FromTop.ApplyTo(panel.cardTemplate.descriptionText);
    });

    private void Arrange(bool inRows)
    {
        contentRoot.horizontal = inRows;
        // Without the rebuild the placement would still reckon with the size of the former
        // arrangement.
        PopupPositionUtility.ForceRebuildLayout(Object.Rect);
    }

    /// <returns>Where the popup has come to stand on the screen.</returns>
    private Rect PlaceOn(PopupPlacementDirection side, Rect source)
    {
        // Cards stand side by side above or below the source and in a column beside it, so the
        // size changes with the side and must be settled anew for each trial.
        Arrange(inRows: side is Above or Below);
        var options = new PopupPlacementOptions { clampToParentBounds = false, crossAxisAlignment = PopupCrossAxisAlignment.StartEdge };
        PopupPositionUtility.TryPlaceForced(Object.Rect, source.Center, source.Size, side, options, out PopupPlacementResult place);
        return place.popupScreenRect;
    }
}
