/*
 * Turns the player's input on a slot into calls to the panel, the bag and the shop. A tap opens or
 * closes the slot through the panel, so that the others close, and a hold shows the description
 * until let go. UseAsync guards a use from start to end: it refuses or disables the button, asks
 * the bag, restores the slot if the item is still there and finally releases any waiting burst.
 */
namespace Game;

// What the player does with a slot: tap, hold, use, sell.
public sealed partial class DungeonInventorySlot
{
    /// <summary>While the player looks around during a choice, the bag can be read but not used.</summary>
    public static bool IsItemUseBlockedByInspect =>
        App.Current.Scenes.FindAll<PanelInspectModeController>().Any(choice => choice.IsInspecting);

    public static void FireFateOrbTutorial() => DataMgr.FireAsync(TriggerPoint.OnFateOrbBlockedTip).Forget();

    private void OnTapped()
    {
        if (panel == null || IsSliding)
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        panel.OnSlotClicked(this);
    }

    private void OnHeld()
    {
        if (panel == null || LinkedItem is null)
            return;
        AudioManager.PlaySfx("UI_Popup");
        heldFrame.Active = true;
        panel.OnSlotPressDown(LinkedItem, slideRoot.Rect!);
    }

    private void OnLetGo()
    {
        // The frame is cleared first and in any case, even if the strip is already gone.
        heldFrame.Active = false;
        if (DungeonInventoryPanel.Instance is { } strip)
            strip.OnSlotPressUp();
    }

    private async Task UseAsync()
    {
        // The item is kept in a local, because the slot may hold another or none by the time the
        // use has ended.
        if (LinkedItem is not { } item || IsSliding)
            return;
        if (IsItemUseBlockedByInspect || HoldsShopOrb)
        {
            RefuseUse();
            return;
        }

        // Disabled before the first await, so a second press cannot use the item twice.
        useButton.Interactable = false;
        DungeonInventoryPanel.LastUseFlyStartPos = GetSlideRootWorldPosition();
        await Guard.RunAsync(async () =>
        {
            if (!await DungeonInventoryManager.Instance.UseItem(item))
                AudioManager.PlaySfx("UI_Cancel");
        });
        DungeonInventoryPanel.LastUseFlyStartPos = null;
        // True when the item was refused or some of it is left. A slot that was emptied or
        // refilled meanwhile is not touched.
        if (!IsDestroyed && LinkedItem == item)
        {
            useButton.Interactable = true;
            SlideBack();
        }
        // Comes after the use, when the items it gave are gathered. The strip is looked up anew,
        // as it may have gone during the use.
        if (DungeonInventoryPanel.Instance is { } strip)
            await strip.FlushItemBurstAsync();
    }

    private void RefuseUse()
    {
        AudioManager.PlaySfx("UI_Cancel");
        SlideBack();
        // Looking around is tested first: an orb pressed during it brings the general notice and
        // not the orb's own tip.
        if (IsItemUseBlockedByInspect)
        {
            DungeonInventoryManager.TellItemCannotBeUsed();
            return;
        }
        UiPresentTool.showFateOrbBlockedTip();
        FireFateOrbTutorial();
    }

    private void Sell()
    {
        SlideBackImmediate();
        sellTicket.SellAsync((price, onPaid) => DungeonShopManager.Instance.SellInventoryItem(LinkedItem, price, onPaid)).Forget();
    }
}
