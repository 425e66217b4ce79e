/*
 * Keeps the choices for the next run on display and starts or resumes it. OnEnabled subscribes to
 * the bottle, spirit and scent events, takes over the gods of an unfinished run and paints
 * everything; the handlers then repaint just what their event touches. Gods and consumables lie in
 * public lists, and ShowReadyData brings the marks and the notice in line with them. StartDungeon
 * writes all choices into GamePlayInfo before the scene changes, while RestoreDungeon leaves the
 * run's data as it is. Both leave through SetOutAsync, and isLeaving keeps a second call out.
 */
namespace Game;

/// <summary>The edge of the hatch: shows what the next run takes along, hands that to the run model and sets out.</summary>
public sealed partial class HuntedPanelCtrl : BasePanel
{
    public const string SpiritUnlockRecipeId = "910016";
    public const string MagicScentUnlockRecipeId = "910025";
    public const string StartButton = "StartDungeon";
    public const string RestoreButton = "RestoreDungeon";

    public MarkContainerSwitcher containerSwitcher = null!;
    public SceneObject SpriteRoot = null!;
    public Image spiritIcon = null!;
    public SceneObject magicScentRoot = null!;
    public Label MagicHeatProgressText = null!;
    public Slider MagicHeatProgressSlider = null!;
    public Label godsNotice = null!;
    public Button startBtn = null!;
    public Button restoreBtn = null!;
    public List<SceneObject> buffTypesCheck = [];
    public List<SceneObject> consumablesCheck = [];

    public Image? chaosLevelImage;
    public Image? curseLevelImage;
    public List<SceneObject> bgEffects = [];
    public int chaosLevelThreshold;
    public int curseLevelThreshold;
    public List<DungeonInfoSO> dungeonList = [];

    public List<BuffType> selectedBuffTypes = [];
    public List<ItemSO> selectedConsumables = [];

    private int currentChaosLevel;
    private int currentCurseLevel;
    private bool isLeaving;

    /// <summary>What the town's store holds that could be taken along.</summary>
    public static List<ItemSO> consumablesList => InventoryManager.Ensure().GetInventoryItems(ItemTypeEnum.CONSUMABLE, SecondTypeEnum.ALL)
        .FindAll(item => item.isDungeonConsumable && item.oId != DungeonInventoryManager.ShopOrbOid);

    public DungeonInfoSO? CurrentDungeon { get; set; }

    /// <summary>
    /// Spirits and scents open with their recipes; any other type, such as the bottle, is open from
    /// the start. The template uses the same answer to place the blocks.
    /// </summary>
    public static bool CanOpenReadySelectionPanel(ReadyBattleSelectionPanelType type) => type switch
    {
        ReadyBattleSelectionPanelType.Spirit => AlchemyWorkshopManager.IsCompleted(SpiritUnlockRecipeId),
        ReadyBattleSelectionPanelType.MagicScent => AlchemyWorkshopManager.IsCompleted(MagicScentUnlockRecipeId),
        _ => true,
    };

    /// <summary>After a selection panel has closed. Any of them may have changed more than its own choice.</summary>
    public void RefreshReadySelectionDisplay()
    {
        containerSwitcher.RefreshCurrent();
        // The blocks are switched before the refreshes below, because RefreshSpiritDisplay reads
        // SpriteRoot.Active.
        SpriteRoot.Active = CanOpenReadySelectionPanel(ReadyBattleSelectionPanelType.Spirit);
        magicScentRoot.Active = CanOpenReadySelectionPanel(ReadyBattleSelectionPanelType.MagicScent);
        RefreshSpiritDisplay();
        RefreshMagicScentDisplay();
    }

    /// <summary>
    /// Has to be called after a change to the lists of gods or consumables, as they raise no event
    /// of their own.
    /// </summary>
    public void ShowReadyData()
    {
        Light(buffTypesCheck, selectedBuffTypes.Count);
        Light(consumablesCheck, selectedConsumables.Count);
        RefreshGodsNotice();

        static void Light(List<SceneObject> marks, int count)
        {
            // Marks light up from the first: a count of 2 lights 0 and 1, and a count above the
            // number of marks lights them all.
            foreach ((int index, SceneObject mark) in marks.Index())
                mark.Active = index < count;
        }
    }

    public void StartDungeon()
    {
        if (isLeaving)
            return;
        // Without a current bottle the starting one is taken. If that is missing too, a toast says
        // so and the panel stays open, with nothing written to the run.
        MarkContainerSO? bottle = containerSwitcher.RefreshCurrent()
            ?? MarkContainerSelectionService.GetContainerSO(MarkContainerSelectionService.StartingContainerOid);
        if (bottle is null)
        {
            UiPresentTool.showSystemToast("没有可用的瓶子").Forget();
            return;
        }
        // The run takes a list, which here holds one spirit or none.
        SpiritSO[] spirits = SpiritManager.Instance.GetSelectedSpiritSO() is { } spirit ? [spirit] : [];
        // Must come before SetOutAsync, so that the run model is filled when the next scene loads.
        GamePlayInfo.Current.SetStartGameData(
            currentChaosLevel, currentCurseLevel, spirits, selectedBuffTypes, selectedConsumables, bottle);
        SetOutAsync("开始游戏").Forget();
    }

    /// <summary>
    /// Sets no start data, which would replace that of the unfinished run.
    /// </summary>
    public void RestoreDungeon()
    {
        if (!isLeaving)
            SetOutAsync("继续游戏").Forget();
    }

    protected override void OnEnabled()
    {
        World.Block(this);
        containerSwitcher.OnContainerChanged += OnContainerChanged;
        SpiritManager.OnSelectionChanged += OnSpiritsChanged;
        MagicScentManager.OnSelectionChanged += OnScentsChanged;
        startBtn.Object.Active = !GameLoadManager.HasUnfinishedRun;
        restoreBtn.Object.Active = GameLoadManager.HasUnfinishedRun;
        // A copy, so that a change to the panel's list does not reach the saved run. It has to be
        // made before ShowReadyData, which counts the list.
        if (GameLoadManager.HasUnfinishedRun)
            selectedBuffTypes = [.. GamePlayInfo.Current.GameSaveData.SelectedBuffTypes];
        RefreshReadySelectionDisplay();
        ShowReadyData();
        InitLevel();
    }

    /// <summary>
    /// Undoes OnEnabled step by step. The two managers' events are static and would go on calling a
    /// closed panel, and a second opening would subscribe it twice.
    /// </summary>
    protected override void OnDisabled()
    {
        World.Unblock(this);
        containerSwitcher.OnContainerChanged -= OnContainerChanged;
        SpiritManager.OnSelectionChanged -= OnSpiritsChanged;
        MagicScentManager.OnSelectionChanged -= OnScentsChanged;
    }

    /// <summary>
    /// The heat is repainted along with the bottle, since the scents' data is kept for each bottle.
    /// </summary>
    private void OnContainerChanged(MarkContainerSO bottle) => RefreshMagicScentDisplay();

    private void OnScentsChanged(List<MagicScentData> scents) => RefreshMagicScentDisplay();

    private void OnSpiritsChanged(List<long> spirits)
    {
        RefreshSpiritDisplay();
        PressFeedback.Punch(spiritIcon.Object);
    }

    private void RefreshSpiritDisplay() => spiritIcon.Show(
        SpriteRoot.Active ? ReadySpriteObjectScript.FigureOf(SpiritManager.Instance.GetSelectedSpiritDatas().FirstOrDefault()) : null);

    /// <summary>
    /// Reads the current heat itself rather than from an event, so that scent changes, bottle
    /// changes and closed selection panels can share it.
    /// </summary>
    private void RefreshMagicScentDisplay()
    {
        int heat = MagicScentPanelCtrl.CurrentHeat;
        MagicHeatProgressSlider.Value = heat;
        MagicHeatProgressText.Text = MagicScentPanelCtrl.HeatText(heat);
    }

    // Only the picked gods' blessings enter the run, which nothing inside it would explain.
    private void RefreshGodsNotice()
    {
        // A single picked god with a grace is enough to avoid the warning. With none picked it
        // does not apply either, as that means all gods.
        bool lacksGraces = selectedBuffTypes.Count > 0
            && !selectedBuffTypes.Exists(god => BuffConfiguration.BuffLogicMappings[god].Contains(BuffLogicType.GraceBuff));
        // The first case that fits wins: an unfinished run, then missing graces, then the number
        // picked. None gives allGods, one to six give someGods, and all seven leave the notice
        // empty.
        godsNotice.Text = GameLoadManager.HasUnfinishedRun ? Words.runGoesOn
            : lacksGraces ? Words.noGraces
            : selectedBuffTypes.Count == 0 ? Words.allGods
            : selectedBuffTypes.Count < gods.Length ? Words.someGods
            : "";
        godsNotice.Color = lacksGraces ? Palette.Loss : Palette.Secondary;
    }

    private async Task SetOutAsync(string purpose)
    {
        // Set before the first await, so a second tap finds it already true. The finally block
        // clears it even if the switch fails, and the buttons work again.
        isLeaving = true;
        Log.Info($"<color=yellow>[HuntedPanel] {purpose}，发起转场</color> ");
        try
        {
            await UITransitionManager.Instance.SwitchSceneAsync(UITransitionType.Fade, nameof(SceneName.GameLoadScene));
        }
        finally
        {
            isLeaving = false;
        }
    }
}
