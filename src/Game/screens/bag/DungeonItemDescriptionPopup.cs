namespace Game;

/// <summary>The card that explains a held item and its tags, to the left of its slot. It follows the item while it is open.</summary>
public sealed class DungeonItemDescriptionPopup : Component
{
    private const float Width = 480;
    private const float Margin = 36;
    private const float TextTop = 104;
    private const float FootHeight = 34;
    private const float BottomAboveIconCenterPixels = 10;
    private const float TagIconSize = 64;
    private const float TagIndent = 100;
    private const float TagNameHeight = 48;
    private const float TagGap = 16;

    public Label titleText = null!;
    public Label descriptionText = null!;
    public SceneObject tagSection = null!;

    private RectNode point = null!;
    private List<ItemTagBasic> renderedTags = [];
    private ItemSO? currentItem;
    private RectNode? currentSourceRect;

    /// <summary>It starts hidden.</summary>
    public static DungeonItemDescriptionPopup AddTo(SceneObject parent)
    {
        SceneObject card = parent.Trim("ItemDescription", (0, 0, Width, 300), "ui/card/#E7B252").Object;
        card.Active = false;
        return card.Add<DungeonItemDescriptionPopup>(popup =>
        {
            const float inner = Width - 2 * Margin;
            popup.titleText = card.Label("Title", (Margin, 20, inner, 64), Lettering.Heading.At(48).Gilded.Shadowed(3).OnOneLine.Shrinking);
            card.Trim("Rule", (Margin, 89, inner, 3), "ui/fade/sideways").Color = Palette.Brass400.WithAlpha(0.85f);
            Lettering body = Lettering.Body.FromTop.With(style => style with { LineHeight = 54 });
            popup.descriptionText = card.Label("Description", (Margin, TextTop, inner, 54), body);
            popup.tagSection = card.Layer("TagInfoSlot");
            popup.point = card.Picture("Point", Zone.Whole, "ui/popup-point").Rect;
        });
    }

    public void Show(ItemSO item, RectNode source)
    {
        currentItem = item;
        currentSourceRect = source;
        Object.Active = true;
        Fill(item);
        KeywordGlossaryController.Show(
            KeywordGlossaryRegistry.ResolveFromDescription(item.description, item.oId),
            GlossaryAnchor.FromRect(Object.Rect!), GlossaryPlacement.Left);
    }

    public void Hide()
    {
        if (currentItem is null)
            return;
        KeywordGlossaryController.Close();
        Object.Active = false;
        currentItem = null;
    }

    protected override void OnLateStep()
    {
        if (currentItem is { } item && (descriptionText.Text != item.description || !renderedTags.SequenceEqual(item.tags)))
            Fill(item);
    }

    private void Fill(ItemSO item)
    {
        titleText.Text = item.ObjectName;
        descriptionText.Text = item.description;
        float bottom = PlaceText(descriptionText, Margin, TextTop);

        foreach (SceneObject old in tagSection.Children.ToList())
            old.Destroy();
        renderedTags = [.. item.tags];
        foreach (ItemTagBasic tag in renderedTags)
            bottom = AddTagRow(tag, bottom + TagGap);

        Object.Rect!.Height = bottom + FootHeight;
        KeepPopupWithinScreen();
    }

    /// <returns>Where the text ends.</returns>
    private static float PlaceText(Label text, float left, float top)
    {
        float width = Width - Margin - left;
        float height = MathF.Ceiling(text.PreferredSize(width).Y);
        text.Rect.Place(left, top, width, height);
        return top + height;
    }

    /// <returns>Where the row ends.</returns>
    private float AddTagRow(ItemTagBasic tag, float top)
    {
        SceneObject row = tagSection.Layer($"MainContent_{tag.getName()}");
        tag.LoadIconIfNeeded();
        row.Picture("Icon", (24, top + 8, TagIconSize, TagIconSize)).Show(tag.imageUI);
        Lettering name = Lettering.Name.At(36).In(Palette.Brass300);
        row.Label("Name", (TagIndent, top, Width - Margin - TagIndent, TagNameHeight), name, tag.getName());
        return PlaceText(row.Label("Text", Zone.Whole, Lettering.Card.FromTop, tag.GetDescription()), TagIndent, top + TagNameHeight);
    }

    private void KeepPopupWithinScreen()
    {
        if (currentSourceRect == null)
            return;
        RectNode card = Object.Rect!;
        Rect slot = currentSourceRect.ScreenRect();
        float rise = (card.Height / 2 + BottomAboveIconCenterPixels) * Object.CanvasScale();
        PopupPositionUtility.TryPlaceForced(
            card, slot.Center + new Vector2(0, rise), slot.Size, PopupPlacementDirection.Left,
            new PopupPlacementOptions { clampToParentBounds = false }, out _);

        // A card that the screen's top has pushed down still points at the slot.
        float pushedDown = (slot.Center.Y - card.ScreenRect().Center.Y + rise) / Object.CanvasScale();
        point.Place(Width - 2, card.Height - 56 - pushedDown, 17, 36);
    }
}
