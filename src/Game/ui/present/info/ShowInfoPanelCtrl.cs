/*
 * Fills and places the information popup. The two SetInfo methods serve one record, through a
 * ready card, or several, through a column of slots drawn by CompositeContentRenderer; both end in
 * Show, which sets panelRect, settles the layout and places the panel. Later moves of the thing
 * repeat just the placement, through UpdateSourcePosition. Build creates every part inactive and
 * SetInfo switches on the one it needs without hiding the others, so a popup is meant to be filled
 * once and then closed.
 */
namespace Game;

/// <summary>The popup that explains what the player holds: one card for one record, or a stack of equally wide cards for several.</summary>
public sealed class ShowInfoPanelCtrl : Component
{
    /// <summary>
    /// Names the template on Build and is what OpenInformation loads by.
    /// </summary>
    public const string Address = "ShowInfoPanel";

    private static readonly Padding elementPadding = new(10, 10, 0, 0);
    private static readonly Template plainSlot = new("ToolTipSlot", BuildSlot);

    public InfoPanelElementCtrl singleInfoWithoutIconPanel = null!;
    public InfoPanelElementCtrl singleInfoWithIconPanel = null!;
    public float defaultSingleInfoMaxHeightScreenPercent = 0.55f;

    /// <summary>The column of the cards of several records.</summary>
    public SceneObject multipleInfoPanel = null!;

    /// <summary>What their texts are copied from.</summary>
    public Label infoTextPiece = null!;

    /// <summary>The edge of a picture among the text, in sizes of its letters.</summary>
    public float iconScale = 1.5f;
    public float gapDistance = 20;
    public float screenMargin = 24;

    /// <summary>The card or column that is shown.</summary>
    public RectNode? panelRect { get; private set; }

    public void SetInfo(ObjectInfoData infoData, InformationDialogOptions options = default)
    {
        // The picture decides the card, so a record without one gets no empty space for it.
        InfoPanelElementCtrl card = infoData.ObjectImage is null ? singleInfoWithoutIconPanel : singleInfoWithIconPanel;
        float share = options.maxHeightScreenPercent > 0 ? options.maxHeightScreenPercent : defaultSingleInfoMaxHeightScreenPercent;
        card.Object.Active = true;
        card.SetThisPanel(infoData);
        // On a root 1080 high the default share cuts at 0.55 * 1080 = 594. A share above 1 counts
        // as 1, and when neither share is positive there is no limit.
        card.Arrange(options, share > 0 ? MathF.Min(share, 1) * Object.Rect!.Height : float.PositiveInfinity);
        Show(card.Object, infoData);
    }

    public void SetInfo(
        IReadOnlyList<ObjectInfoData> infoDatas, Template? toolTipSlotPrefab = null, InformationDialogOptions options = default)
    {
        multipleInfoPanel.Active = true;
        multipleInfoPanel.Clear();
        // Set before the slots are built, because their texts are copies of this label and take
        // its alignment with them.
        if (options.useTextAlignment)
            infoTextPiece.Align = options.textAlignment;

        float widthCap = SlotWidthCap(options);
        var imageSize = new Vector2(infoTextPiece.Style.Size * iconScale);
        float width = 1;
        // Records without any content get no card. The first pass renders each record at its own
        // width and remembers the widest.
        foreach (List<DialogContent> content in infoDatas.Select(ContentOf).Where(content => content.Count > 0))
        {
            SceneObject slot = (toolTipSlotPrefab ?? plainSlot).Create(multipleInfoPanel);
            // Asked of each slot, since a template passed in may have other edges than the plain
            // one.
            float padding = SidePaddingOf(slot);
            Vector2 size = CompositeContentRenderer.Render(
                slot, content, infoTextPiece, imageSize, elementPadding, MathF.Max(1, widthCap - padding));
            width = MathF.Max(width, size.X + padding);
        }

        // The second pass needs the final width, which is known only now. With side padding of 44
        // and contents of 300 and 500, both slots become 544 wide and their rows are refitted to
        // 500.
        foreach (SceneObject slot in multipleInfoPanel.Children)
        {
            float height = CompositeContentRenderer.ConstrainRenderedRows(slot, MathF.Max(1, width - SidePaddingOf(slot)));
            CompositeContentRenderer.FixSize(slot, new Vector2(width, height));
        }

        // The whole column stands by the first record, so the list must not be empty;
        // showInformationDialog sees to that.
        Show(multipleInfoPanel, infoDatas[0]);
    }

    public void UpdateSourcePosition(Vector2 sourceScreenPos, float sourceHeight)
    {
        PopupPlacementOptions options =
            new() { gapDistance = gapDistance, screenMargin = screenMargin, expandMode = PopupExpandMode.AbovePreferredThenSide };

        // Slots and marks are as wide as they are high: a popup beside one must not cover it.
        PopupPositionUtility.TryPlace(panelRect, sourceScreenPos, new Vector2(sourceHeight), options, out _);
    }

    public void Close() => Object.Destroy();

    private static float SidePaddingOf(SceneObject slot) => slot.Get<VerticalLayout>() is { } column ? column.Padding.Horizontal : 0;

    private static List<DialogContent> ContentOf(ObjectInfoData record)
    {
        // Mixed content takes precedence over the plain description. Name and picture are not read
        // here, so a popup of several records does not show them.
        if (record.CompositeDescription is { Count: > 0 } composite)
            return composite;

        List<DialogContent> content = [];
        // Line endings are made alike first, so that "\r\n" gives one break. "a\n\nb" becomes a,
        // break, break, b: three rows with an empty one between. An empty description gives no
        // content at all.
        foreach ((int index, string line) in record.ObjectDescription.ReplaceLineEndings("\n").Split('\n').Index())
        {
            if (index > 0)
                content.Add(new DialogContent { dialogType = DialogType.NewLine });
            if (line != "")
                content.Add(new DialogContent { dialogType = DialogType.String, dialogContent = line });
        }

        return content;
    }

    private float SlotWidthCap(InformationDialogOptions options)
    {
        // Each limit can only lower the cap: a root 1920 wide allows 1872, and a maxWidth of 600
        // brings that to 600.
        float cap = Object.Rect!.Width - 2 * screenMargin;
        if (options.maxWidth > 0)
            cap = MathF.Min(cap, options.maxWidth);
        // The characters are measured as one string in the label's own lettering, and the padding
        // that each row carries is added to that.
        if (options.maxCharsPerLine > 0)
            cap = MathF.Min(cap, infoTextPiece.PreferredSize(new string('永', options.maxCharsPerLine)).X + elementPadding.Horizontal);

        return cap;
    }

    private void Show(SceneObject panel, ObjectInfoData source)
    {
        // The order is fixed: placement reads panelRect and needs its final size, which for the
        // column comes from the layout.
        panelRect = panel.Rect;
        PopupPositionUtility.ForceRebuildLayout(panelRect);
        UpdateSourcePosition(source.ScreenPosition, source.SourceObjectHeight);
    }

    /// <summary>
    /// The loop at the end must stay last, so that it reaches every part. It also hides the text
    /// piece, which serves as a pattern; the renderer switches its copies on.
    /// </summary>
    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<ShowInfoPanelCtrl>(popup =>
    {
        popup.singleInfoWithoutIconPanel = InfoPanelElementCtrl.AddTo(root, "Without Icon", withIcon: false);
        popup.singleInfoWithIconPanel = InfoPanelElementCtrl.AddTo(root, "With Icon", withIcon: true);
        popup.infoTextPiece = root.Label("Text Piece", (0, 0, 100, 52), Lettering.Body);
        popup.multipleInfoPanel = new SceneObject("Several", root);
        popup.multipleInfoPanel.Add<VerticalLayout>(column => column.Spacing = 12);
        popup.multipleInfoPanel.Add<SizeFitter>(fitter => fitter.Horizontal = fitter.Vertical = FitMode.PreferredSize);
        foreach (SceneObject part in root.Children)
            part.Active = false;
    });

    private static void BuildSlot(SceneObject slot)
    {
        slot.MadeOf("ui/card", stopsPointer: false);
        slot.Add<VerticalLayout>(column =>
        {
            // These edges are read back while filling: SidePaddingOf takes the 44 across, and
            // ConstrainRenderedRows adds the 48 down and the spacing between rows.
            column.Padding = new Padding(22, 22, 24, 24);
            column.Spacing = 4;
        });
    }
}
