namespace Game;

/// <summary>The pauses of a presentation, as short as the player's animation speed makes them.</summary>
public static class Pace
{
    /// <summary>Ends even while play is halted. What runs on scaled time follows the speed by itself.</summary>
    public static Task After(double milliseconds) => Time.After(milliseconds / SettingsUIPanelCtrl.LoadSavedAnimSpeed());

    /// <inheritdoc cref="After"/>
    public static Task AfterSeconds(float seconds) => After(MathF.Round(seconds * 1000));

    /// <summary>For a motion on unscaled time.</summary>
    public static float Seconds(float seconds) => seconds / SettingsUIPanelCtrl.LoadSavedAnimSpeed();
}
