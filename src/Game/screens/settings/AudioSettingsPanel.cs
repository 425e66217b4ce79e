/*
 * Joins a slider, a percentage and a mute button for one volume between 0 and 1. A change by the
 * player redraws icon and text and then reaches the owner through the changed callback, while Show
 * sets the same display without calling it. Storing the volume is left to the owner.
 */
namespace Game;

/// <summary>A volume's slider with its percentage, and a loudspeaker that shows the volume and mutes it.</summary>
public sealed class AudioSettingsPanel : Component
{
    private const float MUTE_EPSILON = 0.0001f;

    public Slider volumeSlider = null!;
    public Image volumeImage = null!;
    public Label volumeText = null!;
    public float defaultVolumeAfterUnmute = 0.5f;

    public static AudioSettingsPanel AddTo(SceneObject parent, Zone zone, Action<float> changed)
    {
        const float speakerSize = 96;
        const float textWidth = 148;
        SceneObject root = parent.Box("Volume", zone);
        return root.Add<AudioSettingsPanel>(panel =>
        {
            panel.volumeImage = root.Picture("Mute", Zone.Around(speakerSize / 2, zone.Height / 2, speakerSize, speakerSize));
            panel.volumeImage.Object.AsButton(panel.OnMuteToggleButtonClicked);
            panel.volumeText = root.Label("Percent", (zone.Width - textWidth, 0, textWidth, zone.Height), Lettering.Name.Right.OnOneLine);
            // Takes what loudspeaker, gap and percentage leave: in a zone 734 wide that is 478,
            // starting at 108.
            panel.volumeSlider = root.Slider("Slider", (speakerSize + 12, 0, zone.Width - speakerSize - 12 - textWidth, zone.Height), 0);
            panel.volumeSlider.Changed = volume =>
            {
                panel.RefreshIcon(volume);
                changed(volume);
            };
        });
    }

    /// <summary>Nobody is told.</summary>
    public void Show(float volume)
    {
        volumeSlider.SetWithoutNotify(volume);
        // The silent setter skips Changed, so icon and text have to be redrawn here.
        RefreshIcon(volume);
    }

    public void RefreshIcon(float value)
    {
        // Just 0 or less shows the first picture; 0.33 still gets the second, 0.34 the third and
        // 0.67 the fourth.
        int loudness = value switch
        {
            <= 0 => 1,
            <= 0.33f => 2,
            <= 0.66f => 3,
            _ => 4,
        };
        volumeImage.Sprite = Sprites.Get($"image_setting_volume_N{loudness}");
        volumeText.Text = $"{MathF.Round(value * 100, MidpointRounding.ToEven)}%";
    }

    /// <summary>
    /// The earlier volume is not remembered: muting at 0.8 and tapping again gives
    /// defaultVolumeAfterUnmute, 0.5. The small margin lets a slider that rests a hair above 0
    /// count as muted.
    /// </summary>
    public void OnMuteToggleButtonClicked() => volumeSlider.Value = volumeSlider.Value <= MUTE_EPSILON ? defaultVolumeAfterUnmute : 0;
}
