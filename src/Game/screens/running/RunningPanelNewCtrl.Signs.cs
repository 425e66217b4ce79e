/*
 * Runs the two signs at the end of a room: one opens the shop, the other leads on to the choice of
 * rooms. While the shop is opening neither sign takes a tap, and while the way onwards is in
 * progress its sign ignores further ones. A shop that is put aside is kept and shown again at the
 * next opening. DestroyShopPanel ends it and raises shopVisit, by which an opening still in
 * progress learns that its room was left.
 */
namespace Game;

// The two signs at the end of a room: to the black market, and onwards.
public sealed partial class RunningPanelNewCtrl
{
    public const string ShopButtonName = "ShopButton";
    public const string GoNextButtonName = "GoNextButton";

    public void ActiveShopBtn() => shopBtn.Show();

    public void DisableShopBtn() => shopBtn.Hide();

    public void ActiveGoNextBtn() => goNextBtn.Show();

    public void DisableGoNextBtn() => goNextBtn.Hide();

    public void StopAndHideTradeSignButtons()
    {
        shopBtn.HideAtOnce();
        goNextBtn.HideAtOnce();
    }

    public void ShopBtnClick()
    {
        if (RewardManager.InstanceOrNull is { IsRewardClaimInProgress: true } || _isOpeningShop)
            return;

        AudioManager.PlaySfx("UI_Click_Confirm");
        OpenShopPanel().Forget();
    }

    public async Task GoNextBtnClick()
    {
        if (_isProceedingGoNext || _isOpeningShop || DungeonShopManager.InstanceOrNull is { IsDealing: true })
            return;

        _isProceedingGoNext = true;
        try
        {
            AudioManager.PlaySfx("UI_Click_Confirm");
            DisableGoNextBtn();
            await RewardManager.Instance.ProceedToRoomChoicesAsync();
        }
        finally
        {
            // Also reset when the step fails, or the sign would ignore later taps; the exception
            // itself goes on to the caller.
            _isProceedingGoNext = false;
        }
    }

    /// <summary>Opens the stall with the room's stock, or brings it back. It stays away when the room is left meanwhile.</summary>
    public async Task OpenShopPanel()
    {
        // Remembered before the first await. If it is 4 here and DestroyShopPanel makes it 5
        // meanwhile, ShowShopPanelAsync finds the two unequal and destroys the panel it has just
        // received.
        int visit = shopVisit;
        _isOpeningShop = true;
        try
        {
            await DungeonShopManager.Instance.EnsureShopReadyForCurrentRoomAsync();
            await BattleViews.BehindFadeAsync(() => ShowShopPanelAsync(visit));
        }
        catch (Exception failure)
        {
            Log.Error("[ShopBtn] OpenShopPanel 异常", failure);
        }
        finally
        {
            _isOpeningShop = false;
        }
    }

    /// <summary>Puts the open shop aside; its sign brings it back.</summary>
    public void HideShopPanel()
    {
        if (shopPanel != null)
            shopPanel.SetActive(false);
    }

    public void DestroyShopPanel()
    {
        // Raised even when there is no panel, since one may be about to open.
        shopVisit++;
        if (shopPanel == null)
            return;

        SceneObject stall = shopPanel.Object;
        // Cleared at once, although the object may live on until the fade, so that a new opening
        // builds its own panel and does not revive this one.
        shopPanel = null;
        // A stall that was put aside is out of sight and needs no fade.
        if (!stall.ActiveInHierarchy)
        {
            stall.Destroy();
            return;
        }

        BattleViews.BehindFadeAsync(() =>
        {
            stall.Destroy();
            return Task.CompletedTask;
        }).Forget();
    }

    public void SetShopOrbNum()
    {
        if (DungeonInventoryPanel.Instance is { } bag)
            bag.RefreshItemSlotByOid(ItemSO.ShopOrbOid);
        if (RunningShopPanelCtrl.ActiveInstance is { } stall)
            stall.RefreshRefreshCostDisplay();
    }

    private void LayOutSigns(SceneObject page)
    {
        shopBtn = TradeSign.AddTo(page, ShopButtonName, "market/sign", "黑市", ShopBtnClick);
        goNextBtn = TradeSign.AddTo(page, GoNextButtonName, "market/arrow", "前进", () => GoNextBtnClick().Forget());
    }

    private async Task ShowShopPanelAsync(int visit)
    {
        // A kept panel is only switched on again, without being given the stock anew.
        if (shopPanel != null)
        {
            shopPanel.SetActive(true);
            return;
        }

        if (await GlobalUIManager.Instance.OpenDialogWithTargetCanvas(ForestMainUIPanels.runningShopPanel, shopPanelRoot) is not { } stall)
            return;

        if (visit != shopVisit)
        {
            stall.Destroy();
            return;
        }

        shopPanel = stall.Get<RunningShopPanelCtrl>()!;
        shopPanel.SetPanel(DungeonShopManager.Instance.ShopPresentList);
    }
}
