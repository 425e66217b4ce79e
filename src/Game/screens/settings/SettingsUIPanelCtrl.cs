namespace Game;

/// <summary>The player's settings.</summary>
public sealed class SettingsUIPanelCtrl : Component
{
    // TODO: the screen, and with it the speeds that may be chosen.
    public static float LoadSavedAnimSpeed() => 1;
}
