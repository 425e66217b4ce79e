namespace Game;

/// <summary>A column of glossary cards beside what the player is holding.</summary>
public sealed class KeywordGlossaryPanel : Component
{
    // TODO: pictures, nested keywords, rows of cards and placing on a given side come with the glossary.
    public const string Address = "KeywordGlossary";

    private const float CardWidth = 440;
    private const float CardGap = 16;
    private const float Inset = 30;
    private const float TextWidth = CardWidth - 2 * Inset;
    private const float HeadHeight = 100;
    private const float RowHeight = 56;
    private const float RevealDuration = 0.18f;
    private const float RevealDistance = 20;

    private readonly List<SceneObject> animatedCards = [];

    public void Bind(IReadOnlyList<GlossaryEntry> entries)
    {
        foreach (SceneObject card in Object.Children.ToList())
            card.DestroyNow();
        animatedCards.Clear();
        float top = 0;
        foreach (GlossaryEntry entry in entries)
            top += AddCard(entry, top) + CardGap;
        Object.Rect!.Size = new Vector2(CardWidth, top - CardGap);
    }

    public PopupPlacementDirection PlaceAboveOrBeside(GlossaryAnchor anchor, float gap)
    {
        var options = new PopupPlacementOptions
        {
            gapDistance = gap, expandMode = PopupExpandMode.AbovePreferredThenSide, clampToParentBounds = false,
        };
        bool isPlaced = anchor.rectResolver?.Invoke() is { } source
            ? PopupPositionUtility.TryPlace(Object.Rect, source, options, out PopupPlacementResult place)
            : PopupPositionUtility.TryPlace(Object.Rect, anchor.screenCenter, anchor.screenSize, options, out place);
        return isPlaced ? place.direction : PopupPlacementDirection.Above;
    }

    /// <summary>The cards come from the side of their source.</summary>
    public void Reveal(PopupPlacementDirection direction)
    {
        Vector2 offset = RevealDistance * direction switch
        {
            PopupPlacementDirection.Above => -Vector2.UnitY,
            PopupPlacementDirection.Below => Vector2.UnitY,
            PopupPlacementDirection.Left => Vector2.UnitX,
            _ => -Vector2.UnitX,
        };
        foreach (SceneObject card in animatedCards)
        {
            Vector2 rest = card.Rect!.AnchoredPosition;
            card.Rect.AnchoredPosition = rest + offset;
            card.Rect.MoveAnchoredTo(rest, RevealDuration).WithEase(Ease.OutCubic).Unscaled();
            card.Add<CanvasGroup>(group => group.Alpha = 0).FadeTo(1, RevealDuration).Unscaled();
        }
    }

    public void Close() => Object.Destroy();

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<KeywordGlossaryPanel>();

    /// <returns>Its height.</returns>
    private float AddCard(GlossaryEntry entry, float top)
    {
        SceneObject card = Object.Trim("Card", (0, top, CardWidth, HeadHeight), "ui/card").Object;
        card.Label("Title", (Inset, 18, TextWidth, 60), Lettering.Name.At(44).In(entry.color).OnOneLine.Shrinking, entry.displayName);
        card.Rule(Inset, 84, TextWidth);
        float height = HeadHeight + Inset + (entry.iconRows is { Count: > 0 } rows ? AddRows(card, rows) : AddText(card, entry.definition));
        card.Rect!.Place(0, top, CardWidth, height);
        if (entry.revealPolicy == GlossaryRevealPolicy.Animated)
            animatedCards.Add(card);
        return height;
    }

    private static float AddText(SceneObject card, string text) =>
        card.Label("Definition", (Inset, HeadHeight, TextWidth, RowHeight), Lettering.Card.FromTop, text).PreferredSize(TextWidth).Y;

    private static float AddRows(SceneObject card, List<GlossaryIconRow> rows)
    {
        foreach ((int index, GlossaryIconRow row) in rows.Index())
        {
            SceneObject line = card.Box("Row", (Inset, HeadHeight + index * RowHeight, TextWidth, RowHeight));
            line.Label("Label", Zone.Whole, Lettering.Card.OnOneLine, row.label);
            line.Label("Amount", Zone.Inset(0, 0, RowHeight + 4, 0), Lettering.Label.Right.OnOneLine, row.amount);
            line.Picture("Icon", (TextWidth - RowHeight + 4, 2, RowHeight - 4, RowHeight - 4)).Show(row.icon);
        }
        return rows.Count * RowHeight;
    }
}
