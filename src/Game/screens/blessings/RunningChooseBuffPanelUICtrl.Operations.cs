/*
 * Carries out the player's answer to an offer of blessings: take one, swap one, give up for
 * crystals, or reroll. All but the reroll go through DecideAsync, which locks the panel, changes
 * the run while saves are held back, settles the claim or checkpoint, fires the triggers and
 * closes the selection. A reroll takes a shorter path of its own, as the choice goes on with a new
 * offer. Both paths share isOperationRunning, and IsRunOver is asked again after awaited steps
 * because the run may end during them.
 */
namespace Game;

// What the player's decision does to the run. Only one act is under way at a time.
public sealed partial class RunningChooseBuffPanelUICtrl
{
    private const int BlessingsWorthOrdering = 2;

    public async Task DoChooseOperation(BuffChooseSlotUICtrl card)
    {
        if (!AreCardsLive)
            return;
        // Nothing in the run changes yet when there is no room for the card; OnSwapPicked finishes
        // the choice once an owned blessing is picked.
        if (!RogueManager.Instance.CanAddRogueBuff(card.buffChoose))
        {
            EnterSwapMode(card);
            return;
        }
        await DecideAsync(RunCheckpointReason.BuffSelected, () =>
        {
            // Tracked inside the act, so a tap that DecideAsync turns away is not counted.
            Offer.TrackBuffPicked(card.buffChoose, "selected");
            return CloseAndGrantAsync(card, isSwap: false);
        });
    }

    /// <summary>Sells an owned blessing, and puts the picked one in its place.</summary>
    public Task OnSwapPicked(RogueBuffBase existingBuff) =>
        PickedSlot.IfAlive() is { } card
            ? DecideAsync(RunCheckpointReason.BuffSwapped, () => SwapAsync(existingBuff, card))
            : Task.CompletedTask;

    public Task AbandonSelectBuff() => DecideAsync(RunCheckpointReason.BuffAbandoned, () =>
    {
        AudioManager.PlaySfx("UI_Cancel");
        Offer.TrackBuffAbandoned("player_abandoned", AbandonCrystals);
        return GiveUpAsync(CrystalGainPresenter.GainNormalFromWorldAsync(AbandonCrystals, abandonButton.Object.Position));
    });

    public async Task ReRollBuff()
    {
        if (!AreCardsLive || IsRunOver)
            return;
        if (!CanReroll)
        {
            RefuseReroll();
            return;
        }

        // Set before the first await, so a second tap during the payment finds the operation under
        // way.
        isOperationRunning = true;
        using IDisposable lease = flow.BeginBuffSelectionOperation();
        try
        {
            // A failed payment leaves the present offer open, and the finally block lets the
            // player act again.
            if (!await PayForRerollAsync() || IsRunOver)
                return;
            BlessingOffer next = Offer.Reroll();
            AudioManager.PlaySfx("SFX_Reroll");
            ClosePanel();
            flow.RerollBuffSelectItem(next);
        }
        finally
        {
            isOperationRunning = false;
        }
    }

    private static async Task CompleteRewardClaimOrSaveCheckpointAsync(RunCheckpointReason reason)
    {
        bool isTaken = reason != RunCheckpointReason.BuffAbandoned;
        // Without a pending claim, or when the claim reports false, a checkpoint is saved in its
        // stead. Giving up also completes the claim, but as not taken.
        if (BlessingOffer.Claim is not { } rewards || !await rewards.CompletePendingRewardClaimAsync(isTaken))
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpointIfSafe(reason);
    }

    private static async Task TellOfNewBlessingAsync(RunCheckpointReason reason)
    {
        NarrativeRunContext.NoteBlessings();
        if (!await DataMgr.FireAsync(TriggerPoint.OnBuffSelected))
            return;
        // A swap gives no ordering hint, nor does the first blessing, which has nothing to be
        // ordered against.
        if (reason == RunCheckpointReason.BuffSelected && GamePlayInfo.Current.SelectedDivineBuffDict.Count >= BlessingsWorthOrdering)
            await DataMgr.FireAsync(TriggerPoint.OnBuffOrderHint);
    }

    private Task ResolveEmptyOfferAsync() => DecideAsync(RunCheckpointReason.BuffAbandoned, () =>
    {
        Log.Warning("[ChooseBuff] Offer roll came back empty; auto-abandoning for crystals.");
        UiPresentTool.showSystemToast("祝福池已空，已折算为水晶").Forget();
        Offer.TrackBuffAbandoned("empty_offer", AbandonCrystals);
        return GiveUpAsync(CrystalGainPresenter.GainNormalFromUiAsync(AbandonCrystals, Object));
    });

    /// <summary>Ends the choice, whatever fails on the way. Only the end of the run is left to end it itself.</summary>
    private async Task DecideAsync(RunCheckpointReason reason, Func<Task> changeRun)
    {
        // Checked and set with no await between, so of two quick taps only the first changes the
        // run.
        if (isOperationRunning || IsRunOver)
            return;
        isOperationRunning = true;
        WithdrawSwapButtons();
        content.GetOrAdd<CanvasGroup>().BlocksPointer = false;
        using IDisposable lease = flow.BeginBuffSelectionOperation();

        // Saved before the end of the claim, a restart would find half of a swap, or the gain together with its reward.
        Task completion = Task.CompletedTask;
        using (GameSaveData.KeepWhole())
        {
            await Guard.RunAsync(changeRun);
            // CloseAndGrantAsync has often closed the panel already, so ClosePanel must bear a
            // second call. This one counts when the change failed early or the player gave up.
            ClosePanel();
            if (!IsRunOver)
                completion = Guard.RunAsync(() => CompleteRewardClaimOrSaveCheckpointAsync(reason));
        }
        await completion;
        // A run that is restored, or that has begun with a choice of its spirit, holds its safe writes back until the first map.
        if (!IsRunOver && flow.IsInitialRunBuffSelection && !GameSaveData.IsSafeToWrite())
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(reason);
        if (!IsRunOver && reason != RunCheckpointReason.BuffAbandoned)
            await Guard.RunAsync(() => TellOfNewBlessingAsync(reason));
        if (!IsRunOver)
            flow.CloseBuffSelectItem();
    }

    private async Task CloseAndGrantAsync(BuffChooseSlotUICtrl card, bool isSwap)
    {
        RogueBuffBase buff = card.buffChoose;
        // Read before the panel closes, as the flight starts where the card was.
        Vector3 from = card.FlyStartPos;
        ClosePanel();
        RogueBuffDisplayPanel? bar = RogueBuffDisplayPanel.Instance;
        // With the origin set, AddBuffSlot only queues new blessings, and the flush below sends
        // them out together. Other kinds fly singly from the card.
        if (bar != null && buff.rogueLogicType == BuffLogicType.PrayerBuff)
            bar.PrayerBurstOrigin = from;
        try
        {
            RogueBuffAddResult result = await RogueManager.Instance.AddRogueBuff(buff, allowDuplicate: false, from, isSwap);
            // Every other result counts as granted; these two leave the player without the
            // blessing, so its crystal value is paid.
            if (result is not (RogueBuffAddResult.Invalid or RogueBuffAddResult.DuplicateOwned))
                return;
            Log.Warning($"[ChooseBuff] Blessing {buff.oId} was not added ({result}); its value is paid instead.");
            await CrystalGainPresenter.GainNormalFromWorldAsync(buff.crysTalValue, from);
        }
        finally
        {
            // Also runs after a failure: an origin left set would keep later blessings hidden and
            // waiting.
            if (bar != null)
                await bar.FlushPrayerBurstAsync();
        }
    }

    private async Task SwapAsync(RogueBuffBase existing, BuffChooseSlotUICtrl card)
    {
        RogueBuffDisplayPanel? bar = RogueBuffDisplayPanel.Instance;
        int price = DungeonShopManager.GetSellPriceForBuff(existing);
        // Has to be read before the slot is vacated, for after that no slot carries this id.
        // Without a bar or slot the crystals rise from the panel.
        Vector3 from = (bar != null ? bar.GetBuffSlotPosition(existing.InstanceId) : null) ?? Object.Position;
        Offer.TrackBuffPicked(card.buffChoose, "swap_selected");
        Offer.TrackBuffSold(existing, price);
        // Empties the slot where it stands, so AddBuffSlot finds it as the first free one and the
        // new blessing inherits the place.
        if (bar != null)
            await bar.PlaySwapVacateAsync(existing.InstanceId);
        await RogueManager.Instance.removeRogueBuff(existing);
        // Guarded by itself, because the old blessing is already gone and a failed payment must
        // not cost the player the new one too.
        await Guard.RunAsync(() => CrystalGainPresenter.GainNormalFromWorldAsync(price, from));
        if (IsRunOver)
            return;
        await CloseAndGrantAsync(card, isSwap: true);
        // Only the order in the run is updated; writing is left to the claim or checkpoint that
        // DecideAsync settles next.
        if (bar != null)
            bar.SyncBuffOrderFromSlots(saveToDisk: false);
    }

    /// <summary>
    /// The payment is already running when it is passed in, so the cards fade while the crystals
    /// fly.
    /// </summary>
    private async Task GiveUpAsync(Task payment)
    {
        abandonButton.Interactable = false;
        _ = FadeTo(content, isShown: false, ButtonFadeSeconds).Unscaled();
        await payment;
        if (!IsRunOver)
            flow.AbandonSelectBuff();
    }

    private async Task<bool> PayForRerollAsync()
    {
        if (rerollForFree)
            return true;
        // Null when the bag holds no orb. The use saves no checkpoint, so the payment is not
        // written apart from the new offer.
        ItemSO? orb = GamePlayInfo.Current.DungeonInventoryConsumables.Find(item => item.oId == ItemSO.ShopOrbOid);
        bool isPaid = await DungeonInventoryManager.Instance.UseItem(orb, Offer.RerollCost, saveCheckpoint: false);
        BattleViews.OnScreen(screen => screen.SetShopOrbNum());
        return isPaid;
    }

    private void RefuseReroll()
    {
        AudioManager.PlaySfx("UI_Error");
        RefreshRerollCostDisplay();
        // The lack of other blessings is told first, since more orbs would not help. Otherwise the
        // orbs in the bag tremble, or the words appear at the button when no orb is shown there.
        if (!Offer.HasOthers)
            ShowAtReroll("没有别的祝福可选了");
        else if (DungeonInventoryPanel.Instance is { } bag && bag.FindSlotByOid(ItemSO.ShopOrbOid) != null)
            bag.TrembleItemByOid(ItemSO.ShopOrbOid, DungeonShopManager.TooFewOrbs);
        else
            ShowAtReroll(DungeonShopManager.TooFewOrbs);

        void ShowAtReroll(string words) =>
            UiPresentTool.showFloatingPopup(rerollButton.Object, words, new Vector2(0, 70), 0.9f, topMost: true);
    }
}
