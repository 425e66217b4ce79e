/*
 * Fills, sizes and places a card that explains whatever a subclass describes. AddTo builds it
 * hidden, with the subclass laying out the head; ShowBeside remembers the slot, fills the card and
 * opens the glossary for the keywords in its text. Fill writes the text and tag rows, sets the
 * height from where they end, and then places the card. OnLateStep fills it again when text or
 * tags have changed.
 */
namespace Game;

/// <summary>The card beside a held slot that explains what lies there, with its tags. It follows the thing while it is open.</summary>
public abstract class SlotDescriptionPopup : Component
{
    protected const float Width = 480;
    protected const float Margin = 36;

    private const float FootHeight = 34;
    private const float BottomAboveIconCenterPixels = 10;
    private const float TagIconSize = 64;
    private const float TagIndent = 100;
    private const float TagNameHeight = 48;
    private const float TagGap = 16;

    /// <summary>Above the slots, however high a panel has lifted them.</summary>
    private const int SortingOrder = 1300;

    public Label titleText = null!;
    public Label descriptionText = null!;
    public SceneObject tagSection = null!;

    private RectNode point = null!;
    /// <summary>
    /// A copy of the tags last drawn. Were it the owner's own list, a change in it would go
    /// unnoticed by OnLateStep.
    /// </summary>
    private List<TagBasic> renderedTags = [];
    private RectNode? currentSourceRect;

    protected abstract float TextTop { get; }

    protected abstract bool OpensRight { get; }

    protected abstract string Description { get; }

    protected abstract IReadOnlyList<TagBasic> Tags { get; }

    public void Hide()
    {
        // Leaving early keeps a card that is already hidden from closing a glossary that something
        // else has opened.
        if (!Object.Active)
            return;
        KeywordGlossaryController.Close();
        Object.Active = false;
    }

    /// <param name="layOutHead">Adds the title, and all else that stands above the text.</param>
    protected static T AddTo<T>(SceneObject parent, Action<SceneObject, T> layOutHead) where T : SlotDescriptionPopup, new()
    {
        SceneObject card = parent.Trim(typeof(T).Name, (0, 0, Width, 300), "ui/card/#E7B252").Object;
        card.Active = false;
        new InspectTarget(card.Add<Canvas>(), SortingOrder).Lift(CanvasOrder.Layer);
        return card.Add<T>(popup =>
        {
            layOutHead(card, popup);
            Lettering body = Lettering.Body.FromTop.With(style => style with { LineHeight = 54 });
            popup.descriptionText = card.Label("Description", Zone.Whole, body);
            popup.tagSection = card.Layer("TagInfoSlot");
            popup.point = card.Picture("Point", Zone.Whole, "ui/popup-point").Rect;
        });
    }

    protected void ShowBeside(RectNode source, BaseSO thing)
    {
        // Order matters: Fill places the card by this source, and the glossary needs the filled
        // text and the card's final place.
        currentSourceRect = source;
        titleText.Text = thing.ObjectName;
        Object.Active = true;
        Fill();
        KeywordGlossaryController.Show(
            KeywordGlossaryRegistry.ResolveFromDescription(descriptionText.Text, thing.oId), GlossaryAnchor.FromRect(Object.Rect!),
            OpensRight ? GlossaryPlacement.Right : GlossaryPlacement.Left);
    }

    protected override void OnLateStep()
    {
        if (descriptionText.Text != Description || !renderedTags.SequenceEqual(Tags))
            Fill();
    }

    /// <returns>Where the text ends.</returns>
    private static float PlaceText(Label text, float left, float top)
    {
        // Text ends at the right margin: from 36 it gets 480 - 36 - 36 = 408 units, from a tag's
        // indent of 100 it gets 344.
        float width = Width - Margin - left;
        float height = MathF.Ceiling(text.PreferredSize(width).Y);
        text.Rect.Place(left, top, width, height);
        return top + height;
    }

    private void Fill()
    {
        descriptionText.Text = Description;
        // For example, text 108 high from a TextTop of 104 ends at 212; a tag row starts at 228,
        // its own text at 276, and if that is 50 high it ends at 326, so the card becomes 360
        // high.
        float bottom = PlaceText(descriptionText, Margin, TextTop);

        tagSection.Clear();
        renderedTags = [.. Tags];
        foreach (TagBasic tag in renderedTags)
            bottom = AddTagRow(tag, bottom + TagGap);

        Object.Rect!.Height = bottom + FootHeight;
        KeepPopupWithinScreen();
    }

    /// <returns>Where the row ends.</returns>
    private float AddTagRow(TagBasic tag, float top)
    {
        SceneObject row = tagSection.Layer($"MainContent_{tag.getName()}");
        tag.LoadIconIfNeeded();
        row.Picture("Icon", (24, top + 8, TagIconSize, TagIconSize)).Show(tag.imageUI);
        Lettering name = Lettering.Name.At(36).In(Palette.Brass300);
        row.Label("Name", (TagIndent, top, Width - Margin - TagIndent, TagNameHeight), name, tag.getName());
        return PlaceText(row.Label("Text", Zone.Whole, Lettering.Label.FromTop, tag.GetDescription()), TagIndent, top + TagNameHeight);
    }

    private void KeepPopupWithinScreen()
    {
        if (currentSourceRect == null)
            return;
        RectNode card = Object.Rect!;
        Rect slot = currentSourceRect.ScreenRect();
        // Puts the card's bottom 10 units above the slot's centre: at height 300 the centre rises
        // by 150 + 10 = 160, times the canvas scale for screen pixels.
        float rise = (card.Height / 2 + BottomAboveIconCenterPixels) * Object.CanvasScale();
        PopupPositionUtility.TryPlaceForced(
            card, slot.Center + new Vector2(0, rise), slot.Size, OpensRight ? PopupPlacementDirection.Right : PopupPlacementDirection.Left,
            new PopupPlacementOptions { clampToParentBounds = false }, out _);

        // A card that the screen's top has pushed down still points at the slot.
        float pushedDown = (slot.Center.Y - card.ScreenRect().Center.Y + rise) / Object.CanvasScale();
        // Unpushed, a card 300 high has its point at 244 from the top; pushed down by 50 it has it
        // at 194, so the point stays level with the slot.
        point.Place(OpensRight ? -15 : Width - 2, card.Height - 56 - pushedDown, 17, 36);
        point.Object.LocalScale = new Vector2(OpensRight ? -1 : 1, 1);
    }
}
