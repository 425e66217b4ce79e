/*
 * Turns glossary entries into card objects below contentRoot. Bind clears the former columns and
 * makes one per entry; AddColumn stacks the card of the entry on top of those of its nested
 * entries, and BindCard copies cardTemplate and fills the copy. The cards whose entry has the
 * policy Animated go into _animatedCards, while _totalCardCount counts them all. Reveal compares
 * these two to choose what moves, so Bind has to come before it.
 */
namespace Game;

/// <summary>Making the cards.</summary>
public sealed partial class KeywordGlossaryPanel
{
    private const float CardWidth = 380;
    private const float DropCardMaxWidth = 350;
    private const float DropCardFallbackHorizontalPadding = 60;
    private const float DropRowLabelMinWidth = 118;
    private const float DropRowAmountWidth = 42;
    private const float DropRowColumnGap = 8;
    private const float DropRowSmallestLetters = 26;

    public void Bind(IReadOnlyList<GlossaryEntry> entries)
    {
        // The template stands below the same root as the columns and must outlive them, as the
        // next cards are copied from it. ToList fixes the set before destroying changes the
        // children.
        foreach (SceneObject column in contentRoot.Object.Children.Where(child => child != cardTemplate.Object).ToList())
            column.DestroyNow();
        _animatedCards.Clear();
        _totalCardCount = 0;
        foreach (GlossaryEntry entry in entries)
            AddColumn([entry, .. entry.Nested()]);
    }

    /// <summary>The cards of a keyword and of those that it names touch each other.</summary>
    private void AddColumn(List<GlossaryEntry> entries)
    {
        SceneObject column = contentRoot.Object.Box("Column", (0, 0, 0, 0));
        List<RectNode> cards = entries.ConvertAll(entry => BindCard(entry, column));
        column.Rect!.Size = new Vector2(cards.Max(card => card.Width), cards.Sum(card => card.Height));
        float top = 0;
        foreach (RectNode card in cards)
        {
            // Centres the narrower cards: one of 350 in a column of 380 starts at 15.
            card.Place((column.Rect.Width - card.Width) / 2, top, card.Width, card.Height);
            top += card.Height;
        }
    }

    private RectNode BindCard(GlossaryEntry entry, SceneObject column)
    {
        InfoPanelElementCtrl card = cardTemplate.Object.Copy(column).Get<InfoPanelElementCtrl>()!;
        card.Object.Active = true;
        // The entry's own sprite wins over its icon name, and an empty name means no icon at all.
        Sprite? icon = entry.icon ?? (entry.iconName == "" ? null : AddressableSpriteLoader.Instance.GetSprite(entry.iconName));
        List<GlossaryIconRow> rows = entry.iconRows ?? [];

        // As many lines as there are rows make the card as high as it must be.
        string text = rows.Count > 0 ? string.Join('\n', rows.Select(_ => '·')) : entry.definition;
        card.SetThisPanel(new ObjectInfoData(entry.displayName, icon, text, default, 0));
        Lettering.Name.At(44).In(entry.color).Shrinking.ApplyTo(card.nameText);
        card.rule.Color = entry.color.WithAlpha(0.7f);
        card.Arrange(new InformationDialogOptions { maxWidth = rows.Count > 0 ? DropCardMaxWidth : CardWidth }, float.PositiveInfinity);
        // Comes after Arrange, because the rows share out the text height that Arrange has
        // settled.
        if (rows.Count > 0)
            RenderIconRows(card, rows);

        _totalCardCount++;
        if (entry.revealPolicy == GlossaryRevealPolicy.Animated)
            _animatedCards.Add(card.Object);
        return card.Object.Rect!;
    }

    private static void RenderIconRows(InfoPanelElementCtrl card, List<GlossaryIconRow> rows)
    {
        const float width = DropCardMaxWidth - DropCardFallbackHorizontalPadding;
        Label text = card.descriptionText;
        float iconSize = 1.15f * text.Style.Size;
        float textsWidth = width - iconSize - 2 * DropRowColumnGap;
        float widestAmount = rows.Max(row => text.PreferredSize(row.amount).X) + 4;
        // The column fits the widest amount plus 4, is at least 42 wide, and yet leaves the label
        // 118. With letters of size 20 the icon takes 23 and the texts share 290 - 23 - 16 = 251,
        // so the amounts get between 42 and 133.
        float amountWidth = MathF.Min(MathF.Max(DropRowAmountWidth, widestAmount), textsWidth - DropRowLabelMinWidth);
        float labelWidth = textsWidth - amountWidth;
        float pitch = text.Rect.Height / rows.Count;

        // The placeholder lines have served to measure the height; now the rows are drawn in their
        // place.
        text.Enabled = false;
        SceneObject list = text.Object.Box("DropRows", ((text.Rect.Width - width) / 2, 0, width, text.Rect.Height));
        Lettering line = Lettering.Card.OnOneLine;
        Lettering shrinking = line.With(style => style with { MinSize = DropRowSmallestLetters });
        foreach ((int index, GlossaryIconRow row) in rows.Index())
        {
            SceneObject box = list.Box("Row", (0, index * pitch, width, pitch));
            box.Label("Label", (0, 0, labelWidth, pitch), shrinking, row.label).Overflow = TextOverflow.Ellipsis;
            box.Label("Amount", (labelWidth + DropRowColumnGap, 0, amountWidth, pitch), line.Right, row.amount);
            box.Picture("Icon", (width - iconSize, (pitch - iconSize) / 2, iconSize, iconSize)).Show(row.icon);
        }
    }
}
