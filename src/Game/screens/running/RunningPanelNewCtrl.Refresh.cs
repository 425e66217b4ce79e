/*
 * Swaps marks of the hand for new ones, either by the refresh button, which pays, or by an effect,
 * which does not. Both ways lead to RefreshHandInternalAsync, which keeps IsRefreshingHand set and
 * dragging switched off while SwapMarksAsync works. The button's state is not kept up by itself:
 * SetRefreshButtonInteractable works it out from the deck, the selection and that flag, and has to
 * be called again when one of them changes.
 */
namespace Game;

// Swapping marks of the hand for new ones.
public sealed partial class RunningPanelNewCtrl
{
    private static readonly Vector2 refreshHintOffset = new(200, 110);

    public bool IsRefreshingHand { get; private set; }

    /// <summary>
    /// With the merchant's container active the crystals decide: a balance of 3 is enough for a
    /// scale of 3, but not for 4. Otherwise one action point is enough, and without a player status
    /// the answer is false.
    /// </summary>
    public static bool WillNextRefreshConsumeStoredEnergy() => BattleController.IsMerchantMarkContainerActive()
        ? GamePlayInfo.Current.CrystalCount >= BattleController.GetMerchantCrystalScale()
        : PlayerStatusController.InstanceOrNull is { actionPoint: > 0 };

    /// <summary>Costs neither energy nor one of the turn's refreshes. False when nothing was swapped.</summary>
    public Task<bool> RefreshHandByEffectAsync(IReadOnlyCollection<int> markUidsToRefresh)
    {
        if (IsRefreshingHand)
            Log.Warning("[RunningPanelNewCtrl] 刷新进行中，忽略额外效果刷新");
        else if (MarkDeckService.InstanceOrNull is not { } deck)
            Log.Warning("[RunningPanelNewCtrl] MarkDeckService 未初始化，无法执行效果刷新");
        else if (markUidsToRefresh.Count > 0)
            return RefreshHandInternalAsync(markUidsToRefresh, deck, consumeEnergy: false);
        // Reached after either warning, and silently when the collection of uids is empty.
        return Task.FromResult(false);
    }

    public void CheckRefreshButtonUnlock() => SetRefreshButtonVisible(AlchemyWorkshopManager.IsCompleted(MarkDeckService.RefreshRecipe));

    public void SetRefreshButtonVisible(bool visible)
    {
        // Goes first, because the button can only become usable once it is active in the
        // hierarchy.
        refreshButton.Object.Active = visible;
        SetRefreshButtonInteractable(visible);
    }

    /// <summary>True only allows it: it also takes a selected mark and a refresh that is left.</summary>
    public void SetRefreshButtonInteractable(bool interactable)
    {
        // A deck that is not initialized counts as none: the count keeps its former text and the
        // button is locked.
        MarkDeckService? deck = MarkDeckService.InstanceOrNull is { IsInitialized: true } ready ? ready : null;
        if (deck != null)
            refreshButton.refreshCountText.Text = $"{deck.RefreshCount}/{deck.MaxRefreshCount}";
        refreshHandBtn.Interactable = interactable && refreshButton.Object.ActiveInHierarchy && !IsRefreshingHand
            && deck != null && deck.RefreshCount > 0 && deck.GetSelectedMarkUids().Count > 0;
        // Comes last, since the hint reads the Interactable that was just set.
        UpdateRefreshHealthCostHint();
    }

    private bool ShouldShowRefreshHealthCostHint() => refreshHandBtn.Interactable && !WillNextRefreshConsumeStoredEnergy();

    private void UpdateRefreshHealthCostHint() => refreshButton.SetRefreshHealthCostHintVisible(ShouldShowRefreshHealthCostHint());

    private void OnActionPointsChanged(int current, int max, int change) => UpdateRefreshHealthCostHint();

    private void OnCrystalsChanged(DropType type, float balance, float change) => UpdateRefreshHealthCostHint();

    private void OnRefreshHandBtnClick()
    {
        if (IsRefreshingHand)
        {
            Log.Warning("[RunningPanelNewCtrl] 刷新进行中，忽略重复点击");
            return;
        }
        Log.Info("[RunningPanelNewCtrl] RefreshHand button clicked");
        AudioManager.PlaySfx("SFX_Reroll");
        MarkDeckService deck = MarkDeckService.Instance;
        // The selection is copied into a new collection, so a later change to it does not alter
        // the swap in progress.
        RefreshHandInternalAsync([.. deck.GetSelectedMarkUids()], deck, consumeEnergy: true).Forget();
    }

    /// <summary>
    /// Names the one condition that is missing. A used-up count takes precedence, even when no mark
    /// is selected either.
    /// </summary>
    private void ExplainRefresh()
    {
        if (!IsEndTurnButtonVisible() || IsRefreshingHand || MarkDeckService.InstanceOrNull is not { } deck)
            return;
        string missing = deck.RefreshCount > 0 ? "请先选择要刷新的刻印" : "本回合的刷新次数已用完";
        UiPresentTool.showFloatingPopup(refreshButton.Object, missing, refreshHintOffset, topMost: true);
    }

    private async Task<bool> RefreshHandInternalAsync(IReadOnlyCollection<int> uids, MarkDeckService deck, bool consumeEnergy)
    {
        // Set before the first await, so a second request that comes during the swap already finds
        // it.
        IsRefreshingHand = true;
        SetRefreshButtonInteractable(false);
        DraggableMarkCtrl.SetInteractionEnabled(false);
        try
        {
            return await SwapMarksAsync(uids, deck, consumeEnergy);
        }
        catch (Exception failure)
        {
            Log.Error($"[RunningPanelNewCtrl] 刷新手牌异常: {failure}");
            return false;
        }
        finally
        {
            DraggableMarkCtrl.SetInteractionEnabled(true);
            // The flag must fall before the button is worked out again, or the button would stay
            // locked. This block runs after success, failure and exception alike.
            IsRefreshingHand = false;
            SetRefreshButtonInteractable(true);
            ForceRefreshEnergyPreview();
        }
    }

    private async Task<bool> SwapMarksAsync(IReadOnlyCollection<int> uids, MarkDeckService deck, bool consumeEnergy)
    {
        // Asked before the deck refreshes, because paying may change the answer: with a single
        // action point it is true now and may be false afterwards.
        if (consumeEnergy && WillNextRefreshConsumeStoredEnergy())
            await PlayRefreshEnergySpendBurstAsync();
        HandRefresh refresh = await deck.RefreshHandSelective(uids, consumeEnergy);
        if (!refresh.Success)
        {
            Log.Warning("[RunningPanelNewCtrl] 刷新手牌失败");
            return false;
        }
        Log.Info($"[RunningPanelNewCtrl] 刷新手牌成功，新手牌数量: {refresh.NewMarks.Count}");

        // The deck has changed: whatever becomes of the flight, the hand must follow.
        await Guard.RunAsync(() => PlaySelectedMarksFlyToBottleAsync(uids, deck));
        await deck.RefreshMarksAtPositions(refresh.NewMarks, refresh.Positions, GetDrawBottleWorldPos());
        return true;
    }
}
