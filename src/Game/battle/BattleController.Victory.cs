/*
 * Closes a won fight: EndBattleAsync buries the enemy, then takes one of three exclusive endings,
 * for a running tutorial, the forced second battle or an ordinary run. The burial pays the loot
 * before the figure goes, and the ordinary ending opens the room's rewards before it reports the
 * death to the game manager. The awaits can outlast the run or the scene, so IsCalledOff or
 * IsDestroyed is asked again before later steps.
 */
namespace Game;

/// <summary>The end of a won fight, and the hand-over to the run flow.</summary>
public sealed partial class BattleController
{
    public const int ExtraDropToDeathGapMs = 300;

    private static Task HideWeaponAsync() => BattleViews.OnPresenterAsync(presenter => presenter.HideWeaponAsync());

    private async Task EndBattleAsync()
    {
        TutorialManager? tutorial = RunningTutorial;
        // Read before the burial, which can destroy the enemy; the choice of the ending below
        // still needs it.
        int beatenOid = CurrentEnemyOid;
        if (tutorial == null && IsBossRoom)
            AudioManager.PlayRoomSelectBgm();
        if (currentEnemy != null)
            await BuryAsync(currentEnemy, isPaid: tutorial == null);
        CompleteLeftoverKillGains();
        // What the enemy does as it dies can be the player's end as well.
        if (IsCalledOff)
            return;

        if (tutorial != null)
        {
            await EndOpeningBattleAsync(tutorial);
        }
        else if (TutorialManager.ForcedSecondBattleActive && beatenOid == SecondTutorialEnemyOid)
        {
            await EndForcedSecondBattleAsync();
        }
        else
        {
            await (IsBossRoom ? Guard.RunAsync(GameManager.TellOfVictoryAsync) : FireAsync(TriggerPoint.OnEndBattle));
            await Guard.RunAsync(OpenRoomRewardsIfDueAsync);
            // The rewards may have taken long, and a run that ended meanwhile must not move on.
            if (!IsCalledOff)
                await GameManager.Instance.OnEnemyDeadAsync();
        }
    }

    private async Task BuryAsync(NormalEnemyController enemy, bool isPaid)
    {
        NormalEnemyStatus data = enemy.BasicData;
        ReportTelemetryCombatEnd("won", "enemy_defeated", data.oid);
        Telemetry.BeginRunPhase("reward", "combat_completed");
        if (isPaid)
            Run.GameSaveData.RecordKilledEnemy(data.oid, data.enemyName, data.category, data.location, data.initialEnforcementLevel);
        AudioManager.PlaySfx("SFX_Monster_Death");

        KillCurrencyGainPresentation? gains = TakeKillCurrencyGainPresentation(data);
        if (isPaid)
        {
            await Guard.RunAsync(() => DropLootAsync(data, enemy.Object.Position, gains));
            // Keeps the figure standing a moment after its loot; an unpaid kill drops nothing and
            // skips the wait.
            await Pace.After(ExtraDropToDeathGapMs);
        }
        // Reached also when the loot step failed, since Guard only logs that, so the gains taken
        // above do not stay open.
        gains?.Complete();

        // The enemy can be destroyed during the waits above, so it is asked for again before its
        // object is touched.
        if (enemy == null)
            return;
        // An enemy's own clean-up replaces the plain removal; without one, or when Guard returns
        // false for it, the object is destroyed here.
        if (enemy.CleanOnDeathAction is not { } cleanUp || !await Guard.RunAsync(cleanUp))
            enemy.Object.Destroy();
    }

    private async Task DropLootAsync(NormalEnemyStatus data, Vector3 position, KillCurrencyGainPresentation? gains)
    {
        int crystals = gains?.CrystalAmount ?? data.dropCrystalCount;
        int gold = gains?.GoldAmount ?? data.dropGoldCount;
        int bonus = EnemyExtraDropService.GetBonusCrystalAmount(data);
        CurrencyGainPresentation bonusGain = await EnemyExtraDropService.GrantBonusCrystalAsync(data);
        // With the controller gone during the grant, nothing is left to fly in, so the bonus is
        // completed at once.
        if (IsDestroyed)
        {
            bonusGain.Complete();
            return;
        }
        Task shown = Task.WhenAll(
            PlayCommonKillDropAsync(position, crystals, gold, gains, bonus, bonusGain),
            GameManager.Instance.IsLastRoom
                ? Task.CompletedTask
                : EnemyExtraDropService.ApplyExtraConsumableDropsAsync(data, position));
        // All of it is the player's by now and only flies in. His words may wait for minutes.
        if (IsBossRoom)
            Guard.Run(GameManager.SaveBossDefeatCheckpoint);
        await shown;
    }

    /// <summary>A room with a map pays at its reward node; any other pays after its last enemy.</summary>
    private async Task OpenRoomRewardsIfDueAsync()
    {
        // Read and cleared ahead of every return, so that an opened event room does not count for
        // the next one.
        bool hasOpened = hasEventRoomOpened;
        hasEventRoomOpened = false;
        CurrentRoomData room = Room;
        if (IsCalledOff || !IsBossRoom && room.CombatMap is not null)
            return;

        // Without combat, waiting drops are spawned; with none, the room proceeds only if no event
        // room had opened. A combat room goes on to the final rewards only after its final minion.
        if (!IsBossRoom && !room.HasCombat)
        {
            if (room.DropItems.Count > 0)
                GameManager.Instance.SpawnDropItemRewards(spawnRoomSelectWhenEmpty: true);
            else if (!hasOpened)
                await RewardManager.Instance.ProceedWithoutDropsAsync(room);
        }
        else if (IsBossRoom || GameManager.Instance.IsFinalMinion())
        {
            await HideWeaponAsync();
            await GoToFinalRewardsAsync();
        }
    }

    private async Task GoToFinalRewardsAsync()
    {
        await BattleViews.OnPresenterAsync(presenter => presenter.GoToGroundAsync(BackgroundType.Event_Final));
        if (!IsCalledOff)
            await GameManager.Instance.SpawnFinalLandRewards();
    }
}
