namespace Game;

/// <summary>The player's switch for all motion of the camera in a fight.</summary>
public static class CameraShakeSettings
{
    public const string PreferenceKey = "Settings_CameraShake";
    public const bool DefaultEnabled = true;

    private static readonly GameLocal<bool> cachedEnabled = new(() => Preferences.GetInt(PreferenceKey, DefaultEnabled ? 1 : 0) == 1);

    public static bool Enabled => cachedEnabled.Value;

    /// <summary>Holds until the program ends; the settings screen writes the preference.</summary>
    public static void SetEnabled(bool enabled) => cachedEnabled.Value = enabled;
}
