/*
 * Drives the battle as a state machine. RunStateAsync runs the steps of one state and passes their
 * answer to ChangeState; null leaves the machine at rest, except after EnemyPrepareTurn, when the
 * player is asked to act. A round goes from preparation through the player's attack and the damage
 * resolution to the enemy's turn, while GameMoveState ends the battle. Steps run through Guard, so
 * a failure moves the battle on instead of stopping it, and IsCalledOff is checked again after
 * waits.
 */
namespace Game;

/// <summary>The steps of each state. Each answers with the state that follows, or with none when the battle rests.</summary>
public sealed partial class BattleController
{
    private async Task RunStateAsync(BattleState state, int version)
    {
        // Holds the answer for a failure until the steps replace it. If ResolveDamageAsync throws,
        // for example, next is still EnemyTurn and the round goes on.
        BattleState? next = StateAfterFailure(state);
        await Guard.RunAsync(async () => next = await StepsOf(state));
        // A blow that nobody awaited may be killing the player right now.
        if (PlayerStatusController.InstanceOrNull is { } player)
            await player.DeathSequenceEnded;
        // If stateVersion has moved on during the awaits, another state has taken over and this
        // answer is stale; following it would run two states at once.
        if (version != stateVersion || IsCalledOff)
            return;

        // A failed preparation also yields null and so still reaches WaitForPlayer.
        if (next is { } following)
            ChangeState(following);
        else if (state == BattleState.EnemyPrepareTurn)
            WaitForPlayer();
    }

    private Task<BattleState?> StepsOf(BattleState state) => state switch
    {
        BattleState.Initial => EnterBattleAsync(),
        BattleState.EnemyPrepareTurn => PrepareTurnAsync(),
        BattleState.PlayerAttackTurn => PlayerTurnAsync(),
        BattleState.DamageResolution => ResolveDamageAsync(),
        BattleState.EnemyTurn => EnemyTurnAsync(),
        BattleState.GameMoveState => MoveOnAsync(),
        _ => Task.FromResult<BattleState?>(null),
    };

    /// <summary>Always onwards, to where the player is asked again.</summary>
    private static BattleState? StateAfterFailure(BattleState state) => state switch
    {
        BattleState.PlayerAttackTurn => BattleState.DamageResolution,
        BattleState.DamageResolution => BattleState.EnemyTurn,
        BattleState.Initial or BattleState.EnemyTurn => BattleState.EnemyPrepareTurn,
        _ => null,
    };

    private void WaitForPlayer()
    {
        IsWaitingForPlayer = true;
        HandleEnemyFall();
        // The end of the turn was already asked for before the battle was ready for it, so it is
        // carried out now.
        if (isEndTurnWaiting)
            AttackEnemy();
    }

    private async Task<BattleState?> EnterBattleAsync()
    {
        // Emptied first, because TakeUpWeaponAsync and EnterOpeningBattleAsync take null to mean
        // that the spawn failed.
        currentEnemy = null;
        if (RunningTutorial is { } tutorial)
            return await EnterOpeningBattleAsync(tutorial);

        if (!Room.HasCombat)
        {
            Log.Info($"[BattleController] Non-combat room detected (RoomType: {Room.RoomType}), showing 2-node entry map");
            if (BattleEffectController.TryGetSpecialRoomBackgroundType(Room.RoomType, out BackgroundType ground))
                await BattleViews.OnPresenterAsync(presenter => presenter.GoToGroundAsync(ground));
        }
        else if (IsBossRoom)
        {
            AudioManager.PlayBossBattleBgm();
            await Guard.RunAsync(GenerateEnemy);
            return Room.Finished ? FellBefore() : await TakeUpWeaponAsync();
        }
        else if (selectedMapNode is { IsRewardNode: false } node)
        {
            return await EnterNodeAsync(node);
        }
        // Reached by rooms without combat and by fights whose node is not chosen yet. The map is
        // not awaited: the machine rests here, and the player's choice starts the battle anew.
        RunShowCombatMapWithWipeAsync().Forget();
        return null;
    }

    private async Task<BattleState> EnterNodeAsync(CombatMapNode node)
    {
        AudioManager.PlayNormalBattleBgm();
        // The choice is used up. Left in place, it would lead the next entry straight into this
        // node instead of to the map.
        selectedMapNode = null;
        await LeaveMapAsync(() =>
        {
            // ReturnToCombatMap later completes the node with this id, so it has to be set before
            // the fight can be won.
            Room.CombatMap?.LastSelectedNodeId = node.NodeId;
            return Task.CompletedTask;
        });
        await Guard.RunAsync(() => IsOpeningCombatDue ? ReplaceWithTutorialEnemy(node) : ActivatePreSpawnedEnemy(node));

        BattleState next = await TakeUpWeaponAsync();
        BattleViews.OnScreen(screen => screen.ForceRefreshEnergyPreview());
        await FireAsync(TriggerPoint.OnStartRun);
        return next;
    }

    /// <summary>The game was closed in the turn that beat the guardian: he falls at once.</summary>
    private BattleState FellBefore()
    {
        // If the guardian could not be spawned there is nobody to fell, and the room moves on all
        // the same.
        if (currentEnemy != null)
            currentEnemy.UniqueScript.SufferBacklash(1);
        return BattleState.GameMoveState;
    }

    /// <summary>Where no enemy could be brought in, the fight is passed over.</summary>
    private async Task<BattleState> TakeUpWeaponAsync()
    {
        if (currentEnemy == null)
            return BattleState.GameMoveState;
        await BattleViews.OnPresenterAsync(presenter => presenter.ShowWeaponAsync());
        return BattleState.EnemyPrepareTurn;
    }

    private async Task<BattleState?> PrepareTurnAsync()
    {
        // Both flags belong to a single turn. isHandDrawn tells below whether the enemy's step has
        // dealt the hand already.
        isHandDrawn = isEndTurnWaiting = false;
        ReportTelemetryCombatStartIfNeeded();
        await AskTutorialAsync(tutorial => tutorial.ApplyOpeningBattlePendingTransitionsOnEnemyPrepareAsync());
        // A locked enemy does not act: the tutorial's dealing of the hand takes the place of
        // EnemyPreLogic.
        bool wentWell = await Guard.RunAsync(IsOpeningBattleEnemyLocked() ? DealHandForLockedEnemyAsync : EnemyPreLogic);
        if (IsCalledOff)
            return null;

        // Only when the step above has not dealt, or the turn would get two hands. The &= keeps an
        // earlier failure: false and then true stays false.
        if (!isHandDrawn)
            wentWell &= await Guard.RunAsync(() => GenerateMark());
        // A failed step may not have shown the button, and without it the player could not end the
        // turn. If the end is already asked for, it is not needed.
        if (!wentWell && !isEndTurnWaiting)
            BattleViews.OnScreen(screen => screen.SetEndTurnButtonVisible(true, animateOnShow: false));
        await AskTutorialAsync(tutorial => tutorial.TryFireBattleAInterceptDrillAsync());
        await AskTutorialAsync(tutorial => tutorial.TryFireMarkBottleIntroAsync());
        await AskTutorialAsync(tutorial => tutorial.TryFireMissedMarkBottleIntroAsync());
        await FireAsync(TriggerPoint.OnEnemyAfter);
        return null;
    }

    private async Task<BattleState?> PlayerTurnAsync()
    {
        // The turn may have been ended while something that the player did before is killing them.
        if (PlayerStatusController.InstanceOrNull is { } player)
            await player.DeathSequenceEnded;
        // Action points are processed before the attack, and a failure there does not cancel the
        // attack. Being called off is asked before each step, since the player may die in between.
        if (!IsCalledOff)
            await Guard.RunAsync(ProcessActionPointsAsync);
        if (!IsCalledOff)
            await Guard.RunAsync(DoPlayerAttackLogic);
        return BattleState.DamageResolution;
    }

    public async Task DoPlayerAttackLogic()
    {
        // A blocked attack ends the charging instead of striking.
        if (ActionManager.Instance.IsAttackBlocked())
            PlayerStatusController.Instance.ModifyIsCharging(false);
        else
            await PlayerController.Instance.AttackEnemyWithWeaponSystem();
    }

    public Task DoDamageCalculationEnemy(int damage) => currentEnemy == null ? Task.CompletedTask : currentEnemy.onDamage(damage);

    public Task DoDamageCalculationEnemy(int damage, DamageImpactTier damageImpactTier) =>
        currentEnemy == null ? Task.CompletedTask : currentEnemy.onDamage(damage, damageImpactTier);

    private async Task<BattleState?> ResolveDamageAsync()
    {
        // The order matters: pending resolutions finish first, and only then is the player's death
        // judged. If either stops the battle, null keeps the enemy's turn from starting.
        if (!await AwaitCombatResolutionsAsync() || await PlayerStatusController.Instance.ResolvePlayerTurnDeathIfNeededAsync())
            return null;
        return DamageLogicResolution();
    }

    private async Task<BattleState?> EnemyTurnAsync()
    {
        bool isLocked = IsOpeningBattleEnemyLocked();
        await Guard.RunAsync(isLocked ? ExplainFirstAttackAsync : EnemyTurnLogic);
        if (IsCalledOff)
            return null;

        await Guard.RunAsync(ProcessSceneMarkAndResetSlotAsync);
        // Asked again instead of using isLocked, because the awaited steps above may have released
        // the lock. Only a turn that ends locked is counted for the tutorial.
        if (IsOpeningBattleEnemyLocked())
            TutorialManager.Instance.NotifyOpeningBattleLockedEnemyTurnCompleted();
        return AfterEnemyLogicResolution();
    }

    private async Task<BattleState?> MoveOnAsync()
    {
        // The victory waits for everything still resolving; where that answers false, the battle
        // is not ended from here.
        if (!await AwaitCombatResolutionsAsync())
            return null;
        // Again, for a player who fell as well and has been revived since.
        GameManager.SaveGuardianFall();
        await Guard.RunAsync(ProcessSceneMarkAndResetSlotAsync);
        // The item that beat it is spent before the victory is written.
        await GameSaveData.ChangesEndAsync();
        // The waits above may have seen the battle called off, and then no victory is to be handed
        // out.
        if (!IsCalledOff)
            await EndBattleAsync();
        return null;
    }
}
