/*
 * Reads and writes the stored settings through static methods, so callers need no open panel.
 * Values are corrected on the way: a speed snaps to the nearest level both when loaded and when
 * saved, and a volume is clamped to 0 to 1 when loaded. ApplySavedVolumes passes the two volumes
 * on to the audio manager.
 */
namespace Game;

// What is kept of the settings, for all who read them.
public sealed partial class SettingsUIPanelCtrl
{
    public const string PREF_BGM_VOLUME = "Settings_BGM_Volume";
    public const string PREF_SFX_VOLUME = "Settings_SFX_Volume";
    public const string PREF_ANIM_SPEED = "Settings_Anim_Speed";
    public const float DEFAULT_VOLUME = 0.5f;
    public const float DEFAULT_ANIM_SPEED = 1;

    public static IReadOnlyList<float> ANIM_SPEED_LEVELS { get; } = [1, 1.5f, 2, 2.5f, 3];

    /// <summary>A stored speed between the levels is replaced by the nearest.</summary>
    public static float LoadSavedAnimSpeed()
    {
        float stored = Preferences.GetFloat(PREF_ANIM_SPEED, DEFAULT_ANIM_SPEED);
        float level = NormalizeAnimSpeed(stored);
        // Exact comparison is enough, since a level comes straight from the list: a stored 1.5
        // causes no write, while 1.7 becomes 1.5 and is saved.
        if (level != stored)
            SaveAnimSpeed(level);
        return level;
    }

    public static void SaveAnimSpeed(float speed)
    {
        Preferences.SetFloat(PREF_ANIM_SPEED, NormalizeAnimSpeed(speed));
        Preferences.Save();
    }

    public static bool LoadSavedVibration() => LoadSavedSwitch(VibrationController.VibrationPreferenceKey);

    public static bool LoadSavedCameraShake() => LoadSavedSwitch(CameraShakeSettings.PreferenceKey);

    /// <summary>
    /// A missing key counts as on; a stored value other than 1 counts as off.
    /// </summary>
    public static bool LoadSavedSwitch(string key) => Preferences.GetInt(key, 1) == 1;

    public static float NormalizeAnimSpeed(float value) => ANIM_SPEED_LEVELS[GetClosestAnimSpeedIndex(value)];

    /// <summary>A tie goes to the lower level.</summary>
    public static int GetClosestAnimSpeedIndex(float value)
    {
        int closest = 0;
        for (int index = 1; index < ANIM_SPEED_LEVELS.Count; index++)
        {
            // The strict comparison keeps the earlier level on a tie: 1.25 is 0.25 away from both
            // 1 and 1.5 and stays at index 0. Values outside the range end at the edges, so 9
            // gives index 4.
            if (MathF.Abs(ANIM_SPEED_LEVELS[index] - value) < MathF.Abs(ANIM_SPEED_LEVELS[closest] - value))
                closest = index;
        }
        return closest;
    }

    /// <summary>
    /// An index outside the list is clamped: -1 gives 1 and 7 gives 3.
    /// </summary>
    public static float GetAnimSpeedByIndex(int index) => ANIM_SPEED_LEVELS[Math.Clamp(index, 0, ANIM_SPEED_LEVELS.Count - 1)];

    public static float LoadSavedVolume(string key) => Math.Clamp(Preferences.GetFloat(key, DEFAULT_VOLUME), 0, 1);

    public static void ApplySavedVolumes()
    {
        if (AudioManager.InstanceOrNull is not { } audio)
            return;
        audio.bgmVolume = LoadSavedVolume(PREF_BGM_VOLUME);
        audio.sfxVolume = LoadSavedVolume(PREF_SFX_VOLUME);
        audio.UpdateVolumes();
    }
}
