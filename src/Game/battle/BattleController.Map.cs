/*
 * Opens the map of a room, if possible behind a wipe. RunShowCombatMapWithWipeAsync starts a
 * watchdog and tries the wipe; a failure, or a timeout with no map open, leads to
 * ShowBareCombatMapAsync. Each route ends in ShowCombatMap, which finds or makes the map, fills in
 * its enemies, prepares the panel and activates it. A null combatMapPanel afterwards means that
 * the battle picks its own way. The loading cover waits in pendingInitialMapCoverRelease and is
 * released once, by an opening or by its own timeout.
 */
namespace Game;

/// <summary>Opens a room's map. Where it cannot be shown, the battle walks it alone.</summary>
public sealed partial class BattleController
{
    public const int InitialMapCoverReleaseTimeoutMs = 10000;
    public const float CombatMapWatchdogTimeoutSeconds = 8;
    private const float PauseBehindWipeSeconds = 0.1f;

    /// <summary>For staged fights: no map is shown, and the first open way is taken.</summary>
    public bool WalksMapAlone { get; set; }

    /// <summary>
    /// Also false without a BattleEffectController; CreateMapPanel then yields nothing and the
    /// battle walks on alone.
    /// </summary>
    private bool ShowsMap => !WalksMapAlone && BattleEffectController.InstanceOrNull != null;

    public bool IsCombatMapActive() => isCombatMapActive;

    public async Task RunShowCombatMapWithWipeAsync()
    {
        // Started before the wipe, so that it also catches a transition that hangs without
        // throwing.
        WatchdogEnsureCombatMapAsync(++combatMapWatchdogVersion).Forget();
        try
        {
            await ShowCombatMapWithWipeAsync();
        }
        catch (Exception failure)
        {
            Log.Error($"[BattleController] ShowCombatMapWithWipeAsync 异常，兜底裸开战斗地图：{failure}");
            await ShowBareCombatMapAsync();
        }
    }

    /// <param name="deferIntroWalk">The player's figure waits until the screen is uncovered.</param>
    public void ShowCombatMap(bool deferIntroWalk)
    {
        // Makes a second call harmless: the wipe, the fallback and the watchdog may each get here,
        // and only the first finds the map closed in the initial state.
        if (isCombatMapActive || IsCalledOff || _battleState != BattleState.Initial)
            return;
        Telemetry.BeginRunPhase("map", "map_opened");
        // Asked before the next line fills Room.CombatMap, after which a new map and a kept one
        // look alike.
        bool isNew = Room.CombatMap is null;
        CombatMapData map = Room.CombatMap ??= GenerateMap();
        // The flag may be unset when the map comes from a save rather than from GenerateMap, so it
        // is restored from the map.
        if (map.IsTutorialMap && !TutorialManager.ForcedSecondBattleActive)
        {
            BeginForcedSecondBattle();
            Log.Info("[BattleController] Restored ForcedSecondBattleActive from checkpointed tutorial map.");
        }

        SelectEnemies(map);
        // A panel that failed halfway is removed, and the null it leaves sends the battle on alone
        // below.
        if (!TryPreparePanel(map))
            DestroyMapPanel();
        if (isNew)
            SaveCheckpoint(RunCheckpointReason.CombatMapGenerated);
        // Makes the running watchdog outdated, as its version no longer matches.
        combatMapWatchdogVersion++;
        ActivateCombatMap();
        if (combatMapPanel == null)
            WalkOnAlone(map);
        else if (!deferIntroWalk)
            combatMapPanel.PlayInitialWalk();
    }

    /// <summary>Keeps the loading screen up until the first map stands, and for ten seconds at most.</summary>
    public void QueueInitialMapCoverRelease(Func<Task>? releaseCallback)
    {
        if (releaseCallback is null)
            return;
        pendingInitialMapCoverRelease = releaseCallback;
        ForceInitialMapCoverReleaseAfterTimeoutAsync(releaseCallback).Forget();
    }

    public void ReleaseDungeonRunResources()
    {
        DeactivateCombatMap();
        DestroyMapPanel();
        selectedMapNode = null;
    }

    private async Task ShowCombatMapWithWipeAsync()
    {
        // No wipe when the map is already open, when none is shown, or when a transition is
        // missing or already under way. The bare route still releases the loading cover.
        if (isCombatMapActive || !ShowsMap || UITransitionManager.InstanceOrNull is not { IsInsideTransition: false } transitions)
        {
            await ShowBareCombatMapAsync();
            return;
        }
        await transitions.SwitchInSceneAsync(UITransitionType.Shader_DiagonalWipe, async () =>
        {
            Log.Info("<color=yellow>[BattleController]发起转场</color> ");
            await ConsumeInitialMapCoverReleaseAsync();
            ShowCombatMap(deferIntroWalk: true);
        }, PauseBehindWipeSeconds);
        // The walk that ShowCombatMap put off; without a panel there is no figure to move.
        if (combatMapPanel != null)
            combatMapPanel.PlayInitialWalk();
    }

    private async Task ShowBareCombatMapAsync()
    {
        await ConsumeInitialMapCoverReleaseAsync();
        ShowCombatMap(deferIntroWalk: false);
    }

    private async Task WatchdogEnsureCombatMapAsync(int version)
    {
        await Time.After(CombatMapWatchdogTimeoutSeconds * 1000);
        // A changed version means that a map has opened or that a later call has started a
        // watchdog of its own.
        if (version != combatMapWatchdogVersion || isCombatMapActive || IsCalledOff)
            return;
        Log.Error("[BattleController] 战斗地图看门狗触发：超时仍未激活，强制裸开战斗地图。");
        await ShowBareCombatMapAsync();
    }

    private async Task ForceInitialMapCoverReleaseAfterTimeoutAsync(Func<Task> release)
    {
        await Time.After(InitialMapCoverReleaseTimeoutMs);
        // A release already made, or replaced by a newer callback, is no longer this timer's
        // business.
        if (!ReferenceEquals(pendingInitialMapCoverRelease, release) || IsDestroyed)
            return;
        Log.Warning("[BattleController] Initial map cover release timed out; releasing loading cover as fallback.");
        await ConsumeInitialMapCoverReleaseAsync();
    }

    private async Task ConsumeInitialMapCoverReleaseAsync()
    {
        if (pendingInitialMapCoverRelease is not { } release)
            return;
        // Cleared before the await, so that a second caller arriving meanwhile finds nothing and
        // the callback does not run twice.
        pendingInitialMapCoverRelease = null;
        try
        {
            await release();
        }
        catch (Exception failure)
        {
            // Only logged: the callers go on to open the map even if the cover could not be
            // released.
            Log.Error("[BattleController] Initial map cover release failed", failure);
        }
    }

    private static CombatMapData GenerateMap()
    {
        if (IsOpeningCombatDue)
        {
            BeginForcedSecondBattle();
            Log.Info("[BattleController] Generated single-enemy tutorial combat map (OpeningCombat).");
            return CombatMapGenerator.GenerateSingleEnemyMap(SecondTutorialEnemyOid);
        }
        // An ordinary map must not inherit the flag from an earlier tutorial fight.
        TutorialManager.ForcedSecondBattleActive = false;
        CombatMapData map = CombatMapGenerator.GenerateMap(
            Room.NormalEnemyCount, Room.EliteEnemyCount, Chance.Rules.Range(1, int.MaxValue), Run.CurrentGameData.CurrentLocation,
            RoomConfigLoader.GetZoneFromRoomIndex(Run.GameSaveData.RoomIndex), Room.PrayerEligible);
        Log.Info($"[BattleController] Generated combat map with {map.LayerCount} layers, seed: {map.MapSeed}");
        return map;
    }

    /// <summary>Who waits on each node is saved with the map, so that leaving the game brings no other enemy.</summary>
    private static void SelectEnemies(CombatMapData map)
    {
        foreach (CombatMapNode node in map.AllNodes.Where(node => !node.IsRewardNode))
        {
            // A saved enemy stays only while its data can still be found; otherwise a new one is
            // picked from the node's category. Reward nodes get none.
            bool isKnown = EnemyOidOf(node) > 0 && EnemyDataLoader.GetEnemyData(EnemyOidOf(node)) is not null;
            node.SelectedEnemyOid = isKnown ? EnemyOidOf(node) : GameGenerateManager.PickEnemyOid(node.Category);
        }
    }

    private bool TryPreparePanel(CombatMapData map)
    {
        // Becomes true only after Show has returned, so an exception on the way leaves it false.
        // An existing panel is used again.
        bool isReady = false;
        Guard.Run(() =>
        {
            if (combatMapPanel == null && (combatMapPanel = CreateMapPanel()) == null)
                return;
            AudioManager.PlayRoomSelectBgm();
            combatMapPanel.Initialize(map);
            AudioManager.PlaySfx("Mat_Paper");
            combatMapPanel.Show();
            isReady = true;
        });
        return isReady;
    }

    private CombatMapPanelCtrl? CreateMapPanel()
    {
        if (!ShowsMap)
            return null;
        if (GlobalUIManager.Instance.CanvasCamera is not { } frame)
        {
            Log.Error("[BattleController] Failed to find Canvas_Camera for CombatMapPanel.");
            return null;
        }
        SceneObject created = Assets.Get<Template>(CombatMapPanelCtrl.Address)!.Create(frame);
        // A template without the panel's component is of no use, so the object just created is
        // destroyed instead of staying in the scene.
        if (created.Get<CombatMapPanelCtrl>() is not { } panel)
        {
            created.Destroy();
            return null;
        }
        panel.OnNodeSelected = OnCombatMapNodeSelected;
        panel.OnRewardNodeSelected = OnCombatMapRewardSelected;
        return panel;
    }

    private void DestroyMapPanel()
    {
        if (combatMapPanel != null)
            combatMapPanel.Object.Destroy();
        // ShowCombatMap and TryPreparePanel judge by this field whether there is a panel, so it
        // must not keep a destroyed one.
        combatMapPanel = null;
    }

    /// <summary>
    /// Called for a new map only, after SelectEnemies, so that the checkpoint holds the enemies
    /// too.
    /// </summary>
    private static void SaveCheckpoint(RunCheckpointReason reason) => Guard.Run(() => Run.GameSaveData.SaveRunCheckpoint(reason));
}
