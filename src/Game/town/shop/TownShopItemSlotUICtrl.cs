namespace Game;

/// <summary>A good on the shop's shelf.</summary>
public sealed class TownShopItemSlotUICtrl : TownShopRow
{
    public Label descriptionText = null!;
    public CostRow costs = null!;
    public Button buyButton = null!;

    private BuyItemStatus status = null!;

    public override string Id => status.StaticData.Id;

    public bool IsRepeatable => status.StaticData.Repeatable;

    public int ProductOid => status.StaticData.ProductOid;

    public Sprite? ProductSprite => itemSlot.currentItem?.imageUI;

    public static TownShopItemSlotUICtrl AddTo(SceneObject list) => AddTo<TownShopItemSlotUICtrl>(list, "Good");

    public void Bind(BuyItemStatus good, Action<string> onBuy)
    {
        status = good;
        titleText.Text = good.StaticData.Name is { Length: > 0 } name ? name : Id;
        descriptionText.Text = good.StaticData.Description;
        ShowItem(ProductOid, 1);
        // A curio is bought for its story, so holding its picture must not tell it.
        if (itemSlot.currentItem is { secondaryType: SecondTypeEnum.USE } curio)
            curio.description = good.StaticData.Description;
        costs.BuildCosts(good.StaticData.Costs);
        buyButton.Clicked = () => onBuy(Id);
        UpdateInteractivity();
    }

    /// <summary>Too high a price does not disable the button: a tap shows what is lacking.</summary>
    public void UpdateInteractivity()
    {
        costs.UpdateAffordability();
        buyButton.Interactable = status.IsOnSale;
    }

    private protected override void LayOut(SceneObject row, HouseWords.Shop words)
    {
        descriptionText = row.Label("Description", (220, 84, 560, 112), Lettering.Card.FromTop.Shrinking);
        costs = CostRow.AddTo(row, (816, 22, 240, CostEntryView.Height), Alignment.MiddleCenter);
        buyButton = row.BrassButton("Buy", (816, 100, 240, 96), words.buy).Sounding("");
    }
}
