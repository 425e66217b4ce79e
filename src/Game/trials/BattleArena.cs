namespace Game;

/// <summary>Starts a real run at a chosen fight, and plays turns in it: for tests, step scenes and trials.</summary>
public static class BattleArena
{
    public static BattleController Battle => BattleController.Instance;
    public static NormalEnemyController Enemy => Battle.currentEnemy!;
    public static PlayerStatusController Player => PlayerStatusController.Instance;
    public static List<MistNumber> Hand => MarkDeckService.Instance.GetHandMistNumbers();

    /// <summary>The planned enemy is beaten and counted; the room's rewards follow.</summary>
    public static bool IsWon => GamePlayInfo.Current.KilledEnemyNum > 0;
    public static bool IsLost => HasRunEndedBy(SettlementTriggerType.Death);
    public static bool IsOver => IsWon || IsLost;

    public static bool HasRunEndedBy(SettlementTriggerType end) =>
        GameManager.InstanceOrNull is { IsRunTerminating: true } && GamePlayInfo.Current.FinalSettlementType == end;

    /// <summary>Replaces the scene that stands; ends when the first hand is dealt and the battle waits for the player.</summary>
    public static async Task StartAsync(BattlePlan plan)
    {
        StartUp.LoadAll();
        DataMgr.HasToldEverything = !plan.HearsStories;
        CompleteRecipes(plan.Recipes);
        await PrepareRunAsync(plan);
        if (plan.HasViews)
            await App.Current.Scenes.Load(nameof(SceneName.DungeonRunningScene))!;
        else
            await App.Current.Scenes.Load(nameof(BattleArena), DungeonScenes.AddRules);

        await PlayerStatusManager.Instance.QueryPlayerStatusRoom();
        Player.healthPoints = Player.maxHealthPoints = plan.HealthPoints ?? Player.maxHealthPoints;
        Player.attackPower = plan.AttackPower ?? Player.attackPower;
        Player.actionPoint = plan.Energy ?? Player.actionPoint;
        Battle.WalksMapAlone = plan.Map is null;
        plan.BeforeFight?.Invoke();
        GameManager.Instance.OnStartGameActions += SkipOpening;
        GameManager.Instance.OnStartGameActions += () => GrantAsync(plan);
        BattleViews.OnScreen(screen => screen.ShowAllNumbers());
        if (!plan.HasViews)
            await StartUnseenAsync(isRestored: false);
        await Time.Until(() => IsOver || Battle.IsWaitingForPlayer || IsAtRoomEnd || plan.Map is not null && Battle.isCombatMapActive);
    }

    /// <summary>Restores the saved run without views; ends when the battle or the end of a room waits for the player.</summary>
    public static async Task RestoreUnseenAsync(Action? beforeFight = null)
    {
        GameLoadManager.EnsureRunModel();
        await GameInfoManager.Instance.RestoreGameData();
        await App.Current.Scenes.Load(nameof(BattleArena), DungeonScenes.AddRules);
        beforeFight?.Invoke();
        await StartUnseenAsync(isRestored: true);
        await Time.Until(() => Battle.IsWaitingForPlayer || IsAtRoomEnd || GameManager.Instance.IsRunTerminating);
    }

    /// <summary>A fresh copy of a blessing of the content.</summary>
    public static RogueBuffBase Blessing(int oid) => AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(oid)
        ?? throw new ArgumentException($"There is no blessing {oid}.");

    /// <summary>From now on the run offers no other blessings than these.</summary>
    public static void OfferOnly(params int[] oids)
    {
        var gods = GamePlayInfo.Current.CurrentGameData.BuffSODict.Values;
        foreach (List<RogueBuffBase> pool in gods.SelectMany(kinds => kinds.Values).SelectMany(rarities => rarities.Values))
            pool.Clear();
        foreach (RogueBuffBase blessing in oids.Select(Blessing))
            GameInfoManager.Instance.TryAddBuffToPool(blessing.rogueType, blessing);
    }

    /// <summary>Plain red marks with these numbers.</summary>
    public static List<MarkEntity> Marks(params int[] numbers) =>
        [.. numbers.Select((number, index) => new MarkEntity { uid = index + 1, markNumber = number, colorType = ColorType.Red })];

    /// <summary>Puts a mark of the hand into a slot, if the slot takes it.</summary>
    public static bool Slot(MistNumber mark, int slotIndex, bool selfDestructs = false)
    {
        if (WeaponManager.Instance.GetSlotUIController(slotIndex) is not { } slot || !slot.CanAcceptMark(mark))
            return false;
        slot.EquipMark(mark);
        if (selfDestructs)
            slot.SelfDestruct();
        return true;
    }

    /// <summary>Slots the first mark of the hand that has this number.</summary>
    public static bool Slot(int number, int slotIndex, bool selfDestructs = false) =>
        Slot(Hand.First(mark => mark.finalValue == number), slotIndex, selfDestructs);

    /// <summary>Ends when the player is asked again or the fight is over.</summary>
    public static Task EndTurnAsync()
    {
        GameManager.Instance.AttackEnemy();
        return Time.Until(() => IsOver || Battle.IsWaitingForPlayer);
    }

    /// <summary>Whether the fights of the room are over and what it pays lies there, or its cards.</summary>
    public static bool IsAtRoomEnd =>
        GameInfoManager.Instance.getCurrentRoomInfo() is { RoomRewardsGenerated: true } or { RoomChoicesGenerated: true }
        || RewardManager.Instance.rewardRoot!.GetInChildren<RewardItemClickCtrl>() is { isFirstReward: false, isMarkReward: false };

    /// <summary>At the end of a room, leaves its rewards for the next room, one with a fight if possible. Does nothing elsewhere.</summary>
    public static void PassOn()
    {
        if (GameManager.InstanceOrNull is { } flow && IsAtRoomEnd && GameInfoManager.Instance.getRoomList() is [var first, ..] cards)
            flow.SelectNextRoom(cards.Find(card => card.HasCombat) ?? first).Forget();
    }

    /// <summary>After a won fight: passes on, and ends when the next battle waits for the player.</summary>
    public static Task NextFightAsync() => Time.Until(() =>
    {
        PassOn();
        return GameManager.Instance.IsRunTerminating || Battle.IsWaitingForPlayer;
    });

    /// <summary>Wins the planned fight with blows that nothing withstands; ends when the room's rewards lie there.</summary>
    public static async Task WinAsync()
    {
        float attackPower = Player.attackPower;
        Player.HealthChangeCallbacks.Add(SpareAsync);
        // Some enemies rise again, hide behind others, or blind the player.
        while (!IsOver && !IsAtRoomEnd)
        {
            Player.attackPower = 1e9f;
            Player.SetAccurate(1);
            BattleViews.OnScreen(screen => screen.SetEndTurnButtonVisible(false, animateOnShow: false));
            await EndTurnAsync();
        }
        if (IsLost)
            throw new InvalidOperationException("The fight that was to be won is lost.");
        Player.HealthChangeCallbacks.Remove(SpareAsync);
        Player.attackPower = attackPower;
        BattleViews.OnScreen(screen => screen.ShowAllNumbers());
        await Time.Until(() => IsAtRoomEnd);
    }

    /// <summary>From the end of a room into one of this kind, whatever the cards offer.</summary>
    public static Task EnterRoomAsync(RoomType kind)
    {
        RoomSelectParam card = GameInfoManager.Instance.BuildRoomParam(kind);
        GameInfoManager.Instance.getRoomList().Add(card);
        return GameManager.Instance.SelectNextRoom(card);
    }

    /// <summary>The same into the room of this event; no other is rolled from then on.</summary>
    public static Task EnterEventRoomAsync(string eventId)
    {
        EventConfigData events = EventConfigLoader.GetConfig()!;
        EventConfigLoader.Use(new EventConfigData { events = events.events, sharedPool = [eventId] });
        return EnterRoomAsync(RoomType.EVENT);
    }

    // An enemy that strikes first, or as it dies, leaves the player one hit point.
    private static Task<int> SpareAsync(int change) => Task.FromResult(Math.Max(change, Math.Min(0, 1 - (int)Player.healthPoints)));

    private static void CompleteRecipes(IEnumerable<int> recipes)
    {
        foreach (int recipe in recipes)
            CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey($"{recipe}"), bool.TrueString);
    }

    private static Task SkipOpening()
    {
        if (BattleEffectController.InstanceOrNull is { } presenter)
            presenter.openingTimeline = null;
        return Task.CompletedTask;
    }

    private static async Task GrantAsync(BattlePlan plan)
    {
        GamePlayInfo run = GamePlayInfo.Current;
        if (plan.Blessings.Count > run.MaxGraceBuffNum)
            await run.ChangeGraceBuffCapacityAsync(plan.Blessings.Count - run.MaxGraceBuffNum);
        run.MaxConsumableNum = Math.Max(run.MaxConsumableNum, run.DungeonInventoryConsumables.Count + plan.Items.Count);
        foreach (int oid in plan.Blessings)
            await RogueManager.Instance.AddRogueBuff(Blessing(oid));
        foreach (int oid in plan.Items)
            await DungeonInventoryManager.Instance.ObtainItemByOid(oid, 1);
        // A blessing listens from the frame after its grant.
        if (plan.Blessings.Count > 0)
            await Time.NextFrame();
    }

    private static async Task PrepareRunAsync(BattlePlan plan)
    {
        GameLoadManager.EnsureRunModel();
        GamePlayInfo run = GamePlayInfo.Current;
        run.SelectedMarkContainer = AddressableResourceLoader<MarkContainerSO>.Instance.GetResource(plan.BottleOid);
        await GameLoadManager.startGame();
        run.IsFirstTimeEnterDungeon = false;
        if (plan.Marks is not null)
            run.RunMarkEntities = [.. plan.Marks.Select(mark => mark.Copy())];

        EnemyJsonData? enemy = plan.EnemyOid is { } oid ? EnemyDataLoader.GetEnemyData(oid) : null;
        bool isBoss = enemy is { category: EnemyCategory.Boss };
        run.GameSaveData.RoomIndex = plan.Room;
        run.CurrentGameData.CurrentLocation = isBoss ? enemy!.location : GameInfoManager.LocationOfRoom(plan.Room);
        GameInfoManager rooms = GameInfoManager.Instance;
        rooms.LoadCurrentLocationBoss();
        run.GameSaveData.CurrentRoomSelectParam = rooms.BuildRoomParam(isBoss ? RoomType.BOSS : RoomType.NORMAL);
        rooms.GenerateCurrentRoomData(run.GameSaveData.CurrentRoomSelectParam);
        if (isBoss)
            run.CurrentLocationBossOid = enemy!.oid;
        else
            rooms.getCurrentRoomInfo().CombatMap = plan.Map ?? MapOfOneFight(plan, enemy?.category ?? EnemyCategory.Minion);
    }

    private static CombatMapData MapOfOneFight(BattlePlan plan, EnemyCategory category) => new()
    {
        LayerCount = 2,
        AllNodes =
        [
            new(0, 0, 0)
            {
                Category = category, Enforcement = plan.Enforcement, ForcedEnemyOid = plan.EnemyOid ?? 0, IsSelectable = true,
                NextNodeIds = [1],
            },
            new(1, 1, 0) { IsRewardNode = true },
        ],
    };

    private static async Task StartUnseenAsync(bool isRestored)
    {
        WeaponUIController.CreateUnseen();
        await ForestSceneLoadScript.PreparePlayerAsync(isRestored);
        ForestSceneLoadScript.FillBottle();
        await GameManager.Instance.RunStartActionsAsync();
        await GameManager.Instance.OnStartRun();
    }
}
