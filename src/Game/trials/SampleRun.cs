namespace Game;

/// <summary>A run without sign-in, town and loading screen: for tests, step scenes and the bench.</summary>
public static class SampleRun
{
    public const string UserId = "sample";
    public const int ApprenticeBottle = MarkContainerSelectionService.StartingContainerOid;

    /// <summary>A fresh run in its first room, with all gods, the bottle's marks and the managers of blessings and the bag.</summary>
    public static GamePlayInfo Start(string userId = UserId, int bottleOid = ApprenticeBottle)
    {
        GameInfoManager manager = SignIn(userId);
        manager.PrepareFreshRunState();
        GamePlayInfo run = GamePlayInfo.Current;
        MarkContainerSO? bottle = AddressableResourceLoader<MarkContainerSO>.Instance.GetResource(bottleOid);
        run.SetStartGameData(0, 0, [], BuffConfiguration.BuffLogicMappings.Keys, [], bottle);
        run.MarkContainerSo = run.GameSaveData.MarkContainerSo = bottle;
        run.GameSaveData.SelectedBuffTypes = [.. run.BuffTypes];
        run.GameSaveData.IsNewGame = false;
        Finish(manager.LoadGameData());
        manager.ResetTempRoomMarkEntities();
        return run;
    }

    /// <summary>The user's saved run, as a restart finds it.</summary>
    public static GamePlayInfo Resume(string userId = UserId)
    {
        GameInfoManager manager = SignIn(userId);
        GamePlayInfo run = GamePlayInfo.Current;
        Finish(manager.RestoreGameData());
        manager.RestoreBuff();
        GameInfoManager.CompleteDungeonRunRestore();
        return run;
    }

    /// <summary>Lets the run offer every blessing of the content, whether its effect exists or not.</summary>
    public static void OfferEveryBlessing()
    {
        foreach (RogueBuffBase buff in Assets.Addresses<RogueBuffBase>().Select(Assets.Get<RogueBuffBase>).OfType<RogueBuffBase>())
            GameInfoManager.Instance.TryAddBuffToPool(buff.rogueType, buff);
    }

    /// <summary>
    /// Walks the run anew from its first room to its last, taking any card, without fights and without saving.
    /// Yields the index of each room while it is the current one.
    /// </summary>
    public static IEnumerable<int> Wander(ulong seed)
    {
        GameInfoManager manager = GameInfoManager.Instance;
        GameSaveData save = GamePlayInfo.Current.GameSaveData;
        Chance.Rules.Reseed(seed);
        save.ResetData();
        RoomSelectParam card = manager.BuildFirstRoomParam();
        for (int index = 1; index <= GameInfoManager.FinalRoomIndex; index++)
        {
            save.RoomIndex = index;
            manager.GenerateCurrentRoomData(card);
            yield return index;
            card = Chance.Rules.Pick(manager.getRoomList());
        }
    }

    private static GameInfoManager SignIn(string userId)
    {
        StartUp.LoadAll();
        DataMgr.HasToldEverything = true;
        Ensure<RogueActionHandler>();
        Ensure<RogueManager>();
        Ensure<DungeonInventoryManager>();
        Ensure<BuffManager>().resetManagerQueue();
        GameInfoManager manager = GameInfoManager.Ensure();
        manager.AfterUserLogin(new RunSaveFile(App.Current.Data.Path, userId));
        return manager;
    }

    private static T Ensure<T>() where T : GameManagerBase<T>, new() =>
        GameManagerBase<T>.InstanceOrNull is { } known ? known : new SceneObject(typeof(T).Name).Add<T>();

    // Texts, definitions and templates load inside the call that asks for them.
    private static void Finish(Task load)
    {
        if (!load.IsCompleted)
            throw new InvalidOperationException("A sample run can't wait for a delayed asset.");
        load.GetAwaiter().GetResult();
    }
}
