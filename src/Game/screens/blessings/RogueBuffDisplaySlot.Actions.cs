/*
 * Turns the player's touches on a slot into calls to the bar, its description popup and the shop.
 * LayOutButtons wires the hold, the sell ticket and the swap button once for the life of the slot,
 * so the hold and sell callbacks look up LinkedBuff when they run. A drag goes through OnDrag and
 * OnEndDrag to the panel, which does the moving. The flag isDragging is shared with the effect
 * animation, which leaves the icon unscaled while it is set.
 */
namespace Game;

// What the player does with a slot: hold, drag, sell, swap.
public sealed partial class RogueBuffDisplaySlot
{
    private const float DragDeadZoneScreenFraction = 0.02f;

    private bool IsForSale => panel != null && content.Active && SellTicket.IsShopBuying;

    public void RefreshSellButtonState(bool animated) =>
        sellTicket.Offer(IsForSale ? DungeonShopManager.GetSellPriceForBuff(LinkedBuff) : 0, animated);

    public void ShowSwapButton(Action<RogueBuffBase> onPicked, int price)
    {
        if (LinkedBuff is not { } buff)
            return;
        // Captured now, so a click hands over the blessing that was priced here.
        swapButton.Clicked = () => onPicked(buff);
        swapPriceText.Text = $"+{price}";
        swapPriceText.Object.Parent!.Active = price > 0;
        swapButton.Object.Active = true;
        StartRoutine(SlotMotion.PopIn(swapButton.Object, OvershootScale, AppearDuration, SettleDuration));
    }

    public void HideSwapButton() => swapButton.Object.Active = false;

    /// <summary>Not one that began on a button of the slot.</summary>
    public bool TakesDrag(PointerEvent pointer) => LinkedBuff is not null && pointer.Pressed == Object;

    public void OnDrag(PointerEvent pointer)
    {
        if (panel == null || LinkedBuff is null)
            return;
        if (!isDragging)
        {
            // On a screen 1080 high a drag starts after 21.6 units. The distance counts only until
            // then: later moves all reach the bar, even back at the starting point.
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragDeadZoneScreenFraction * App.Current.Screen.Height)
                return;
            press.EndLongPress();
            // A running bump would go on scaling the icon under the finger; later ones check
            // isDragging.
            bump?.Stop();
            isDragging = true;
            panel.OnSlotDragStarted(this);
        }
        panel.OnSlotDragged(this, pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        isDragging = false;
        // Can follow a move that stayed in the dead zone, so the panel may hear of an end without
        // a start.
        if (panel != null)
            panel.OnSlotDragEnded(this);
    }

    private void LayOutButtons(SceneObject root)
    {
        press = root.Add<LongPressButton>(hold =>
        {
            hold.enablePressTremble = true;
            hold.pressTrembleTarget = content;
            hold.onClick = OnTapped;
            hold.onLongPressStart = OnHeld;
            hold.onLongPressEnd = OnLetGo;
        });
        sellTicket = SellTicket.AddTo(root, 90, pointsRight: false, OnSellButtonClick);

        swapButton = root.WaxButton(SwapButtonName, (126, 8, 200, 100), "").Sounding("UI_Click_Confirm");
        swapButton.Object.Label("Word", (0, 6, 200, 46), Lettering.Name.At(38).Shadowed().Centered, "替换");
        swapPriceText = new PriceLine(swapButton.Object, (0, 50, 200, 42))
            .Amount(PriceLine.CrystalPicture, 38, Lettering.Number.At(34).Outlined(0).Shadowed().In("#E2FFFA"));
    }

    private void OnTapped()
    {
        AudioManager.PlaySfx("UI_Click_Small");
        if (LinkedBuff is not null)
            UiPresentTool.showFloatingPopup(Object, "按住看说明", new Vector2(190, 0), topMost: true);
    }

    private void OnHeld()
    {
        if (panel == null || LinkedBuff is not { } buff)
            return;
        AudioManager.PlaySfx("UI_Popup");
        panel.descriptionPopup.Show(buff, Object.Rect!);
    }

    private void OnLetGo()
    {
        if (panel != null)
            panel.descriptionPopup.Hide();
    }

    private void OnSellButtonClick()
    {
        // Held in a local, so the sale concerns this blessing even if the slot changes hands
        // before the callback runs.
        RogueBuffBase? buff = LinkedBuff;
        sellTicket.SellAsync((price, onPaid) => DungeonShopManager.Instance.SellBuff(buff, price, onPaid)).Forget();
    }
}
