namespace Game;

/// <summary>From the map into a fight or to the room's rewards, and back. Each showing of the map takes one choice.</summary>
public sealed partial class BattleController
{
    public void OnCombatMapNodeSelected(CombatMapNode? node)
    {
        if (node is not { IsCompleted: false, IsSelectable: true } || !TakeMapChoice())
            return;
        selectedMapNode = node;
        telemetryCombatId = NewCombatId();
        telemetryCombatStarted = false;
        ReportTelemetryNodeSelected(node, telemetryCombatId);
        Guard.Run(AchievementTrigger.OnEnemyNodeSelected, node);
        StartBattle();
    }

    public void OnCombatMapRewardSelected(CombatMapNode rewardNode)
    {
        if (TakeMapChoice())
            TakeRewardNodeAsync(rewardNode).Forget();
    }

    public void ReturnToCombatMap()
    {
        if (Room.CombatMap is not { } map)
            return;
        // Saved before the fade: the kill has just been counted for good, and a restart must not offer it again.
        if (map.LastSelectedNodeId >= 0)
        {
            map.CompleteNode(map.LastSelectedNodeId);
            SaveCheckpoint(RunCheckpointReason.CombatMapNodeCompleted);
        }
        ReturnToCombatMapAsync(map).Forget();
    }

    public void DeactivateCombatMap() => isCombatMapActive = isMapChoiceOpen = false;

    /// <summary>A prayer node turns the room's blessings into one prayer.</summary>
    public static void ApplyCombatMapRewardChoice(CombatMapNode rewardNode)
    {
        if (rewardNode is { IsRewardNode: true, RewardChoice: CombatMapRewardChoice.Prayer })
            Room.DropItems = GameInfoManager.ConvertToSinglePrayerDrop(Room.DropItems);
    }

    private void ActivateCombatMap() => isCombatMapActive = isMapChoiceOpen = true;

    private bool TakeMapChoice()
    {
        bool wasOpen = isMapChoiceOpen && !IsCalledOff;
        isMapChoiceOpen = false;
        return wasOpen;
    }

    /// <summary>Takes the first way that is open.</summary>
    private void WalkOnAlone(CombatMapData map)
    {
        CombatMapNode? next = map.AllNodes.Find(CombatMapWays.IsOpen);
        if (next is { IsRewardNode: false })
            OnCombatMapNodeSelected(next);
        else
            OnCombatMapRewardSelected(next ?? new CombatMapNode { IsRewardNode = true });
    }

    private async Task TakeRewardNodeAsync(CombatMapNode rewardNode)
    {
        ReportTelemetryNodeSelected(rewardNode, "");
        Telemetry.BeginRunPhase("reward", "reward_node_selected");
        currentEnemy = null;
        CurrentRoomData room = Room;
        int roomIndex = Run.GameSaveData.RoomIndex;
        bool isEvent = room is { HasCombat: false, RoomType: RoomType.EVENT };
        await LeaveMapAsync(() =>
        {
            if (!isEvent)
                return Task.CompletedTask;
            room.CombatMap = null;
            return RewardManager.Instance.ProceedWithoutDropsAsync(room);
        });
        // An event may have led on to the next room, whose rewards are not earned yet.
        if (IsCalledOff || Run.GameSaveData.RoomIndex != roomIndex)
            return;

        if (room.HasCombat)
        {
            ApplyCombatMapRewardChoice(rewardNode);
            await GoToFinalRewardsAsync();
            return;
        }
        room.CombatMap = null;
        hasEventRoomOpened = isEvent;
        ChangeState(BattleState.GameMoveState);
    }

    private Task LeaveMapAsync(Func<Task> whileBlack) =>
        BehindFadeAsync((presenter, step) => presenter.CombatMapToBattleTransitionAsync(combatMapPanel, step), () =>
        {
            DeactivateCombatMap();
            return whileBlack();
        });

    private async Task ReturnToCombatMapAsync(CombatMapData map)
    {
        if (combatMapPanel != null)
            AudioManager.PlayRoomSelectBgm();
        await HideWeaponAsync();
        await BehindFadeAsync((presenter, step) => presenter.BattleToCombatMapTransitionAsync(combatMapPanel, step), () =>
        {
            ActivateCombatMap();
            if (combatMapPanel != null)
            {
                combatMapPanel.UpdateNodeStates();
                combatMapPanel.DestroyUnreachablePreSpawnedEnemies();
            }
            return Task.CompletedTask;
        });
        if (combatMapPanel == null)
            WalkOnAlone(map);
    }

    /// <summary>The step runs exactly once: behind the fade, or bare when there is no map to hide or the fade has failed.</summary>
    private async Task BehindFadeAsync(Func<BattleEffectController, Func<Task>, Task> fade, Func<Task> step)
    {
        Task? running = null;
        if (combatMapPanel != null)
            await BattleViews.OnPresenterAsync(presenter => fade(presenter, RunOnce));
        await RunOnce();

        Task RunOnce() => running ??= IsCalledOff ? Task.CompletedTask : Guard.RunAsync(step);
    }
}
