/*
 * Builds the card that describes one item, and refills it for each item shown. AddTo lays out the
 * parts once and leaves them without item data, so SetItemTabPanel has to run before the card is
 * worth seeing. StockUIPanelCtrl does both: it shows the card and fills it on a tap, and hides it
 * through the close action it hands in.
 */
namespace Game;

/// <summary>The card in the cellar that tells of the chosen item.</summary>
public sealed class ItemTabPanelCtrl : Component
{
    public ItemSlotShowUICtrl picture = null!;
    public Label itemName = null!;
    public Label kindText = null!;
    public Image divider = null!;
    public Label introductionText = null!;

    /// <summary>Hidden at first.</summary>
    public static ItemTabPanelCtrl AddTo(SceneObject parent, Zone zone, Action close)
    {
        SceneObject card = parent.Glass("Details", zone);
        card.Active = false;
        card.Add<RiseIn>(rise => rise.distance = 24);
        return card.Add<ItemTabPanelCtrl>(details =>
        {
            details.picture = ItemSlotShowUICtrl.AddTo(card.Box("Picture", (50, 50, ItemSlotShowUICtrl.Size, ItemSlotShowUICtrl.Size)));
            details.itemName = card.Label("Name", (290, 70, 640, 76), Lettering.Heading.At(60).OnOneLine.Shrinking);
            details.kindText = card.Label("Kind", (290, 160, 640, 50), Lettering.Label.In(Palette.Secondary));
            // Gets its colour in SetItemTabPanel, together with the name.
            details.divider = card.Trim("Divider", (50, 290, 980, 8), PlayerRoomUIImages.itemDividerLineCommon);
            details.introductionText = card.Label("Introduction", (50, 330, 980, 290), Lettering.Story.In(Palette.Body).FromTop.Shrinking);
            card.RoundButton("CloseDetails", (964, 32, 84, 84), "cancel", close).Sounding("");
        });
    }

    public void SetItemTabPanel(ItemSO item)
    {
        HouseWords words = HouseWords.All;
        picture.SetItemSlot(item);
        itemName.Text = item.ObjectName;
        itemName.Color = divider.Color = StockUIPanelCtrl.GetItemLine(item.itemRarity);
        // A rarity or kind without a word yields null, which OfType drops below, so no separator
        // is left dangling.
        string?[] kind =
            [words.itemRarities.GetValueOrDefault(item.itemRarity), words.StockUIPanel.kinds.GetValueOrDefault(item.secondaryType)];
        kindText.Text = string.Join(" · ", kind.OfType<string>());
        introductionText.Text = item.description;
    }
}
