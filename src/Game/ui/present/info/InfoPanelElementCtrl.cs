/*
 * Builds a card and sizes it around one record. AddTo creates the parts without their final
 * places, SetThisPanel fills them and hides an absent picture or name, and Arrange then measures
 * the texts and places everything. That order matters, because Arrange and ArrangeHeader read the
 * texts and the active flags that SetThisPanel leaves behind. All distances come from one of two
 * Metrics sets.
 */
namespace Game;

/// <summary>A card that tells of one thing: its picture and name over a brass line, and its description.</summary>
public sealed class InfoPanelElementCtrl : Component
{
    private const float LeastWidth = 500;
    private const float MostWidth = 860;

    /// <summary>
    /// Null on a card built without an icon; on the other kind it is switched off when a record has
    /// no picture.
    /// </summary>
    public Image? objectImage;
    public Label nameText = null!;
    public Label descriptionText = null!;
    public Image rule = null!;

    private bool HasIcon => objectImage != null && objectImage.Object.Active;

    public static InfoPanelElementCtrl AddTo(SceneObject parent, string name, bool withIcon)
    {
        var card = new SceneObject(name, parent);
        card.MadeOf("ui/card", stopsPointer: false);
        return card.Add<InfoPanelElementCtrl>(element =>
        {
            // Zone.Whole only holds the place for these parts; Arrange sets the real positions
            // once the texts are known.
            element.objectImage = withIcon ? card.Picture("Icon", Zone.Whole) : null;
            element.nameText = card.Label("Name", Zone.Whole, Lettering.Name.Gilded.Shrinking);
            element.rule = card.Trim("Rule", Zone.Whole, "ui/fade/sideways");
            element.rule.Color = Palette.Brass400.WithAlpha(0.7f);
            element.descriptionText = card.Label("Description", Zone.Whole, Lettering.Body.FromTop);
            // Arrange may give the description less height than it needs, and the text then ends
            // in an ellipsis.
            element.descriptionText.Overflow = TextOverflow.Ellipsis;
        });
    }

    public void SetThisPanel(ObjectInfoData infoData)
    {
        if (objectImage != null)
        {
            objectImage.Show(infoData.ObjectImage);
            objectImage.Object.Active = infoData.ObjectImage is not null;
        }

        nameText.Text = infoData.ObjectName;
        nameText.Object.Active = infoData.ObjectName != "";
        descriptionText.Text = infoData.ObjectDescription;
    }

    /// <summary>
    /// Sizes the card around its texts; a description that would make it higher than <paramref name="maxHeight"/> is cut.
    /// </summary>
    public void Arrange(InformationDialogOptions options, float maxHeight)
    {
        Metrics metrics = options.compactSingleInfoHeader ? Metrics.Compact : Metrics.Roomy;
        float indent = HasIcon ? metrics.IconSize + metrics.IconTitleGap : 0;
        float natural = MathF.Max(descriptionText.PreferredSize().X, indent + nameText.PreferredSize().X) + 2 * metrics.SidePadding;
        // A given width replaces the limits of 500 and 860 altogether. Otherwise a roomy card
        // whose description is 1000 wide asks for 1072, is held to 860 and leaves 788 for the
        // content.
        float width = options.maxWidth > 0 ? options.maxWidth : Math.Clamp(MathF.Ceiling(natural), LeastWidth, MostWidth);
        float contentWidth = MathF.Max(1, width - 2 * metrics.SidePadding);

        if (options.useTextAlignment)
            descriptionText.Align = options.textAlignment;

        // A roomy card with an icon and a one-line title has its description start at 30 + 72 + 26
        // = 128. Under a height limit of 594, the room is 594 - 128 - 30 = 436. An infinite limit
        // leaves the text uncut.
        float top = metrics.EndPadding + ArrangeHeader(metrics, indent, contentWidth);
        float room = MathF.Max(0, maxHeight - top - metrics.EndPadding);
        float height = MathF.Ceiling(MathF.Min(descriptionText.PreferredSize(contentWidth).Y, room));
        descriptionText.Rect.Place(metrics.SidePadding, top, contentWidth, height);
        // Rounding the text's height up can pass the room by a fraction, so the whole card is held
        // to the limit again.
        Object.Rect!.Size = new Vector2(width, MathF.Min(maxHeight, top + height + metrics.EndPadding));
    }

    /// <summary>Answers with the height that it takes from the description.</summary>
    private float ArrangeHeader(Metrics metrics, float indent, float contentWidth)
    {
        bool hasHeader = HasIcon || nameText.Object.Active;
        // Set before the early return, so that a card without a header also loses its line.
        rule.Object.Active = hasHeader && descriptionText.Text != "";
        if (!hasHeader)
            return 0;

        float titleWidth = MathF.Max(1, contentWidth - indent);
        float leastHeight = MathF.Max(HasIcon ? metrics.IconSize : 0, metrics.TitleHeight);
        // A long name wraps beside the icon and pushes the line and the description down.
        float height = MathF.Max(leastHeight, MathF.Ceiling(nameText.PreferredSize(titleWidth).Y));
        if (objectImage != null)
            objectImage.Rect.Place(metrics.SidePadding, metrics.EndPadding, metrics.IconSize, metrics.IconSize);

        nameText.Rect.Place(metrics.SidePadding + indent, metrics.EndPadding - metrics.TitleLift, titleWidth, height);
        rule.Rect.Place(metrics.SidePadding, metrics.EndPadding + height + metrics.HeaderGap / 2 - 1, contentWidth, 3);
        // The gap is counted only when the line is shown; without a description the card closes
        // right under the header.
        return rule.Object.Active ? height + metrics.HeaderGap : height;
    }

    /// <summary>
    /// The sets below fill these values by position, so a new value must be added at the same place
    /// in both.
    /// </summary>
    private sealed record Metrics(
        float SidePadding, float EndPadding, float HeaderGap, float IconSize, float TitleHeight, float IconTitleGap, float TitleLift)
    {
        public static readonly Metrics Roomy = new(36, 30, 26, 72, 56, 16, 0);
        public static readonly Metrics Compact = new(22, 18, 10, 50, 54, 12, 2);
    }
}
