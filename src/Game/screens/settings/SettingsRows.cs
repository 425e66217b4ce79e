using static Game.SettingsUIPanelCtrl;

namespace Game;

/// <summary>The five settings, a row each, for the town's sheet and the run's menu. A change holds at once and is kept.</summary>
public sealed class SettingsRows : Component
{
    public const float RowHeight = 132;
    public const float RowPitch = 140;

    private const float Inset = 36;
    private const float NameWidth = 230;

    public AudioSettingsPanel bgmVolumePanel = null!;
    public AudioSettingsPanel sfxVolumePanel = null!;
    public AnimationSpeedPanel animSpeedPanel = null!;
    public Toggle vibrationToggle = null!;
    public Toggle cameraShakeToggle = null!;

    private Label vibrationStatusText = null!;
    private Label cameraShakeStatusText = null!;
    private (string On, string Off) cameraShakeStates;

    public static SettingsRows AddTo(SceneObject parent, float x, float y, float width, (string On, string Off) cameraShakeStates) =>
        parent.Box("Settings", (x, y, width, 5 * RowPitch)).Add<SettingsRows>(rows =>
        {
            rows.cameraShakeStates = cameraShakeStates;
            rows.LayOut(width);
        });

    /// <summary>A plate with a name at its left.</summary>
    public static SceneObject Row(SceneObject parent, string name, float y, float width, string text, float height = RowHeight)
    {
        SceneObject row = parent.Plate(name, (0, y, width, height), "ui/well").Object;
        row.Label("Name", (Inset, 0, NameWidth, RowHeight), Lettering.Name, text);
        return row;
    }

    public void ResetToDefault()
    {
        bgmVolumePanel.volumeSlider.Value = sfxVolumePanel.volumeSlider.Value = DEFAULT_VOLUME;
        animSpeedPanel.SetSpeed(DEFAULT_ANIM_SPEED, notify: true);
        vibrationToggle.IsOn = cameraShakeToggle.IsOn = true;
    }

    protected override void OnEnabled()
    {
        bgmVolumePanel.Show(LoadSavedVolume(PREF_BGM_VOLUME));
        sfxVolumePanel.Show(LoadSavedVolume(PREF_SFX_VOLUME));
        ApplySavedVolumes();
        animSpeedPanel.SetSpeed(LoadSavedAnimSpeed(), notify: false);
        ApplySavedSwitches();
    }

    private void LayOut(float width)
    {
        SettingsWords words = SettingsWords.All;
        Zone control = (NameWidth, 0, width - NameWidth - Inset, RowHeight);
        bgmVolumePanel = AddVolume(NextRow("MusicRow", words.music), control, PREF_BGM_VOLUME);
        sfxVolumePanel = AddVolume(NextRow("SoundsRow", words.sounds), control, PREF_SFX_VOLUME);
        vibrationToggle = AddSwitch(NextRow("VibrationRow", words.vibration), "Vibration", OnVibrationChanged, out vibrationStatusText);
        cameraShakeToggle = AddSwitch(
            NextRow("CameraShakeRow", words.cameraShake), "CameraShake", OnCameraShakeChanged, out cameraShakeStatusText);
        animSpeedPanel = AnimationSpeedPanel.AddTo(NextRow("SpeedRow", words.animationSpeed), (width - Inset - 420, 0, 420, RowHeight),
            ANIM_SPEED_LEVELS.Select(speed => new SpeedOption($"{speed:0.##}x", speed)));
        animSpeedPanel.SpeedChanged += SaveAnimSpeed;

        SceneObject NextRow(string name, string text) => Row(Object, name, Object.Children.Count * RowPitch, width, text);
    }

    private static AudioSettingsPanel AddVolume(SceneObject row, Zone zone, string key)
    {
        AudioSettingsPanel panel = AudioSettingsPanel.AddTo(row, zone, volume =>
        {
            Preferences.SetFloat(key, volume);
            ApplySavedVolumes();
            // A slider that is being drawn changes in every frame; the disk hears of it when it is let go.
            if (!App.Current.Pointer.IsDown)
                Preferences.Save();
        });
        panel.volumeSlider.Released = () =>
        {
            AudioManager.PlaySfx("UI_Click_Small");
            Preferences.Save();
        };
        return panel;
    }

    private static Toggle AddSwitch(SceneObject row, string name, Action<bool> changed, out Label status)
    {
        float left = row.Rect!.Width - Inset - 132;
        status = row.Label("Status", (left - 324, 0, 300, RowHeight), Lettering.Label.In(Palette.Secondary).Right);
        Toggle toggle = row.Switch($"{name}Toggle", (left, 32, 132, 68), isOn: true, changed);
        toggle.Object.Get<ButtonSkin>()!.sound = "UI_Click_Confirm";
        return toggle;
    }

    private void OnVibrationChanged(bool isOn)
    {
        SaveSwitch(VibrationController.VibrationPreferenceKey, isOn);
        VibrationController.Instance.Vibrate(HapticType.Light);
    }

    private void OnCameraShakeChanged(bool isOn) => SaveSwitch(CameraShakeSettings.PreferenceKey, isOn);

    private void SaveSwitch(string key, bool isOn)
    {
        Preferences.SetInt(key, isOn ? 1 : 0);
        Preferences.Save();
        ApplySavedSwitches();
    }

    private void ApplySavedSwitches()
    {
        bool vibrates = LoadSavedVibration();
        vibrationToggle.SetWithoutNotify(vibrates);
        VibrationController.Instance.SetEnabled(vibrates);
        vibrationStatusText.Text = vibrates ? "震动开启" : "震动关闭";

        bool shakes = LoadSavedCameraShake();
        cameraShakeToggle.SetWithoutNotify(shakes);
        CameraImpactController.SetCameraShakeEnabled(shakes);
        cameraShakeStatusText.Text = shakes ? cameraShakeStates.On : cameraShakeStates.Off;
    }
}
