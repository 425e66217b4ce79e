namespace KelmoroScript.DeckSystem;

// Dealing a hand and putting it away.
public sealed partial class MarkDeckService
{
    private const float ShortHandHintHeight = 100;
    private const float ShortHandHintSeconds = 2.5f;

    /// <summary>Draws the new hand; null outside a room.</summary>
    public List<MarkEntity>? StartRound()
    {
        if (!IsInitialized)
        {
            Note("牌组系统未初始化，跳过回合开始");
            return null;
        }
        DeckManager.StartRound();
        return [.. Hand];
    }

    /// <summary>Makes the hand's objects, rolls them in and hands the turn to the player.</summary>
    public async Task SpawnAndShowMarks(IReadOnlyList<MarkEntity>? hand)
    {
        if (hand is null)
        {
            Warn("手牌数据为空，跳过刻印生成。");
            return;
        }
        ClearSelection();
        // Objects of a round that never ended would take the places of the new ones.
        ClearManagedMarksForRespawn();
        defaultPositions = [];

        List<SceneObject> spawned = await GameGenerateManager.Instance.SpawnMistNumberFromHand(hand);
        if (hand.Count == 0)
            Note("本回合没有可展示的刻印，直接进入玩家回合待命状态。");
        else if (spawned.Count == 0)
        {
            Log.Error("[MarkDeckService] 手牌不为空，但未生成任何刻印UI。");
            return;
        }
        foreach ((MarkEntity mark, SceneObject markObject) in hand.Zip(spawned))
            AddMarkObject(mark.uid, markObject);

        bool isHidden = IsHandHiddenByTutorial;
        if (spawned.Count > 0)
            await DealAsync(spawned, isHidden);
        if (IsDestroyed)
            return;
        if (hand.Count < DeckManager.HandSize && DeckManager.OverloadZoneCount > 0)
            TellOfOverloadedMarks();
        await InvokeGenerateMarkActionsForObjects(spawned);
        PreparePlayerTurnUi();
        if (spawned.Count > 0 && !isHidden)
            OfferHints();
    }

    /// <summary>Whatever goes wrong with the show, the marks are put away and the round ends.</summary>
    public async Task EndRoundAsync()
    {
        await RefreshEndsAsync();
        if (!IsInitialized)
            return;
        await Guard.RunAsync(RemoveBoomMarksAsync);

        List<int> uids = [.. Hand.Concat(EquippedSlots).Select(mark => mark.uid)];
        ClearSelection();
        SyncAllMarkPositions();
        await Guard.RunAsync(PayGoldMarksAsync);
        await Guard.RunAsync(PlayTempModRestoreAsync);
        if (!IsHandHiddenByTutorial)
            await Guard.RunAsync(() => PlayMarkFoldToBottleAsync(uids));

        RemoveMarksByUids(uids);
        DeckManager.EndRound();
        if (WeaponManager.InstanceOrNull is { } weapons)
            weapons.RefreshAllSlots();
        Note($"回合结束，清除刻印UI数量: {uids.Count}");
    }

    /// <summary>The mark has gone off: it leaves the run when the round ends.</summary>
    public void RegisterBoomForEndOfRound(int markUid)
    {
        if (IsInitialized && FindMarkByUid(markUid) is not null)
            pendingBoomMarkUids.Add(markUid);
    }

    public void PlayMarkBottleDrawAnimation() => BattleViews.OnScreen(screen => screen.PlayMarkBottleDrawAnimation());

    public void PreparePlayerTurnUi()
    {
        if (BattleViews.Screen is not { } screen)
            return;
        screen.SetEndTurnButtonVisible(true, animateOnShow: true);
        screen.CheckRefreshButtonUnlock();
        screen.ForceRefreshEnergyPreview();
    }

    public Task InvokeGenerateMarkActionsForObjects(IEnumerable<SceneObject?>? spawned) =>
        InvokeGenerateMarkActionsWithEndTurnLocked([.. MarksOf(spawned ?? [])]);

    /// <summary>Blessings act on the new marks; the turn cannot be ended meanwhile.</summary>
    public async Task InvokeGenerateMarkActionsWithEndTurnLocked(List<MistNumber>? spawnedMarks)
    {
        RunningPanelNewCtrl? screen = BattleViews.Screen;
        bool wasVisible = screen != null && screen.IsEndTurnButtonVisible();
        if (screen != null)
            screen.SetEndTurnButtonVisible(false, animateOnShow: false);
        try
        {
            await GameGenerateManager.Instance.OnGenerateMarkActions.InvokeTriggers(spawnedMarks ?? []);
        }
        finally
        {
            // The player may refresh while the dealt hand is still acted on, and the button may have come back meanwhile.
            if (screen != null && wasVisible && !screen.IsTurnClosed)
                screen.SetEndTurnButtonVisible(true, animateOnShow: false);
        }
    }

    /// <summary>They are why the hand is short.</summary>
    private void TellOfOverloadedMarks() => UiPresentTool.showFloatingPopup(
        GuideTarget.ObjectOf(Desk.HandGuideTarget), $"{DeckManager.OverloadZoneCount}枚刻印已过载，这间房里不再回来",
        new Vector2(0, ShortHandHintHeight), ShortHandHintSeconds);

    private async Task DealAsync(List<SceneObject> spawned, bool isHidden)
    {
        PlayMarkBottleDrawAnimation();
        if (!isHidden && HandTrack is { } track)
        {
            await track.AlignBalls(spawned);
            defaultPositions = track.GetDefaultBallPositions();
            Note($"珠子滚动完成，已记录 {defaultPositions.Count} 个默认位置");
            return;
        }

        defaultPositions = BuildDefaultHandPositions(spawned.Count);
        foreach ((SceneObject markObject, Vector3 position) in spawned.Zip(defaultPositions))
            markObject.Position = position;
        RefreshHandLooks();
        if (isHidden)
        {
            Note($"教程阶段跳过珠子进场动画，直接设置 {defaultPositions.Count} 个默认位置");
            ApplyOpeningBattleMarkPresentation(hidden: true);
        }
    }

    private Task RemoveBoomMarksAsync()
    {
        List<int> uids = [.. pendingBoomMarkUids];
        pendingBoomMarkUids.Clear();
        return PermanentlyRemoveBatchAsync(uids, MarkLifecycleReason.Boom);
    }

    /// <summary>Gold marks pay for being left in the hand.</summary>
    private Task PayGoldMarksAsync() =>
        MarkCrystalRewardService.PayGoldMarksAsync(Hand.Count(mark => mark.numberEffect == NumberEffect.Gold));
}
