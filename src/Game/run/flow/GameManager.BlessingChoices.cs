/*
 * Queues requests for a blessing choice and takes the player through them in order.
 * EnqueueBuffSelection adds a request and starts ProcessBuffSelectionQueueAsync unless it is
 * already running; that loop makes one request active, opens its panel and waits for its
 * Completion. The Completion is set by CloseBuffSelectItem, by CancelPendingBuffSelections or by
 * an opening that failed, and the first outcome set is the one that counts. The settings of the
 * active choice are passed on through the OpenBuff values of the run. Apart from the queue, a
 * count of leases lets a caller wait until the operations around a choice have ended.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>The choices of a blessing that wait for the player, shown one at a time.</summary>
public sealed partial class GameManager
{
    /// <summary>Who asked for the choice that is being shown.</summary>
    public BuffSelectionOrigin CurrentSelectionOrigin => activeBuffSelection?.Origin ?? BuffSelectionOrigin.Normal;

    public bool IsInitialRunBuffSelection => CurrentSelectionOrigin == BuffSelectionOrigin.InitialRunReward;

    public bool ShouldApplyMagicScentRewardChoiceReduction =>
        CurrentSelectionOrigin == BuffSelectionOrigin.CombatReward && Room.HasCombat;

    /// <summary>What the last reroll of the choice that is being shown has brought; null before the first.</summary>
    public BlessingOffer? PendingRerollOffer => activeBuffSelection?.RerolledOffer;

    /// <summary>The battle does not move on before the choice has ended.</summary>
    public Task<BuffSelectionOutcome> EnqueueBuffSelection(
        BuffType buffType, BuffLogicType buffLogicType, BuffSelectionOrigin origin = BuffSelectionOrigin.Normal,
        RogueBuffRarity buffRarity = RogueBuffRarity.Default, bool strictRarity = false, float rarityBoost = 0)
    {
        // After the end of the run nothing is queued, and the caller gets a finished task instead
        // of one that would keep it waiting.
        if (IsRunOver)
            return Task.FromResult(BuffSelectionOutcome.RunEnded);
        var request = new BuffSelectionRequest(buffType, buffLogicType, origin, buffRarity, strictRarity, rarityBoost);
        buffSelectionQueue.Enqueue(request);
        // Registered before the loop starts, so the battle knows of the choice even if it ends at
        // once.
        if (BattleController.InstanceOrNull is { } battle)
            battle.RegisterCombatResolution(request.Completion.Task);
        // A request made while another is shown is only queued; the running loop takes it up when
        // the current one has ended.
        if (!isBuffSelectionQueueProcessing)
            buffSelectionQueueProcessingTask = ProcessBuffSelectionQueueAsync();
        return request.Completion.Task;
    }

    /// <summary>
    /// The task is dropped, so the caller goes on at once and does not learn the outcome.
    /// </summary>
    public void OpenBuffSelectItem(
        BuffType buffType, BuffLogicType buffLogicType, BuffSelectionOrigin origin = BuffSelectionOrigin.Normal,
        RogueBuffRarity buffRarity = RogueBuffRarity.Default, bool strictRarity = false, float rarityBoost = 0) =>
        EnqueueBuffSelection(buffType, buffLogicType, origin, buffRarity, strictRarity, rarityBoost);

    public void OpenPrayerBuffSelectItem(
        BuffType buffType, BuffLogicType buffLogicType, BuffSelectionOrigin origin = BuffSelectionOrigin.Normal,
        RogueBuffRarity buffRarity = RogueBuffRarity.Default) => EnqueueBuffSelection(buffType, buffLogicType, origin, buffRarity);

    public Task<BuffSelectionOutcome> OpenBuffSelectItemForEvent(
        BuffType buffType, RogueBuffRarity buffRarity, bool strictRarity, float rarityBoost) =>
        EnqueueBuffSelection(buffType, BuffLogicType.NoPrayerBuff, BuffSelectionOrigin.EventReward, buffRarity, strictRarity, rarityBoost);

    /// <summary>The player has finished the choice that is being shown.</summary>
    public void CloseBuffSelectItem()
    {
        ApplySettingsGameSpeed();
        // A choice that was already cancelled keeps RunEnded, because TrySetResult does not
        // replace an earlier outcome.
        activeBuffSelection?.Completion.TrySetResult(BuffSelectionOutcome.Completed);
        UIMemoryRunner.Instance.RequestUnload();
    }

    /// <summary>Opens the panel of the same choice again, on another offer.</summary>
    public void RerollBuffSelectItem(BlessingOffer offer)
    {
        // Only a choice that is still open can be rerolled; with none active, one already ended or
        // the run over, the call does nothing.
        if (activeBuffSelection is not { Completion.Task.IsCompleted: false } request || IsRunOver)
            return;
        // Set before the panel is opened again, so that PendingRerollOffer already holds the new
        // offer by then.
        request.RerolledOffer = offer;
        ShowBuffSelectionAsync(request).Forget();
    }

    /// <summary>
    /// Runs the hook only; the Completion of the choice is not set here.
    /// </summary>
    public void AbandonSelectBuff() => Guard.Run(OnAbandonRogueBuffActions, []);

    /// <summary>The settlement waits until every lease is disposed.</summary>
    public IDisposable BeginBuffSelectionOperation()
    {
        buffSelectionOperationCount++;
        // The first lease creates the source and later ones share it. With two leases the count
        // goes 2, 1, 0, and only at 0 are the waiters released.
        buffSelectionOperationsIdleSource ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        return new BuffSelectionOperationLease(this);
    }

    public Task WaitForBuffSelectionOperationsAsync() => buffSelectionOperationsIdleSource?.Task ?? Task.CompletedTask;

    /// <summary>
    /// Ends when the loop has emptied the queue, including the requests that were added while it
    /// ran.
    /// </summary>
    public Task WaitForPendingBuffSelectionsAsync() => buffSelectionQueueProcessingTask;

    public void CancelPendingBuffSelections()
    {
        activeBuffSelection?.Completion.TrySetResult(BuffSelectionOutcome.RunEnded);
        // Waiting requests are taken off the queue here and answered, so the loop does not show
        // them after the active one has ended.
        while (buffSelectionQueue.TryDequeue(out BuffSelectionRequest? waiting))
            waiting.Completion.TrySetResult(BuffSelectionOutcome.RunEnded);
        // The first chest may still lie unopened, with no request in the queue; whoever waits for
        // it is released here.
        _initialBuffSelectionTcs?.TrySetResult(BuffSelectionOutcome.RunEnded);
    }

    /// <summary>Pays a reward that the game service has granted.</summary>
    public async Task HanldeRewardResult(RewardResult? rewardResult)
    {
        if (rewardResult is null)
        {
            Log.Error("rewardResult is null");
            return;
        }
        await CrystalGainPresenter.GainNormalWithoutAnimationAsync(rewardResult.crystalCount, CrystalGainSourceKind.RoomReward);
        if (rewardResult.selectType == RewardResult.BlessingChoices)
            await HandleBuffSelection(rewardResult.selectTimes);
        else if (rewardResult.selectType == RewardResult.Healing)
            await Player.ModifyHealthPoints(rewardResult.recoverHp);
    }

    /// <summary>So many choices like the last one, one after the other.</summary>
    public async Task HandleBuffSelection(int selectTimes)
    {
        // The run is checked before each choice, so its end during the second of three leaves out
        // the third. Zero or less asks for nothing.
        for (int choice = 0; choice < selectTimes && !IsRunOver; choice++)
        {
            await EnqueueBuffSelection(
                Run.OpenBuffType, Run.OpenBuffLogicType, BuffSelectionOrigin.Normal, Run.OpenBuffRarity, Run.OpenBuffStrictRarity,
                Run.OpenBuffRarityBoost);
        }
    }

    private static void ApplyBuffSelectionContext(BuffSelectionRequest request)
    {
        // Written at each opening of the panel, a reroll included, so the values of the run match
        // the request that is shown.
        Run.OpenBuffType = request.BuffType;
        Run.OpenBuffLogicType = request.BuffLogicType;
        Run.OpenBuffRarity = request.BuffRarity;
        Run.OpenBuffStrictRarity = request.StrictRarity;
        Run.OpenBuffRarityBoost = request.RarityBoost;
    }

    private static void ResetBuffSelectionContext()
    {
        // Strictness and boost must not leak into the next choice, while type, logic and rarity
        // stay for HandleBuffSelection to repeat. The run may be gone by now, hence the null
        // checks.
        GamePlayInfo.CurrentOrNull?.OpenBuffStrictRarity = false;
        GamePlayInfo.CurrentOrNull?.OpenBuffRarityBoost = 0;
    }

    private async Task ProcessBuffSelectionQueueAsync()
    {
        // Set before the first await, so a second request made right after the first does not
        // start another loop.
        isBuffSelectionQueueProcessing = true;
        while (buffSelectionQueue.TryDequeue(out BuffSelectionRequest? request))
        {
            activeBuffSelection = request;
            // Showing and waiting are handed over together, so that the asking lasts until the
            // choice has ended and not just until the panel is open.
            await AskPlayerAsync(async () =>
            {
                await ShowBuffSelectionAsync(request);
                await request.Completion.Task;
            });
            BuffSelectionOutcome outcome = await request.Completion.Task;
            activeBuffSelection = null;
            ResetBuffSelectionContext();
            // TriggerInitialBuffSelection waits for this source, not for the request, and offers
            // the chest again on FailedToOpen.
            if (request.Origin == BuffSelectionOrigin.InitialRunReward)
                _initialBuffSelectionTcs?.TrySetResult(outcome);
        }
        isBuffSelectionQueueProcessing = false;
    }

    /// <summary>Never fails: a choice that can't be shown is ended, so that nobody waits for it.</summary>
    private async Task ShowBuffSelectionAsync(BuffSelectionRequest request)
    {
        // An opening that is under way goes on alone, and this second call leaves the request
        // open.
        if (isBuffSelectionPanelOpening)
            return;
        isBuffSelectionPanelOpening = true;
        // With the run over or no screen, the panel is not even tried.
        bool isShown = !IsRunOver && GlobalUIManager.Instance.HasScreen && await TryOpenActiveBuffSelectionPanelAsync(request);
        isBuffSelectionPanelOpening = false;
        // The run is looked at again because it may have ended during the opening; then the
        // outcome is RunEnded and not a failure.
        if (!isShown)
            request.Completion.TrySetResult(IsRunOver ? BuffSelectionOutcome.RunEnded : BuffSelectionOutcome.FailedToOpen);
    }

    private async Task<bool> TryOpenActiveBuffSelectionPanelAsync(BuffSelectionRequest request)
    {
        try
        {
            ApplyBuffSelectionContext(request);
            BasePanel? panel = await GlobalUIManager.Instance.OpenPanelWithCameraCanvas(ForestMainUIPanels.runningChooseBuffPanel);
            // The panel can arrive after the run has ended, and is then closed at once.
            if (panel != null && IsRunOver)
                panel.ClosePanel();
            else if (panel == null && !IsRunOver)
                Log.Error("[GameManager] ChooseBuffPanel failed to open.");
            return panel != null;
        }
        catch (Exception failure)
        {
            Log.Error($"[GameManager] ChooseBuffPanel open failed: {failure}");
            return false;
        }
    }

    private void EndBuffSelectionOperation()
    {
        if (--buffSelectionOperationCount > 0)
            return;
        // Waiters do not run inside this call, so the field is cleared before they could be
        // continued here; the next lease then makes a new source.
        buffSelectionOperationsIdleSource?.SetResult();
        buffSelectionOperationsIdleSource = null;
    }

    private sealed record BuffSelectionRequest(
        BuffType BuffType, BuffLogicType BuffLogicType, BuffSelectionOrigin Origin, RogueBuffRarity BuffRarity, bool StrictRarity,
        float RarityBoost)
    {
        /// <summary>
        /// Continuations run outside the call that sets the outcome, so the queue does not move on
        /// in the middle of CloseBuffSelectItem.
        /// </summary>
        public TaskCompletionSource<BuffSelectionOutcome> Completion { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public BlessingOffer? RerolledOffer { get; set; }
    }

    private sealed class BuffSelectionOperationLease(GameManager owner) : IDisposable
    {
        private bool isEnded;

        public void Dispose()
        {
            // A second Dispose must not lower the count again, or waiters would be released while
            // another lease is still open.
            if (!isEnded)
                owner.EndBuffSelectionOperation();
            isEnded = true;
        }
    }
}
