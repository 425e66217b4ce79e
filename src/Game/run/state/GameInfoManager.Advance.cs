namespace KelmoroScript.SceneSystem;

// From room to room, and after a boss into the next location.
public sealed partial class GameInfoManager
{
    private static readonly IReadOnlyList<int> LavaBossOids = [Guardians.SixFingers, Guardians.WormKing];
    private static readonly IReadOnlyList<int> PoisonBossOids = [Guardians.PhantomPrince, Guardians.HolyMonk];
    private static readonly IReadOnlyList<int> SpiderBossOids = [Guardians.SpiderMother];
    private static readonly IReadOnlyList<int> RockBossOids = [Guardians.RockCrown, Guardians.StoneKing];

    public static int PickBossOid(IReadOnlyList<int>? oids) => oids is { Count: > 0 } ? Chance.Rules.Pick(oids) : 0;

    /// <summary>The saved boss if it lives in the location, or else one that does.</summary>
    public static int NormalizeCurrentLocationBossOid(int savedOid, EnemyLocation location) =>
        BossesOf(location).Contains(savedOid) ? savedOid : PickBossOid(BossesOf(location));

    /// <summary>Null for what is no boss.</summary>
    public static EnemyLocation? LocationOfBoss(int oid)
    {
        foreach (EnemyLocation location in Enum.GetValues<EnemyLocation>())
        {
            if (BossesOf(location).Contains(oid))
                return location;
        }
        return null;
    }

    public static EnemyLocation LocationOfRoom(int roomIndex) => (EnemyLocation)RoomConfigLoader.GetZoneFromRoomIndex(roomIndex);

    public bool IsBossRoom() => GamePlayInfo?.CurrentGameData?.CurrentRoomData.RoomType == RoomType.BOSS;

    /// <summary>
    /// Enters the room of the chosen card and saves; after the last boss nothing happens.
    /// It either fails before anything has changed, or arrives.
    /// </summary>
    public async Task LoadNextRoom(RoomSelectParam card)
    {
        if (IsBossRoom() && Save.RoomIndex >= FinalRoomIndex)
            return;
        ArgumentNullException.ThrowIfNull(card);
        // A write on the way would pair the next room's index or land with the old room.
        using IDisposable quiet = GameSaveData.SuppressAutoCheckpoints();
        if (IsBossRoom())
            await LoadNextLocation();
        Save.RoomIndex++;
        await Guard.RunAsync(() => ChangeBackdropAsync(card.RoomType));
        if (MarkDeckService.InstanceOrNull is { } deck)
            Guard.Run(deck.OnEnterRoom);
        GenerateCurrentRoomData(card);
        // Put off into the coming fight, the checkpoint would never be written.
        await GameSaveData.ChangesEndAsync();
        SaveGameData(card);
    }

    public async Task LoadNextLocation()
    {
        EnemyLocation next = Data.CurrentLocation < EnemyLocation.Rock ? Data.CurrentLocation + 1 : EnemyLocation.Rock;
        await LoadLocationEnemies(next);
        Data.CurrentLocation = next;
        LoadCurrentLocationBoss();
        if (DungeonShopManager.InstanceOrNull is { } shop)
            Guard.Run(shop.AddSpecialItemListToShopList);
        await PayPendingNextZoneCrystalsAsync();
    }

    /// <summary>Pays what events promised for the next zone. If nothing arrives, it stays promised.</summary>
    public async Task PayPendingNextZoneCrystalsAsync()
    {
        int promised = Save.PendingNextZoneCrystals;
        if (promised < 1)
            return;
        bool hasArrived = false;
        Save.PendingNextZoneCrystals = 0;
        try
        {
            await CrystalGainPresenter.GainWithPresentationAsync(
                promised, isExtra: false, new CrystalGainContext(CrystalGainSourceKind.RoomReward), onApplied: _ => hasArrived = true);
            UiPresentTool.showSystemToast($"跨区回报：奇物水晶 +{promised}", 3, 1.5f).Forget();
        }
        catch (Exception failure)
        {
            Log.Error("[GameInfoManager] Failed to pay the crystals of the last zone", failure);
            if (!hasArrived)
                Save.PendingNextZoneCrystals += promised;
        }
    }

    public void LoadCurrentLocationBoss()
    {
        if (BossesOf(Data.CurrentLocation) is { Count: > 0 } bosses)
            Run.CurrentLocationBossOid = PickBossOid(bosses);
    }

    /// <summary>The checkpoint from which a restart rebuilds the room.</summary>
    public void SaveGameData(RoomSelectParam card)
    {
        Save.CurrentRoomSelectParam = card;
        Save.SaveRunCheckpoint(RunCheckpointReason.RoomSelected);
    }

    private static IReadOnlyList<int> BossesOf(EnemyLocation location) => location switch
    {
        EnemyLocation.Shadow => [Guardians.LampEater],
        EnemyLocation.Lava => LavaBossOids,
        EnemyLocation.Poison => PoisonBossOids,
        EnemyLocation.Spider => SpiderBossOids,
        EnemyLocation.Rock => RockBossOids,
        _ => [],
    };

    private async Task ChangeBackdropAsync(RoomType kind)
    {
        BackgroundType ground = BattleEffectController.GetInitialRoomBackgroundType(kind);
        if (BattleEffectController.InstanceOrNull is { backgroundManager: { } backdrop })
            await backdrop.ChangeLocationAsync(Data.CurrentLocation, kind == RoomType.BOSS, ground);
    }
}
