/*
 * Supplies the shared popup card with an item's text and tags, and gives it a gilded title over a
 * brass rule.
 */
namespace Game;

/// <summary>The card that explains a held item, to the left of its slot.</summary>
public sealed class DungeonItemDescriptionPopup : SlotDescriptionPopup
{
    private ItemSO currentItem = null!;

    /// <summary>
    /// The rule ends at 89 + 3 = 92, which leaves 12 units before the text.
    /// </summary>
    protected override float TextTop => 104;

    protected override bool OpensRight => false;

    protected override string Description => currentItem.description;

    protected override IReadOnlyList<TagBasic> Tags => currentItem.tags;

    /// <summary>It starts hidden.</summary>
    public static DungeonItemDescriptionPopup AddTo(SceneObject parent) => AddTo<DungeonItemDescriptionPopup>(parent, (card, popup) =>
    {
        const float inner = Width - 2 * Margin;
        popup.titleText = card.Label("Title", (Margin, 20, inner, 64), Lettering.Heading.At(48).Gilded.Shadowed(3).OnOneLine.Shrinking);
        card.Trim("Rule", (Margin, 89, inner, 3), "ui/fade/sideways").Color = Palette.Brass400.WithAlpha(0.85f);
    });

    public void Show(ItemSO item, RectNode source)
    {
        // Set first, since ShowBeside fills the card from Description and Tags, which read it.
        currentItem = item;
        ShowBeside(source, item);
    }
}
