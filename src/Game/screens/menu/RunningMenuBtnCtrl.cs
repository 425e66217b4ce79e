namespace Game;

/// <summary>The button that opens the menu during a run.</summary>
public sealed class RunningMenuBtnCtrl : GameManagerBase<RunningMenuBtnCtrl>
{
    public const string ButtonName = "MenuBtn";

    public Button thisBtn = null!;

    private bool isOpeningMenuPanel;

    public static RunningMenuBtnCtrl AddTo(SceneObject page)
    {
        Button button = page.RoundButton(ButtonName, (24, 40, 104, 104), "hamburger-menu");
        return button.Object.Add<RunningMenuBtnCtrl>(menu =>
        {
            menu.thisBtn = button;
            button.Clicked = () => menu.OpenMenuPanel().Forget();
        });
    }

    /// <summary>The menu itself halts play for as long as it is open, so a failed opening halts nothing.</summary>
    public async Task OpenMenuPanel()
    {
        if (isOpeningMenuPanel || !thisBtn.Interactable)
            return;
        isOpeningMenuPanel = true;
        await Guard.RunAsync(() => GlobalUIManager.Instance.OpenOrFocusPanelWithOverlayCanvas(ForestMainUIPanels.runningMenuPanel));
        isOpeningMenuPanel = false;
    }

    public void SetInteractable(bool interactable) => thisBtn.Interactable = interactable;
}
