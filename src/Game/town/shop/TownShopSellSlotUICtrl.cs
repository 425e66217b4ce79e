/*
 * Shows one material with its count and price, and passes taps on its two buttons to the panel
 * with the material's oid. AddTo lays the row out, then Bind fills it; after a partial sale the
 * panel calls RefreshCount instead of building the row again.
 */
namespace Game;

/// <summary>A material of the player's that the shop would buy.</summary>
public sealed class TownShopSellSlotUICtrl : TownShopRow
{
    public Label quantityText = null!;
    public Label priceText = null!;
    public Button sellOneButton = null!;
    public Button sellAllButton = null!;

    public int Oid { get; private set; }

    public override string Id => $"{Oid}";

    public static TownShopSellSlotUICtrl AddTo(SceneObject list) => AddTo<TownShopSellSlotUICtrl>(list, "Material");

    public void Bind(SellableItem item, Action<int> onSellOne, Action<int> onSellAll)
    {
        // Set before RefreshCount, which draws the item of this oid. The button handlers read it
        // when they are clicked.
        Oid = item.Data.Oid;
        titleText.Text = item.Data.Name;
        priceText.Text = $"{item.Data.SellPrice}";
        RefreshCount(item.OwnedCount);
        sellOneButton.Clicked = () => onSellOne(Oid);
        sellAllButton.Clicked = () => onSellAll(Oid);
    }

    /// <summary>
    /// Keeps the text and the slot's own count in step; the caller passes what is left, not what
    /// was sold.
    /// </summary>
    public void RefreshCount(int count)
    {
        quantityText.Text = $"x{count}";
        ShowItem(Oid, count);
    }

    private protected override void LayOut(SceneObject row, HouseWords.Shop words)
    {
        quantityText = row.Label("Quantity", (220, 80, 300, 48), Lettering.Label.In(Palette.Secondary));
        row.Picture("Gold", (220, 138, 56, 56), $"item/{Currencies.GoldOid}");
        priceText = row.Label("Price", (288, 138, 240, 56), Lettering.Number.At(40).Outlined(0).In(Palette.Gold).Left);
        sellOneButton = row.GlassButton("SellOne", (556, 58, 240, 104), words.sellOne).Sounding("");
        sellAllButton = row.WaxButton("SellAll", (816, 58, 240, 104), words.sellAll).Sounding("");
    }
}
