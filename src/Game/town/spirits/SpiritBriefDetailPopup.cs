/*
 * Builds and places a small card that describes a spirit beside the element being held. AddTo
 * creates it hidden and gives the inherited description fields their labels and pictures; Show
 * fills them through Describe and places the card, and Hide puts it away. One popup serves spirit
 * after spirit, so Show must run again for each.
 */
namespace Game;

/// <summary>Describes a spirit for as long as its card is held.</summary>
public sealed class SpiritBriefDetailPopup : SpiritDescriptionView
{
    private const float Width = 1000;
    /// <summary>
    /// The 64 are the column's padding of 32 on both sides.
    /// </summary>
    private const float RowWidth = Width - 64;

    private static readonly PopupPlacementOptions placement =
        new() { gapDistance = 24, screenMargin = 24, expandMode = PopupExpandMode.AbovePreferredThenSide };

    public static SpiritBriefDetailPopup AddTo(SceneObject page)
    {
        // The height of 0 is only a start: the fitter takes it from the stacked rows.
        SceneObject root = page.Trim("Brief", (0, 0, Width, 0), "ui/card/#E7B252").Object;
        root.Active = false;
        root.Add<SizeFitter>(fitter => fitter.Vertical = FitMode.PreferredSize);
        root.Add<VerticalLayout>(column => column.Padding = 32);
        return root.Add<SpiritBriefDetailPopup>(popup => popup.LayOut(root));
    }

    /// <summary>
    /// The order matters. The text decides the card's height, the layout must be rebuilt before
    /// that height can be used for placing, and the glossary is set against the card's final
    /// position.
    /// </summary>
    public void Show(SpiritCollecData data, RectNode sourceRect)
    {
        AudioManager.PlaySfx("UI_Popup");
        Object.Active = true;
        Describe(data);
        PopupPositionUtility.ForceRebuildLayout(Object.Rect);
        PopupPositionUtility.TryPlace(Object.Rect, sourceRect, placement, out _);
        ShowGlossary(data, Object.Rect!, GlossaryPlacement.Above);
    }

    public void Hide() => Object.Active = false;

    private void LayOut(SceneObject root)
    {
        SceneObject head = root.Box("Head", (0, 0, RowWidth, 204));
        iconImage = head.Picture("Icon", (0, 0, 170, 170));
        nameText = head.Label("Name", (196, 0, 400, 56), Lettering.Name.At(40).In(Color.White).Shrinking.OnOneLine);
        rarityText = head.Label("Rarity", (620, 0, 110, 56), Lettering.Label.Centered);
        levelText = head.Label("Level", (746, 0, 190, 56), Lettering.Name.At(32).In(Color.White).Right);
        descriptionText = head.Label("Description", (196, 68, 740, 100), Lettering.Card.In(Palette.Secondary).FromTop);
        // The head has a fixed height, so a long description is cut with an ellipsis instead of
        // running over the rule below.
        descriptionText.Overflow = TextOverflow.Ellipsis;
        head.Rule(0, 188, RowWidth);

        // One row for each icon, in the order of BlockIcons, so that a block's index matches its
        // icon.
        foreach (string address in BlockIcons)
            effectBlocks.Add(AddRow(root, address));
        unlockConditionText = AddRow(root, CatalogCardUICtrl.Padlock).Text;
        unlockConditionText.Color = Palette.Warning;
        // The whole row is taken, so hiding it removes the padlock along with the text.
        lockBackground = unlockConditionText.Object.Parent!;
    }

    private static (Image Icon, Label Text) AddRow(SceneObject root, string icon)
    {
        SceneObject row = root.Box("Row", (0, 0, RowWidth, 112));
        Lettering close = Lettering.Card.With(style => style with { LineHeight = 42 });
        return (row.Picture("Icon", (4, 24, 64, 64), icon), row.Label("Text", Zone.Inset(88, 0, 0, 0), close));
    }
}
