/*
 * Builds a panel with two tabs and shows one sub-panel at a time. Build makes the sheet, the tabs
 * and both sub-panels, and OnEnabled then blocks the world, takes the pending tab and hands it to
 * SwitchTab. A tap on a tab goes through OpenWithTab, which adds a sound to the same switch.
 * ClosePanel closes the panel and then asks the hall to return to the main scene.
 */
namespace Game;

/// <summary>The wall of names: the achievements on one tab, all that has been met in the bottle on the other.</summary>
public sealed class CollectionUIPanelCtrl : BasePanel
{
    public enum TabType
    {
        Catalog = 0,
        Achievement = 1,
    }

    public const string CatalogTabName = "CatalogTab";
    public const string AchievementTabName = "AchievementTab";

    private const string Band = "house/wall";

    /// <summary>
    /// Set before the panel is enabled. OnEnabled reads it once and puts it back to Achievement.
    /// </summary>
    private static readonly GameLocal<TabType> pendingInitialTab = new(() => TabType.Achievement);

    public CatalogSubPanelCtrl catalogCtrl = null!;
    public AchievementSubPanelCtrl achievementCtrl = null!;

    private HouseTabs tabs = null!;

    /// <summary>Holds for the next opening only.</summary>
    public static TabType PendingInitialTab
    {
        get => pendingInitialTab.Value;
        set => pendingInitialTab.Value = value;
    }

    public TabType CurrentTab { get; private set; }

    /// <summary>Has the pictures of its first sight drawn in the background.</summary>
    public static void PreloadPictures()
    {
        Sprites.Find(Band);
        AchievementPieceUI.PreloadStyles();
    }

    public void SwitchTab(TabType tab)
    {
        CurrentTab = tab;
        bool isCatalog = tab == TabType.Catalog;
        catalogCtrl.Object.Active = isCatalog;
        achievementCtrl.Object.Active = !isCatalog;
        // The tab bar was built with the achievements first, so its positions run opposite to the
        // enum's values: Catalog is 0 in the enum but 1 here.
        tabs.Select(isCatalog ? 1 : 0);
        if (isCatalog)
            catalogCtrl.Refresh();
        else
            achievementCtrl.Refresh();
        RuntimeMemoryProbe.Log($"Collection after build ({tab})");
    }

    public void OpenWithTab(TabType tab)
    {
        AudioManager.PlaySfx("Mat_Paper");
        SwitchTab(tab);
    }

    public override void ClosePanel()
    {
        AudioManager.PlaySfx("UI_Cancel");
        base.ClosePanel();
        HallRootUIPanelCtrl.ReturnToMainScene();
    }

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("Collection open start");
        World.Block(this);
        TabType first = PendingInitialTab;
        // Reset only after the value was read, or the wish would be lost; without the reset the
        // next opening would show the same tab again.
        PendingInitialTab = TabType.Achievement;
        SwitchTab(first);
    }

    protected override void OnDisabled() => World.Unblock(this);

    [Template(PlayerRoomUIPanels.collectionUIPanel)]
    private static void Build(SceneObject root)
    {
        // The sheet's opening must stand before the panel is enabled: the first reveals wait for it.
        SceneObject content = root.AsPage()
            .HouseSheet(CollectionWords.All.title, Band, () => root.Get<CollectionUIPanelCtrl>()!.ClosePanel());
        // SwitchTab uses the tabs and both sub-panels, so these must be set before OnEnabled runs.
        root.Add<CollectionUIPanelCtrl>(panel =>
        {
            panel.tabs = HouseTabs.AddTo(content, (60, 334, 1080, 92),
                (AchievementTabName, CollectionWords.All.achievements, () => panel.OpenWithTab(TabType.Achievement)),
                (CatalogTabName, CollectionWords.All.catalog, () => panel.OpenWithTab(TabType.Catalog)));
            panel.achievementCtrl = AchievementSubPanelCtrl.AddTo(content);
            panel.catalogCtrl = CatalogSubPanelCtrl.AddTo(content);
        });
    }
}
