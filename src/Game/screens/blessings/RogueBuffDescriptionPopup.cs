/*
 * Shows a held blessing's icon, crystal price, text and tags on a card beside its slot. AddTo
 * builds the card once, and each Show fills it for another blessing. The base class gets the text
 * and tags through overrides that read currentBuff.
 */
namespace Game;

/// <summary>The card that explains a held blessing, to the right of its slot.</summary>
public sealed class RogueBuffDescriptionPopup : SlotDescriptionPopup
{
    public Image buffIcon = null!;
    public Label priceText = null!;

    private RogueBuffBase currentBuff = null!;

    /// <summary>
    /// Leaves 16 units below the icon and the price, which both end at 120.
    /// </summary>
    protected override float TextTop => 136;

    protected override bool OpensRight => true;

    protected override string Description => currentBuff.rogueLogic.GetDescription();

    protected override IReadOnlyList<TagBasic> Tags => currentBuff.tags;

    /// <summary>It starts hidden.</summary>
    public static RogueBuffDescriptionPopup AddTo(SceneObject parent) => AddTo<RogueBuffDescriptionPopup>(parent, (card, popup) =>
    {
        popup.buffIcon = card.Picture("Icon", (30, 24, 96, 96));
        popup.titleText = card.Label("Title", (144, 20, 306, 56), Lettering.Heading.At(46).Gilded.Shadowed(3).OnOneLine.Shrinking);
        card.Picture("Crystal", (144, 78, 42, 42), PriceLine.CrystalPicture);
        popup.priceText = card.Label("Price", (194, 76, 256, 44), Lettering.Number.At(36).Outlined(0).In(Palette.Crystal).Left);
    });

    public void Show(RogueBuffBase buff, RectNode sourceRect)
    {
        // Set before ShowBeside, because Description and Tags read it and it is null until the
        // first Show.
        currentBuff = buff;
        buffIcon.Show(buff.imageUI);
        priceText.Text = $"{buff.crysTalValue}";
        ShowBeside(sourceRect, buff);
    }
}
