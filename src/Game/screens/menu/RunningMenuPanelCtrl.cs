/*
 * Fills the menu each time it is enabled and holds play until it is disabled. OnEnabled blocks the
 * world, pauses the run and passes the current room to SetMenuInfo, which writes the labels and
 * bars and rebuilds both grids; OnDisabled undoes the block and the pause. The end of a run closes
 * the menu in two ways: EndGame when the player confirms it, OnStep when the run is already
 * terminating.
 */
namespace Game;

/// <summary>A rest in the run: where the player is, what was gathered, who lives here. Play halts meanwhile.</summary>
public sealed partial class RunningMenuPanelCtrl : BasePanel
{
    /// <summary>
    /// The order here is the order in the enemy grid, and the frame tells the rank.
    /// </summary>
    private static readonly (EnemyCategory Category, ItemRarityEnum Frame)[] ranks =
    [
        (EnemyCategory.Minion, ItemRarityEnum.Common),
        (EnemyCategory.Elite, ItemRarityEnum.Rare),
        (EnemyCategory.Boss, ItemRarityEnum.Legendary),
    ];

    public Label locationValueText = null!;
    public Label currentDescriptionText = null!;
    public Label locationPercent = null!;
    public Slider locationSlider = null!;
    public Label roomTypeText = null!;
    public Label roomPercent = null!;
    public Slider roomSlider = null!;
    public SceneObject noItemText = null!;
    public SceneObject itemRoot = null!;
    public SceneObject areaEnemyRoot = null!;
    public SceneObject endGamePanel = null!;

    public override bool ReleasePrefabOnClose => false;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    public void SetMenuInfo(EnemyLocation location, int roomIndex, RoomType roomType, int currentEnemyIndex, int enemyCount)
    {
        EnemyLocationConfig? land = RoomConfigLoader.GetEnemyLocationConfig(location);
        if (land is null)
            Log.Warning($"[RunningMenuPanelCtrl] EnemyLocation {location} 未在 roomConfig.json 中配置。");
        locationValueText.Text = TextOr(land?.locationName, $"{location}");
        currentDescriptionText.Text = TextOr(land?.locationDescription, "区域描述。");

        // An index of 0 or less counts as room 1.
        int roomInLand = RoomConfigLoader.GetRoomInZone(Math.Max(1, roomIndex));
        locationPercent.Text = $"{locationValueText.Text}-{roomInLand}";
        locationSlider.Value = Percent(roomInLand, RoomConfigLoader.RoomsPerZone) / 100f;
        roomTypeText.Text = TextOr(RoomConfigLoader.GetTypeConfig(roomType)?.displayName, "房间类型");
        roomPercent.Text = $"{Percent(currentEnemyIndex, enemyCount)}%";
        roomSlider.Value = Percent(currentEnemyIndex, enemyCount) / 100f;

        ShowItems(GameManager.GetObtainedItems());
        PopulateAreaEnemies(location);
    }

    public void OpenEndGamePanel() => endGamePanel.Active = true;

    /// <summary>Closing comes first: it brings the run's speed back, and the settlement is not to have that.</summary>
    public void EndGame()
    {
        ClosePanel();
        GameManager.Instance.LeaveRunAsync().Forget();
    }

    protected override void OnEnabled()
    {
        // The block comes before the check for a run because OnDisabled lifts it in either case.
        World.Block(this);
        if (GameManager.InstanceOrNull is not { } flow)
        {
            Log.Warning("[RunningMenuPanelCtrl] There is no run to tell of.");
            return;
        }
        flow.PauseGame(this);
        CurrentRoomData room = GameInfoManager.Instance.getCurrentRoomInfo();
        // Less one, so that the current enemy is not counted as done: number 3 of 4 gives 2 * 100
        // / 4 = 50%.
        SetMenuInfo(Run.CurrentGameData.CurrentLocation, Run.GameSaveData.RoomIndex, room.RoomType,
            room.CurrentMinionEnemyIndex - 1, room.MinionEnemyCount);
    }

    // A blow that was already on its way may end the run behind the menu.
    protected override void OnStep()
    {
        if (GameManager.InstanceOrNull is not { IsRunTerminating: true } flow)
            return;
        // Closing leads to ResumeGame, which brings the run's speed back, so the normal speed is
        // set after it.
        ClosePanel();
        flow.RestoreNormalSpeed();
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        if (GameManager.InstanceOrNull is { } flow)
            flow.ResumeGame(this);
    }

    private static string TextOr(string? text, string otherwise) => string.IsNullOrEmpty(text) ? otherwise : text;

    /// <summary>
    /// Whole percent, rounded down and never below 0: 1 of 3 gives 33, -1 of 4 gives 0. A total of
    /// 0, or a current that has reached the total, gives 100, so a room without enemies reads as
    /// done.
    /// </summary>
    private static int Percent(int current, int total) => current < total && total > 0 ? Math.Max(0, current * 100 / total) : 100;

    private void ShowItems(List<Item> items)
    {
        // Slots of an earlier call go first, or they would stand beside the new ones.
        itemRoot.Clear();
        noItemText.Active = items.Count == 0;
        foreach (Item item in items)
            ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(itemRoot, "Item", (0, 0, CellSize, CellSize)).InitItemSlot(item);
    }

    private void PopulateAreaEnemies(EnemyLocation location)
    {
        areaEnemyRoot.Clear();
        foreach ((EnemyCategory category, ItemRarityEnum frame) in ranks)
        {
            foreach (EnemyJsonData enemy in EnemyDataLoader.GetEnemyDataByCategoryAndLocation(category, location))
                AddEnemy(enemy, frame);
        }
    }
}
