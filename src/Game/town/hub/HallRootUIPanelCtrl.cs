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

    /// <summary>No panel is open, the rings stand still and taps reach the houses.</summary>
    public static bool IsTownAtRest => RingRotationManager.InstanceOrNull is { IsAnimating: false } && !World.IsBlocked
        && GlobalUIManager.Instance is { IsAnyPanelOpening: false, panelDic.Count: 0 };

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
            if (GlobalUIManager.Instance.panelDic.GetValueOrDefault(name).IfAlive() is not { } panel)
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

    public void OpenSettingsPanel()
    {
        // A house to which the rings are turning would open over them.
        if (!World.IsBlocked)
            GlobalUIManager.Instance.OpenOrFocusPanelWithOverlayCanvas(PlayerRoomUIPanels.settingsUIPanel).Forget();
    }

    public void BackToSceneView()
    {
        CloseSpecificPanels();
        ReturnToMainScene();
    }

    private static async Task EnterTownAsync()
    {
        if (SceneInteractionController.InstanceOrNull is { } registry)
            registry.SwitchToView(SceneViewLayer.MainSceneView);
        // Not over the settings, which open while the rings turn.
        await Time.Until(() => IsTownAtRest || RingRotationManager.InstanceOrNull is not { IsAnimating: false });
        if (!IsTownAtRest)
            return; // The player has gone to another house; leaving it gives the town its next chance.

        Task story = DataMgr.FireAsync(TriggerPoint.OnEnterTown);
        await Time.Until(() => story.IsCompleted || NarrativeDetailPanel.Instance != null);
        // The first tap is meant for the house that the speech has just covered.
        if (NarrativeDetailPanel.Instance is { } speech)
            Settling.Begin(speech.Object);
        await story;
    }
}
