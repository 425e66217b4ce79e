namespace Game;

/// <summary>A setting that is on or off, and on until the player says otherwise.</summary>
/// <param name="Key">Where the preferences keep it.</param>
/// <param name="Apply">Told whenever a screen with settings opens, and at each change.</param>
internal sealed record SettingsSwitch(string Name, string Title, string Key, Action<bool> Apply)
{
    /// <summary>Each has a row in the town's settings and in the run's menu; a new one is one more entry here.</summary>
    public static IReadOnlyList<SettingsSwitch> All { get; } =
    [
        new("Vibration", "震动", VibrationController.VibrationPreferenceKey, isOn => VibrationController.Instance.SetEnabled(isOn))
        {
            States = ("震动开启", "震动关闭"), Changed = () => VibrationController.Instance.Vibrate(HapticType.Light),
        },
        new("CameraShake", "镜头震动", CameraShakeSettings.PreferenceKey, CameraImpactController.SetCameraShakeEnabled)
        {
            StatesInTown = ("镜头震动开", "镜头震动关"),
        },
    ];

    public (string On, string Off) States { get; init; } = ("开启", "关闭");

    public (string On, string Off)? StatesInTown { get; init; }

    /// <summary>Lets the player feel a change.</summary>
    public Action? Changed { get; init; }

    public bool IsOn
    {
        get => SettingsUIPanelCtrl.LoadSavedSwitch(Key);
        set
        {
            Preferences.SetInt(Key, value ? 1 : 0);
            Preferences.Save();
        }
    }
}
