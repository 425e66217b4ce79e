namespace Game;

/// <summary>What always lies over the town: the way back, the purse and the settings.</summary>
public sealed class HallRootUIPanelCtrl : Component
{
    public const string BackButton = "BackToTown";
    public const string SettingsButton = "TownSettings";

    private static readonly string[] PanelsToCloseOnBack =
    [
        TownUIPanels.alchemyWorkshopPanel, TownUIPanels.shopPanel, TownUIPanels.warriorsChoicePanel, PlayerRoomUIPanels.stockUIPanel,
        PlayerRoomUIPanels.collectionUIPanel,
    ];

    /// <summary>It is the first thing on its canvas, so that every panel covers it.</summary>
    public static void AddTo(SceneObject canvas)
    {
        SceneObject page = new SceneObject(nameof(HallRootUIPanelCtrl), canvas).AsPage();
        HallRootUIPanelCtrl controls = page.Add<HallRootUIPanelCtrl>();
        page.RoundButton(BackButton, (24, 40, 104, 104), "anticlockwise-rotation", controls.BackToSceneView).Sounding("UI_Cancel");
        MoneyBalanceGemModule.AddTo(page, (160, 52, 880, 80));
        page.RoundButton(SettingsButton, (1072, 40, 104, 104), "settings-knobs", controls.OpenSettingsPanel);
    }

    public static void CloseSpecificPanels()
    {
        foreach (string name in PanelsToCloseOnBack)
        {
            if (GlobalUIManager.Instance.panelDic.GetValueOrDefault(name) is not { } panel)
                continue;
            Log.Info($"[HallRootUIPanelCtrl] 关闭 Panel: {name}");
            panel.ClosePanel();
        }
    }

    /// <summary>For a building's panel that closes: turns the rings home, shows what has been unlocked and lets the town speak.</summary>
    public static void ReturnToMainScene()
    {
        if (RingRotationManager.InstanceOrNull is { } rings)
            rings.ReturnToHome(() => EnterTownAsync().Forget());
    }

    public void OpenSettingsPanel() =>
        GlobalUIManager.Instance.OpenOrFocusPanelWithOverlayCanvas(PlayerRoomUIPanels.settingsUIPanel).Forget();

    public void BackToSceneView()
    {
        CloseSpecificPanels();
        ReturnToMainScene();
    }

    private static Task EnterTownAsync()
    {
        if (SceneInteractionController.InstanceOrNull is { } registry)
            registry.SwitchToView(SceneViewLayer.MainSceneView);
        return DataMgr.FireAsync(TriggerPoint.OnEnterTown);
    }
}
