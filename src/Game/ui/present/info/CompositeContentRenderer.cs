/*
 * Lays out mixed text and pictures in two passes. Measure turns the contents into Row records with
 * a size for each piece, and Render builds scene objects from them; MeasurePreferredSize stops
 * after the first pass. When several blocks must share one width, the caller renders them all,
 * picks the width and then calls ConstrainRenderedRows, which finds the built rows by name and
 * refits them. FixSize ties the passes together: it writes each size to the rect at once, so the
 * second pass can read it without waiting for a layout.
 */
namespace Game;

/// <summary>Sets text pieces and pictures in rows. A text wraps within its own piece; only a line break ends a row.</summary>
public static class CompositeContentRenderer
{
    public const float ElementSpacing = 8;

    /// <summary>
    /// Written by Build and searched for by ConstrainRenderedRows; children with another name are
    /// not refitted or counted.
    /// </summary>
    private const string RowName = "Row";
    private const int MinHorizontalRowPadding = 10;
    /// <summary>
    /// Serves twice: as the step by which FindStableTextWidth narrows, and as the width that
    /// ConstrainRow keeps back when it works out the padding.
    /// </summary>
    private const float TextWidthSafetyPadding = 2;
    private const float PreferredWidthTolerance = 0.5f;
    private const int StableWidthSearchSteps = 24;

    /// <summary>Replaces what is under the root by the content; answers with its size.</summary>
    public static Vector2 Render(
        SceneObject compositeRoot, IReadOnlyList<DialogContent>? contents, Label textTemplate, Vector2 imageSize,
        Padding rowPadding = default, float maxRowWidth = 0)
    {
        List<Row> rows = Measure(contents, textTemplate, imageSize, rowPadding, maxRowWidth);
        // No rows means null or empty contents. The answer is then zero and the root keeps its
        // children, since clearing comes later.
        if (rows.Count == 0)
            return Vector2.Zero;

        compositeRoot.Clear();
        ConfigureVerticalLayout(compositeRoot);
        foreach (Row row in rows)
            Build(row, compositeRoot, textTemplate);

        // Rows only: the widest row by the sum of heights, without the root's own padding and
        // spacing. A caller that needs the outer size adds them, or takes the height from
        // ConstrainRenderedRows.
        return SizeOf(rows);
    }

    public static Vector2 MeasurePreferredSize(
        IReadOnlyList<DialogContent>? contents, Label textTemplate, Vector2 imageSize, Padding rowPadding = default,
        float maxRowWidth = 0) =>
        SizeOf(Measure(contents, textTemplate, imageSize, rowPadding, maxRowWidth));

    /// <summary>Fits rendered rows to a width that was found later; answers with the root's height.</summary>
    public static float ConstrainRenderedRows(SceneObject compositeRoot, float targetRowWidth)
    {
        if (!IsValidWidth(targetRowWidth))
            return 0;

        ConfigureVerticalLayout(compositeRoot);
        List<SceneObject> rows = [.. compositeRoot.Children.Where(child => child.Name == RowName)];
        // Two rows of 50 and 60 in a column with spacing 4 and vertical padding 48 give 110 + 4 +
        // 48 = 162.
        float height = rows.Sum(row => ConstrainRow(row, targetRowWidth));
        return compositeRoot.Get<VerticalLayout>() is { } column
            ? height + column.Spacing * Math.Max(0, rows.Count - 1) + column.Padding.Vertical
            : height;
    }

    public static Vector2 MeasureTextElement(Label label, string text, float maxTextWidth = 0)
    {
        float natural = MathF.Max(1, MathF.Ceiling(label.PreferredSize(text).X));
        // The height is measured at the final width, not at the cap, because narrowing can add a
        // line. A natural width of 240.3 under a cap of 200 starts the search at 200.
        float width = FindStableTextWidth(label, text, Capped(natural, maxTextWidth));
        return new Vector2(width, MathF.Max(1, label.PreferredSize(text, width).Y));
    }

    /// <summary>Narrows a width until the wrapped text keeps within it: a sign that may not begin a line can hang over.</summary>
    public static float FindStableTextWidth(Label label, string text, float candidateWidth)
    {
        float width = MathF.Max(1, candidateWidth);
        // For a candidate of 200 whose wrapped text asks for 203, the next try is 198. After 24
        // steps, at 152, the search gives up and returns that width even if the text still asks
        // for more.
        for (int step = 0; step < StableWidthSearchSteps && width > 1; step++)
        {
            if (label.PreferredSize(text, width).X <= width + PreferredWidthTolerance)
                break;

            width = MathF.Max(1, width - TextWidthSafetyPadding);
        }

        return width;
    }

    /// <summary>
    /// Zero, negative, infinite and NaN widths all count as no limit, which is why RemainingWidth
    /// can answer -1 for an unlimited row.
    /// </summary>
    public static bool IsValidWidth(float width) => float.IsFinite(width) && width > 0;

    /// <summary>Gives an object a size that the layouts around it keep.</summary>
    internal static void FixSize(SceneObject element, Vector2 size)
    {
        // The layout element speaks to the parent layout, while the rect is set directly for code
        // that reads it before the next layout.
        LayoutElement asked = element.GetOrAdd<LayoutElement>();
        asked.PreferredWidth = size.X;
        asked.PreferredHeight = size.Y;
        asked.FlexibleWidth = asked.FlexibleHeight = 0;
        element.Rect!.Size = size;
    }

    internal static void CreateImageElement(SceneObject parent, Sprite? sprite, Vector2 size)
    {
        var element = new SceneObject("ImageElement", parent);
        element.Add<Image>(image =>
        {
            image.Show(sprite);
            image.PreserveAspect = true;
            image.RaycastTarget = false;
        });
        FixSize(element, size);
    }

    private static float Capped(float width, float most) => IsValidWidth(most) ? MathF.Min(width, most) : width;

    private static Vector2 SizeOf(List<Row> rows) =>
        rows.Aggregate(Vector2.Zero, (total, row) => new Vector2(MathF.Max(total.X, row.Size.X), total.Y + row.Size.Y));

    private static List<Row> Measure(
        IReadOnlyList<DialogContent>? contents, Label template, Vector2 imageSize, Padding padding, float maxWidth)
    {
        if (contents is not { Count: > 0 })
            return [];

        // There is one row from the start, and each line break opens another. A break at the end
        // therefore leaves an empty row, and two breaks in a row make a blank line.
        List<Row> rows = [new Row(padding, maxWidth)];
        foreach (DialogContent content in contents)
        {
            Row row = rows[^1];
            // The width left is asked for before the piece is added. Pieces of other types are
            // passed over.
            if (content.dialogType == DialogType.String)
                row.Pieces.Add((content, MeasureTextElement(template, content.dialogContent ?? "", row.RemainingWidth)));
            else if (content.dialogType == DialogType.Image)
                row.Pieces.Add((content, imageSize));
            else if (content.dialogType == DialogType.NewLine)
                rows.Add(new Row(padding, maxWidth));
        }

        return rows;
    }

    private static void Build(Row row, SceneObject parent, Label template)
    {
        var line = new SceneObject(RowName, parent);
        line.Add<HorizontalLayout>(layout =>
        {
            layout.ChildAlignment = Alignment.MiddleCenter;
            layout.Spacing = ElementSpacing;
            layout.Padding = row.Padding;
        });
        FixSize(line, row.Size);
        foreach ((DialogContent content, Vector2 size) in row.Pieces)
        {
            if (content.dialogType == DialogType.Image)
                CreateImageElement(line, content.imageSprite, size);
            else
                CreateTextElement(line, content.dialogContent ?? "", template, size);
        }
    }

    private static void CreateTextElement(SceneObject parent, string text, Label template, Vector2 size)
    {
        SceneObject element = template.Object.Copy(parent);
        element.Name = "TextElement";
        // The template may be inactive, as the popup's text piece is, and the copy would stay
        // hidden.
        element.Active = true;
        Label label = element.Get<Label>()!;
        label.Text = text;
        label.Wrap = true;
        FixSize(element, size);
    }

    private static void ConfigureVerticalLayout(SceneObject root)
    {
        // A root without a vertical layout is left as it is; the rows are still built and fitted.
        if (root.Get<VerticalLayout>() is not { } column)
            return;

        // Rows keep the widths that FixSize gave them, because the column controls their height
        // but neither controls nor stretches their width.
        column.ControlsHeight = true;
        column.ControlsWidth = column.ExpandsWidth = column.ExpandsHeight = false;
    }

    /// <summary>A row that is too wide gives up its padding first; then its texts share what the pictures leave.</summary>
    private static float ConstrainRow(SceneObject row, float width)
    {
        HorizontalLayout layout = row.Get<HorizontalLayout>()!;
        List<SceneObject> elements = [.. row.Children.Where(child => child.Active)];
        List<Label> texts = [.. elements.SelectMany(element => element.GetAll<Label>())];
        float naturalText = texts.Sum(text => MeasureTextElement(text, text.Text).X);
        float fixedWidth = layout.Spacing * Math.Max(0, elements.Count - 1)
            + elements.Where(element => element.Get<Label>() == null).Sum(picture => picture.Rect!.Width);

        // In a row of 300 with a picture of 78 and a gap of 8, a text of 202 leaves 12 to spare:
        // the padding shrinks to 6 and 6 and nothing wraps. A text of 240 leaves -26; it has to
        // wrap anyway, so the padding may keep up to 20.
        float spare = width - fixedWidth - naturalText;
        if (spare < layout.Padding.Horizontal)
        {
            int padding = (int)Math.Clamp(width - fixedWidth - TextWidthSafetyPadding, 0, 2 * MinHorizontalRowPadding);
            if (spare >= 0)
                padding = Math.Min(padding, (int)spare);

            // The right side takes the odd unit: 5 becomes 2 and 3.
            layout.Padding = layout.Padding with { Left = padding / 2, Right = padding - padding / 2 };
        }

        // For the text of 240 above, (300 - 20 - 86) / 240 is about 0.81, which brings it to 194.
        // A row without texts divides by zero, gets infinity and ends at 1, and the loop has
        // nothing to do.
        float share = MathF.Min(1, MathF.Max(1, width - layout.Padding.Horizontal - fixedWidth) / naturalText);
        foreach (Label text in texts)
            FixSize(text.Object, MeasureTextElement(text, text.Text, MathF.Max(1, MeasureTextElement(text, text.Text).X * share)));

        // Read after the texts have been refitted, since wrapping makes them higher. An empty row
        // counts as 0 plus its padding, but at least 1.
        float height = MathF.Max(1, elements.Select(element => element.Rect!.Height).DefaultIfEmpty().Max() + layout.Padding.Vertical);
        FixSize(row, new Vector2(width, height));
        return height;
    }

    private sealed record Row(Padding Padding, float MaxWidth)
    {
        public List<(DialogContent Content, Vector2 Size)> Pieces { get; } = [];

        /// <summary>What is left for one more piece; no valid width when the row has no limit.</summary>
        public float RemainingWidth =>
            IsValidWidth(MaxWidth) ? MathF.Max(1, MaxWidth - UsedWidth - (Pieces.Count > 0 ? ElementSpacing : 0)) : -1;

        /// <summary>
        /// The width is capped although the pieces may need more: a text added to a full row still
        /// gets a width of 1, and pictures do not shrink.
        /// </summary>
        public Vector2 Size => Vector2.Max(
            Vector2.One,
            new Vector2(Capped(UsedWidth, MaxWidth), Pieces.Select(piece => piece.Size.Y).DefaultIfEmpty().Max() + Padding.Vertical));

        /// <summary>
        /// Padding 20, a text of 100 and a picture of 40 use 20 + 140 + 8 = 168; with a limit of
        /// 300, the next piece may take 300 - 168 - 8 = 124.
        /// </summary>
        private float UsedWidth => Padding.Horizontal + Pieces.Sum(piece => piece.Size.X) + ElementSpacing * Math.Max(0, Pieces.Count - 1);
    }
}
