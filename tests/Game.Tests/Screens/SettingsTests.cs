/*
 * Checks the stored settings, the way back to the login, and the effect of the animation speed,
 * mostly on a TestGame that each test creates and disposes itself. Preferences are written before
 * the code that reads them runs, and the outcome is read from the game's own managers. The speed
 * test plays one whole turn per level through SecondsOfATurn and compares the durations with each
 * other.
 */
using static Game.SettingsUIPanelCtrl;

namespace Game.Tests.Screens;

public sealed class SettingsTests(Xunit.Abstractions.ITestOutputHelper output)
{
    /// <summary>
    /// Values beyond the levels land on the nearest end: 10 becomes 3 and 0 becomes 1.
    /// </summary>
    [Theory]
    [InlineData(2.2f, 2)]
    [InlineData(1.25f, 1)]
    [InlineData(2.5f, 2.5f)]
    [InlineData(10, 3)]
    [InlineData(0, 1)]
    public void A_stored_speed_is_replaced_by_the_nearest_level(float stored, float level)
    {
        using var game = new TestGame();
        Preferences.SetFloat(PREF_ANIM_SPEED, stored);
        // Tuple elements are evaluated from left to right, so the preference is read after loading
        // and shows the value written back.
        Assert.Equal((level, level), (LoadSavedAnimSpeed(), Preferences.GetFloat(PREF_ANIM_SPEED)));
    }

    [Fact]
    public void A_muted_game_is_silent_from_its_first_frame()
    {
        using var game = new TestGame();
        // A stored 0 has to count as a setting and not as a missing one, while the untouched
        // effects volume keeps its default.
        Preferences.SetFloat(PREF_BGM_VOLUME, 0);
        game.Load(GameSetup.FirstScene);
        game.Step();
        Assert.Equal((0, DEFAULT_VOLUME), (AudioManager.Instance.bgmVolume, AudioManager.Instance.sfxVolume));
    }

    [Fact]
    public void Logging_out_leads_to_the_login_and_from_there_into_the_town_again()
    {
        using var game = new TestGame();
        var player = new AutoPlayer(game.Finger);
        game.App.Scenes.Load(GameSetup.FirstScene);
        game.PlayUntil(player, () => BattleController.InstanceOrNull is { IsWaitingForPlayer: true }, seconds: 30);
        GameManager.Instance.PlayerDeath();
        game.PlayUntil(player, IsInTown, seconds: 30);
        game.Await(GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(PlayerRoomUIPanels.settingsUIPanel));

        game.Tap("ExitGameBtn");

        game.Until(() => Engine.Testing.Finger.CanTap("LoginButton"));
        game.PlayUntil(player, IsInTown, seconds: 30);
        Assert.False(string.IsNullOrEmpty(GetUserId()));

        bool IsInTown() => game.App.Scenes.Find<HallRootUIPanelCtrl>() != null;
    }

    // A step that ignores the speed makes a fast turn too long, one that follows it twice too short.
    // Every step is rounded up to whole frames, which no speed shortens.
    [Theory]
    [InlineData(810001)]
    [InlineData(810015)]
    public void A_turn_is_as_much_shorter_as_the_speed_says(int enemy)
    {
        List<float> seconds = [.. ANIM_SPEED_LEVELS.Select(speed => SecondsOfATurn(enemy, speed))];
        output.WriteLine(string.Join(", ", seconds));
        // Duration times speed, divided by the first duration, stays near 1 if speed shortens the
        // turn in proportion: 4 s at speed 1 and 2.1 s at speed 2 give 1.05.
        Assert.All(seconds.Zip(ANIM_SPEED_LEVELS), turn => Assert.InRange(turn.First * turn.Second / seconds[0], 0.97f, 1.18f));
    }

    [Theory]
    [InlineData(false, 1, 1)]
    [InlineData(true, 3, 0)]
    public void The_stepper_takes_its_default_only_when_no_speed_was_set(bool wasSet, float speed, int notices)
    {
        using var game = new ScreenGame();
        AnimationSpeedPanel stepper = AnimationSpeedPanel.AddTo(ScreenGame.Page, (0, 0, 600, 120), [new("1", 1), new("3", 3)]);
        int heard = 0;
        stepper.SpeedChanged += _ => heard++;
        // An index past the end gives the last level, 3, and the silent call leaves the count of
        // notices at 0.
        if (wasSet)
            stepper.SetSpeed(GetAnimSpeedByIndex(99), notify: false);

        stepper.InitializeDefault(notify: true);

        Assert.Equal((speed, notices), (stepper.CurrentSpeed, heard));
    }

    private static float SecondsOfATurn(int enemy, float speed)
    {
        using var game = new TestGame();
        // The speed is saved before the battle starts, so the whole fight runs with it.
        SaveAnimSpeed(speed);
        game.Await(BattleArena.StartAsync(Fights.Plain with { EnemyOid = enemy, HasViews = true }));
        for (int slot = 0; slot < 3; slot++)
            BattleArena.Slot(slot + 1, slot);
        float start = Time.UnscaledNow;
        game.EndTurn();
        return Time.UnscaledNow - start;
    }
}
