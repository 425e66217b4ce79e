/*
 * Swaps two views of one card: enabling it shows the facts, and each press of the switch button
 * goes by the settings root's own Active state, so no separate flag has to be kept in step.
 */
namespace Game;

/// <summary>Flips the run's menu between the facts of the run and the settings.</summary>
public sealed class MenuPanelSettingsBinder : Component
{
    private const string LABEL_TO_SETTINGS = "游戏设置";
    private const string LABEL_TO_MENU = "回到菜单";

    public SceneObject menuViewRoot = null!;
    public SceneObject settingsViewRoot = null!;
    public SceneObject endGameBtnObj = null!;
    public SceneObject codexBtnObj = null!;
    public Button switchViewBtn = null!;

    public void ToggleView() => ShowView(isSettings: !settingsViewRoot.Active);

    protected override void OnEnabled() => ShowView(isSettings: false);

    /// <summary>
    /// The caption names the view that a press leads to.
    /// </summary>
    private void ShowView(bool isSettings)
    {
        settingsViewRoot.Active = isSettings;
        menuViewRoot.Active = endGameBtnObj.Active = codexBtnObj.Active = !isSettings;
        switchViewBtn.Caption().Text = isSettings ? LABEL_TO_MENU : LABEL_TO_SETTINGS;
    }
}
