/*
 * Lays out rows for music, sounds, switches and animation speed, and ties each control to its
 * stored setting. Controls write the setting first and then apply it from storage, so what is
 * heard and shown matches what is kept. OnEnabled goes the other way, loading everything into the
 * controls without raising their change events. The list switches connects each setting with its
 * toggle and status label.
 */
using static Game.SettingsUIPanelCtrl;

namespace Game;

/// <summary>The settings, a row each, for the town's sheet and the run's menu. A change holds at once and is kept.</summary>
public sealed class SettingsRows : Component
{
    public const float RowHeight = 132;
    public const float RowPitch = 140;

    private const float Inset = 36;
    private const float NameWidth = 230;
    /// <summary>
    /// Music, sounds and speed; Height relies on it, so another fixed row in LayOut must be counted
    /// here.
    /// </summary>
    private const int PlainRows = 3;

    public AudioSettingsPanel bgmVolumePanel = null!;
    public AudioSettingsPanel sfxVolumePanel = null!;
    public AnimationSpeedPanel animSpeedPanel = null!;

    private readonly List<(SettingsSwitch Setting, Toggle Toggle, Label Status)> switches = [];
    private bool isInTown;

    /// <summary>The height of all rows together.</summary>
    public static float Height => (PlainRows + SettingsSwitch.All.Count) * RowPitch;

    public static SettingsRows AddTo(SceneObject parent, float x, float y, float width, bool isInTown) =>
        parent.Box("Settings", (x, y, width, Height)).Add<SettingsRows>(rows =>
        {
            // Set before the rows are filled, because the wording of the status labels depends on
            // it.
            rows.isInTown = isInTown;
            rows.LayOut(width);
        });

    /// <summary>A plate with a name at its left.</summary>
    public static SceneObject Row(SceneObject parent, string name, float y, float width, string text, float height = RowHeight)
    {
        SceneObject row = parent.Plate(name, (0, y, width, height), "ui/well").Object;
        // Uses RowHeight and not the given height, so in a taller plate the name stays level with
        // the first line.
        row.Label("Name", (Inset, 0, NameWidth, RowHeight), Lettering.Name, text);
        return row;
    }

    public void ResetToDefault()
    {
        // Goes through the notifying setters, so the defaults are stored and applied like a change
        // by the player.
        bgmVolumePanel.volumeSlider.Value = sfxVolumePanel.volumeSlider.Value = DEFAULT_VOLUME;
        animSpeedPanel.SetSpeed(DEFAULT_ANIM_SPEED, notify: true);
        switches.ForEach(row => row.Toggle.IsOn = true);
    }

    protected override void OnEnabled()
    {
        bgmVolumePanel.Show(LoadSavedVolume(PREF_BGM_VOLUME));
        sfxVolumePanel.Show(LoadSavedVolume(PREF_SFX_VOLUME));
        ApplySavedVolumes();
        // Without notifying, since SaveAnimSpeed would only write back the value just loaded.
        animSpeedPanel.SetSpeed(LoadSavedAnimSpeed(), notify: false);
        ApplySavedSwitches();
    }

    private void LayOut(float width)
    {
        SettingsWords words = SettingsWords.All;
        Zone control = (NameWidth, 0, width - NameWidth - Inset, RowHeight);
        bgmVolumePanel = AddVolume(NextRow("MusicRow", words.music), control, PREF_BGM_VOLUME);
        sfxVolumePanel = AddVolume(NextRow("SoundsRow", words.sounds), control, PREF_SFX_VOLUME);
        foreach (SettingsSwitch setting in SettingsSwitch.All)
            AddSwitch(NextRow($"{setting.Name}Row", setting.Title), setting);
        // Keeps to the right edge: in a row 1000 wide the panel runs from 544 to 964. A speed of
        // 1.5 reads "1.5x" and 2 reads "2x".
        animSpeedPanel = AnimationSpeedPanel.AddTo(NextRow("SpeedRow", words.animationSpeed), (width - Inset - 420, 0, 420, RowHeight),
            ANIM_SPEED_LEVELS.Select(speed => new SpeedOption($"{speed:0.##}x", speed)));
        animSpeedPanel.SpeedChanged += SaveAnimSpeed;

        // The number of children gives the place, so rows stack in the order of the calls: 0, 140,
        // 280. Any other child added to this object would leave a gap.
        SceneObject NextRow(string name, string text) => Row(Object, name, Object.Children.Count * RowPitch, width, text);
    }

    private static AudioSettingsPanel AddVolume(SceneObject row, Zone zone, string key)
    {
        AudioSettingsPanel panel = AudioSettingsPanel.AddTo(row, zone, volume =>
        {
            // Stored before applying, because ApplySavedVolumes takes no value and works from what
            // is saved.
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

    private void AddSwitch(SceneObject row, SettingsSwitch setting)
    {
        // In a row 1000 wide the toggle starts at 832 and the status text ends 24 before it, at
        // 808.
        float left = row.Rect!.Width - Inset - 132;
        Label status = row.Label("Status", (left - 324, 0, 300, RowHeight), Lettering.Label.In(Palette.Secondary).Right);
        Toggle toggle = row.Switch($"{setting.Name}Toggle", (left, 32, 132, 68), isOn: true, isOn =>
        {
            // Must come before ApplySavedSwitches, which reads the setting back and would
            // otherwise return the toggle to its old state.
            setting.IsOn = isOn;
            ApplySavedSwitches();
            setting.Changed?.Invoke();
        });
        toggle.Object.Get<ButtonSkin>()!.sound = "UI_Click_Confirm";
        switches.Add((setting, toggle, status));
    }

    /// <summary>
    /// Brings every switch in line with its setting, on opening and after each toggle.
    /// </summary>
    private void ApplySavedSwitches()
    {
        foreach ((SettingsSwitch setting, Toggle toggle, Label status) in switches)
        {
            bool isOn = setting.IsOn;
            // Setting IsOn here instead would run the toggle's callback, which calls this method
            // again.
            toggle.SetWithoutNotify(isOn);
            setting.Apply(isOn);
            (string on, string off) = isInTown && setting.StatesInTown is { } states ? states : setting.States;
            // A setting without wording of its own for the town uses the general pair there as
            // well.
            status.Text = isOn ? on : off;
        }
    }
}
