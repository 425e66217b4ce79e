namespace Game;

/// <summary>A tap on its figure or on any of its badges opens the panel that explains the enemy.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    /// <summary>The lens with which an enemy's own rules can be read.</summary>
    public const string InfoRecipe = "910010";

    private const float InfoPanelGap = 10;

    public static bool IsEnemyInfoUnlocked() => AlchemyWorkshopManager.IsCompleted(InfoRecipe);

    public void OpenEnemyInfo()
    {
        if (!isInfoAvailable)
            return;
        isEnemyInfoRequested = true;
        lastOpenPointerX = App.Current.Pointer.Position.X;
        OpenEnemyInfoAsync().Forget();
    }

    /// <summary>Fills an open panel anew.</summary>
    public void RefreshEnemyInfoPanel()
    {
        if (enemyInfoPanel != null)
            enemyInfoPanel.SetPanel(GetVisibleEnemyInfoData(), enemyColorType);
    }

    /// <summary>Also takes back the wish for a panel that is still on its way.</summary>
    public void CloseEnemyInfo()
    {
        isEnemyInfoRequested = false;
        if (enemyInfoPanel != null)
            enemyInfoPanel.Object.Destroy();
        enemyInfoPanel = null;
    }

    /// <summary>When the player has fallen: the last words would lie over the panel.</summary>
    public void StopExplaining()
    {
        isInfoAvailable = false;
        CloseEnemyInfo();
    }

    /// <summary>Without the lens, one entry in the mist stands for all of the enemy's own rules.</summary>
    public List<EnemyDescription> GetVisibleEnemyInfoData() => IsEnemyInfoUnlocked()
        ? infoData
        : [.. infoData.Where(entry => entry.section != EnemyInfoSection.Conditional), CreateLockedEnemyInfoDescription()];

    private static EnemyDescription CreateLockedEnemyInfoDescription() => new()
    {
        section = EnemyInfoSection.Conditional,
        iconType = DescriptionIconType.ActionUnknown,
        title = EnemyInfoUICtrl.LockedTitle,
        content = "迷雾中",
    };

    private async Task OpenEnemyInfoAsync()
    {
        if (enemyInfoPanel == null && !isOpeningEnemyInfo)
            await LoadEnemyInfoPanel();
        RefreshEnemyInfoPanel();
        RepositionEnemyInfoPanel();
    }

    private async Task LoadEnemyInfoPanel()
    {
        isOpeningEnemyInfo = true;
        try
        {
            SceneObject? dialog = await GlobalUIManager.Instance.OpenDialogWithCameraCanvas(ForestMainUIPanels.enemyInfoPanel);
            if (dialog == null)
                return;
            if (IsRunning && isEnemyInfoRequested)
                enemyInfoPanel = dialog.Get<EnemyInfoPanelCtrl>();
            else
                dialog.Destroy();
        }
        finally
        {
            isOpeningEnemyInfo = false;
        }
    }

    /// <summary>Beside the figure, on the side away from the finger.</summary>
    private void RepositionEnemyInfoPanel()
    {
        if (enemyInfoPanel == null || spriteRenderer == null || Camera.Main is not { } camera)
            return;
        Rect body = spriteRenderer.Bounds;
        Rect source = Rect.FromMinMax(camera.WorldToScreen(body.Min), camera.WorldToScreen(body.Max));
        var side = lastOpenPointerX > camera.PixelRect.Center.X ? PopupPlacementDirection.Left : PopupPlacementDirection.Right;
        PopupPlacementOptions options = PopupPlacementOptions.Default with { gapDistance = InfoPanelGap };
        PopupPositionUtility.TryPlaceForced(enemyInfoPanel.rectTransform, source.Center, source.Size, side, options, out _);
    }
}
