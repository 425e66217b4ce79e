namespace Game;

/// <summary>Short vibrations of whatever the player holds, behind one setting.</summary>
public sealed class VibrationController : GameManagerBase<VibrationController>
{
    public const string VibrationPreferenceKey = "Settings_Vibration";
    public const bool DefaultVibrationEnabled = true;

    private const float MaxAmplitude = 255;

    /// <summary>Made when it is first asked for.</summary>
    public static new VibrationController Instance =>
        InstanceOrNull is { } live ? live : new SceneObject(nameof(VibrationController)).Add<VibrationController>();

    public bool IsEnabled { get; private set; }

    /// <summary>Storing the setting is the business of the screen that offers it.</summary>
    public void SetEnabled(bool isEnabled) => IsEnabled = isEnabled;

    public void RefreshFromPreferences() => IsEnabled = Preferences.GetInt(VibrationPreferenceKey, DefaultVibrationEnabled ? 1 : 0) == 1;

    public void Vibrate(HapticType type)
    {
        if (!IsEnabled)
            return;
        (int milliseconds, int amplitude) = type switch
        {
            HapticType.Light => (50, 100),
            HapticType.Heavy => (110, 255),
            _ => (90, 180),
        };
        App.Current.Device.Vibrate(amplitude / MaxAmplitude, milliseconds / 1000f);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.KeepAcrossScenes();
        RefreshFromPreferences();
    }
}
