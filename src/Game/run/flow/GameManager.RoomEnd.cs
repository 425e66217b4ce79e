/*
 * Pays what a finished room owes and leads on to the choice of the next one. SpawnFinalLandRewards
 * is the way in: it grants the one-time bonuses, or after a restore only lays out the extras still
 * unclaimed, then spawns the drops or the room cards, fires the crossroads triggers and writes a
 * checkpoint. The flags on the current room carry the state between these steps and across a
 * restart. Since a run can end during an await, IsRunOver is asked again before going on.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>Lays out what a finished room pays. Whatever fails here, the room still leads to the cards of the next ones.</summary>
public sealed partial class GameManager
{
    private const string ShopOrbRecipe = "910017";
    private const float RewardSpacing = 2;

    /// <summary>The best first.</summary>
    private static readonly (string Recipe, float Rate, int Cap)[] clearBonuses =
        [("910009", 0.10f, 50), ("910008", 0.08f, 40), ("910007", 0.05f, 25)];

    /// <summary>The run is being settled, or its scene has gone: whoever awaited something goes no further.</summary>
    public bool IsRunOver => IsDestroyed || IsRunTerminating;

    private static GameGenerateManager Spawner => GameGenerateManager.Instance;

    public static int CountShardMarks(IEnumerable<MarkEntity?>? marks) =>
        marks?.Count(mark => mark?.numberEffect == NumberEffect.Shard) ?? 0;

    public async Task SpawnFinalLandRewards()
    {
        // A restored run may come here a second time: its bonuses are paid, but its marks may still have to be taken.
        if (Room.FinalLandBonusesApplied)
            SpawnUnclaimedExtras();
        else
            await SpawnFinalLandBonuses();
        if (IsRunOver)
            return;
        SpawnDropItemRewards(spawnRoomSelectWhenEmpty: true);
        await Guard.RunAsync(() => DataMgr.FireAsync(TriggerPoint.OnCrossroads));
        if (IsRunOver)
            return;
        Guard.Run(AchievementTrigger.OnCrossroad);
        // Set before the checkpoint below, so that the saved room already counts as rewarded.
        Room.RoomRewardsGenerated = true;
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardGenerated);
    }

    /// <summary>Once for each room. Nothing is saved meanwhile, so a restart finds all of them paid or none.</summary>
    public async Task SpawnFinalLandBonuses()
    {
        CurrentRoomData room = Room;
        if (room.FinalLandBonusesApplied)
            return;
        // Set before the first await, so a second call made while the bonuses are still running
        // returns at once instead of paying twice.
        room.FinalLandBonusesApplied = true;
        using IDisposable quiet = GameSaveData.SuppressAutoCheckpoints();
        // The order matters: the clear bonus is a share of the crystals held, so it is reckoned
        // before the shards add theirs.
        Func<Task>[] bonuses = [RecoverByHelmet, ApplyRoomClearCrystalBonusAsync, ProcessShardNumberEffectAsync, OpenMarketAsync];
        // TakeWhile is lazy, so the run is checked anew before each bonus, after the one before it
        // has finished.
        foreach (Func<Task> bonus in bonuses.TakeWhile(_ => !IsRunOver))
            await Guard.RunAsync(bonus);
        if (IsRunOver)
            return;

        // Last, since a claim saves.
        room.MarkRewardGenerated |= room.DropItems.Count > 0;
        // If the player leaves with this still set, SelectNextRoomCoreAsync clears it and heals on
        // the way out.
        room.EndLandHealPending = room.RoomType == RoomType.WORKSHOP;
        SpawnUnclaimedExtras();
    }

    public void SpawnDropItemRewards(bool spawnRoomSelectWhenEmpty)
    {
        if (IsLastRoom)
            return;
        List<ResolvedDropItem> drops = Room.DropItems;
        if (drops.Count == 0 && spawnRoomSelectWhenEmpty)
            ShowRoomCards();
        foreach ((int index, ResolvedDropItem drop) in drops.Index())
        {
            // Centres the row on x = 0: three drops stand at -2, 0 and 2, two at -1 and 1. A drop
            // that cannot be spawned is claimed unseen and leaves its place empty.
            if (Spawner.SpawnReward(drop.Type, buffType: drop.BuffType, rewardIndex: index) is { } reward)
                reward.LocalPosition = new Vector3((index - (drops.Count - 1) / 2f) * RewardSpacing, 0, -1);
            else
                RewardManager.Instance.ClaimUnseenAsync(drop).Forget();
        }
    }

    public async Task RecoverByHelmet()
    {
        float health = WarriorsChoiceManager.StatOf(EquipmentType.Helmet);
        if (health <= 0 || IsLastRoom)
            return;
        UiPresentTool.showSystemToast("头盔恢复", 1).Forget();
        await Player.ModifyHealthPoints(health);
    }

    public async Task ApplyRoomClearCrystalBonusAsync()
    {
        (_, float rate, int cap) = clearBonuses.FirstOrDefault(bonus => AlchemyWorkshopManager.IsCompleted(bonus.Recipe));
        // The cast drops fractions: at 0.10, 600 crystals give 60, capped to 50, and 9 give
        // nothing. With no recipe completed the tuple is all zeros, so the method ends below.
        int crystals = Math.Min((int)(Run.CrystalCount * rate), cap);
        if (crystals < 1)
            return;
        await (ObjectFlyAnimator.InstanceOrNull is { } animator
            ? CrystalGainPresenter.GainNormalFromWorldAsync(crystals, animator.enemyFlyToBag.BurstCenter)
            : CrystalGainPresenter.GainNormalWithoutAnimationAsync(crystals, CrystalGainSourceKind.RoomReward));
        Log.Info($"[RoomClear] 通关房间额外获得 {crystals} 点奇物水晶 ({rate * 100:0}%, 上限{cap})");
    }

    public Task ProcessShardNumberEffectAsync()
    {
        int shards = CountOwnShards();
        int crystals = shards * MarkRewardValues.CrystalPerBottleShard;
        return Room.HasCombat ? CrystalGainPresenter.GainNormalFromBottleAsync(crystals, shards) : Task.CompletedTask;
    }

    /// <summary>
    /// Counts the live deck across its piles, hand and equipped slots once it is initialized,
    /// otherwise the run's stored marks; a missing container counts as 0.
    /// </summary>
    private static int CountOwnShards() => CountShardMarks(MarkDeckService.InstanceOrNull is { IsInitialized: true } deck
        ? deck.DrawPile.Concat(deck.DiscardPile).Concat(deck.Hand).Concat(deck.EquippedSlots)
        : Run.MarkContainerSo?.MarkEntities);

    public async Task ApplyRoomClearVoidShopOrb()
    {
        if (AlchemyWorkshopManager.IsCompleted(ShopOrbRecipe)
            && await DungeonInventoryManager.Instance.ObtainItemByOid(DungeonInventoryManager.ShopOrbOid, 1))
            Log.Info($"[RoomClear] 配方{ShopOrbRecipe}生效，获得命运变换球x1");
    }

    private async Task OpenMarketAsync()
    {
        if (Room.RoomType != RoomType.TRADE)
            return;
        // Guarded by itself, so a failing orb does not keep the shop button from appearing.
        await Guard.RunAsync(ApplyRoomClearVoidShopOrb);
        BattleViews.OnScreen(screen => screen.ActiveShopBtn());
    }

    private void SpawnUnclaimedExtras()
    {
        if (IsLastRoom)
            return;
        // A mark that cannot be shown is claimed unseen, so the player does not lose it.
        if (Room is { MarkRewardGenerated: true, MarkRewardClaimed: false } && Spawner.SpawnMark() == null)
            RewardManager.Instance.ClaimUnseenAsync(drop: null).Forget();
        if (Room is { RoomType: RoomType.WORKSHOP, EndLandHealPending: true })
            Spawner.SpawnEndLandHeal();
    }
}
