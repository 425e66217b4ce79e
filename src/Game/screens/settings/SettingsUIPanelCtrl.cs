namespace Game;

/// <summary>The player's settings.</summary>
public sealed partial class SettingsUIPanelCtrl : BasePanel
{
    // TODO: the screen.
}
