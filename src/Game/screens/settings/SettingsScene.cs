/*
 * Plays one scripted session on the settings panel: open it signed out, change the volumes,
 * switches and speed, close it, sign in, open it again, then reset and read a document. The order
 * matters, because each check relies on what the steps before it left in the preferences. The
 * second opening must show what the first one stored, and the reset is only worth checking once
 * the values differ from the defaults. The panel is looked up anew at each use.
 */
using static Game.SettingsUIPanelCtrl;

namespace Game;

/// <summary>The town's settings: every one is changed, found again at the next opening, and reset.</summary>
public sealed class SettingsScene : ScreenScene
{
    /// <summary>
    /// Single throws unless exactly one panel is found, so this can be read only after Open has
    /// run.
    /// </summary>
    private static SettingsUIPanelCtrl Panel => App.Current.Scenes.FindAll<SettingsUIPanelCtrl>().Single();

    private static AudioSettingsPanel Music => Panel.rows.bgmVolumePanel;

    private static AudioSettingsPanel Sounds => Panel.rows.sfxVolumePanel;

    protected override void Build()
    {
        Step("lay the desk", ShowDesk);
        Open();
        Check("nobody is signed in", () => Panel.userIdText.Text == "--" && !Panel.userIdCopyButton.Interactable);
        // With no speed stored, loading yields the default 1, which is itself a level, so nothing
        // is written back.
        Check("opening writes nothing", () => !Preferences.Has(PREF_BGM_VOLUME) && !Preferences.Has(PREF_ANIM_SPEED));
        Step("mute the music", () => Tap(Music.volumeImage));
        Step("draw the sounds up", () => Drag(Sounds.volumeSlider.Handle!.Object, Sounds.volumeText.Object));
        Step("switch both off", () => Array.ForEach(["VibrationToggle", "CameraShakeToggle"], Tap));
        // Three levels up from 1 pass 1.5 and 2 and end at 2.5, which the check after the second
        // opening expects.
        Step("go faster three times", () => Array.ForEach(["Faster", "Faster", "Faster"], Tap));
        Check("the switches hold at once", () => !CameraShakeSettings.Enabled && !VibrationController.Instance.IsEnabled);
        Step("close", () => Tap("Close"));

        Step("sign in", () =>
        {
            Templates.Create(SceneAwakeManager.userInfoTag);
            App.Current.Scenes.Find<UserInformation>()!.UserId = Device.Id;
        });
        Open();
        Check("all is as it was left", () => (Music.volumeText.Text, Sounds.volumeText.Text) == ("0%", "100%")
            && Panel.rows.animSpeedPanel.centerText.Text == "2.5x"
            && !LoadSavedVibration() && !LoadSavedCameraShake());
        Picture("changed");
        Step("copy the id", () => Tap("UserId"));
        Check("it is on the clipboard", () => App.Current.Device.Clipboard == Device.Id);
        Step("reset", () => Tap("ResetBtn"));
        Check("the defaults are back", () => LoadSavedAnimSpeed() == 1 && LoadSavedVibration() && CameraShakeSettings.Enabled
            && LoadSavedVolume(PREF_BGM_VOLUME) == 0.5f && LoadSavedVolume(PREF_SFX_VOLUME) == 0.5f);
        Step("read the policy", () => Tap("PrivacyPolicyBtn"));
        Pause(0.4f);
        Picture("documents");
    }

    private void Open()
    {
        Step("open the settings", () => GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(PlayerRoomUIPanels.settingsUIPanel));
        Pause(0.4f);
    }
}
