/*
 * Plays the way from the first scene to the login and into a run, by tapping buttons and stepping
 * frames as a player would. Start opens the first scene on a fresh game or on given options, while
 * GameWith adds an asset source of the test's own. Tests that are not about consent store it
 * beforehand, because the game does not load its static data until it is given.
 */
namespace Game.Tests.Service;

public sealed class WayInTests
{
    [Fact]
    public void A_new_player_consents_and_signs_in_once_and_the_start_button_begins_a_run()
    {
        // Both games use this folder, so the second finds the consent and login that the first one
        // saved.
        using var folder = new TemporaryFolder();
        using (TestGame game = Start(folder.Options))
        {
            // Even after 120 steps nothing may be loaded, since consent is still open.
            game.Step(120);
            Assert.False(DataMgr.StaticItem.IsLoaded);
            game.Tap("ConsentToggle");
            game.Tap("AgreeButton");
            game.Tap("LoginButton");
            game.Tap("StartButton");
            game.Until(() => game.App.Scenes.Active.Name == "GameLoadScene");
            Assert.Equal(310001, GamePlayInfo.Current.SelectedMarkContainer?.oId);
        }

        using (TestGame game = Start(folder.Options))
        {
            // Nothing is tapped on this second start: the login scene must come by itself within
            // the time given.
            game.Until(() => game.App.Scenes.Active.Name == "LoginScence", seconds: 1.5f);
            game.Tap("LogoutButton");
            Assert.True(game.App.IsQuitting);
            Assert.Equal("LoginScenceBGM", AudioManager.Instance.CurrentBgm);
        }
    }

    [Fact]
    public void The_label_ticks_the_box_its_link_opens_the_policy_and_refusing_ends_the_game()
    {
        using TestGame game = Start();
        Preferences.SetString(ServiceSettings.PrivacyPolicyUrlKey, "https://example.org/privacy");
        game.Step(30);
        Label label = game.App.Scenes.Find<PrivacyConsentLinkHandler>()!.linkText;
        Button agree = game.App.Scenes.Find("AgreeButton")!.Get<Button>()!;

        // The link lies at the right end of the text and the part that ticks the box at the left,
        // so each tap lands 60 units inside its end.
        TapAt(label.TextBounds.Max.X - 60);
        // Opening the policy must not count as consent, so the button stays disabled.
        Assert.Equal(("/privacy", false), (game.App.Device.OpenedAddress?.AbsolutePath, agree.Interactable));
        TapAt(label.TextBounds.Min.X + 60);
        Assert.True(agree.Interactable);

        game.Tap("RejectButton");
        Assert.True(game.App.IsQuitting);
        Assert.False(PrivacyConsentManager.HasAcceptedCurrentVersion());

        // Takes x in the label's own coordinates and converts it to the screen. A frame is stepped
        // after the press and after the release, so the game sees them one after the other.
        void TapAt(float x)
        {
            foreach (PointerAction action in new[] { PointerAction.Press, PointerAction.Release })
            {
                game.App.Pointer.Report(new PointerChange(action, label.Object.ToScreen(new Vector2(x, 0))));
                game.Step();
            }
        }
    }

    [Fact]
    public void A_catalog_that_can_not_be_read_leaves_a_way_out()
    {
        // The source throws when it is read, so the failure arises during loading and not while
        // the game is being built.
        using var game = new GameWith(AssetSource.Of<BossInfoSO>(() => throw new IOException("gone"))) { ExpectsErrors = true };
        PrivacyConsentManager.AcceptCurrentVersion();
        game.Load(GameSetup.FirstScene);

        game.Tap("QuitButton");

        Assert.Contains(game.Errors, error => error.Contains("gone"));
        Assert.True(game.App.IsQuitting);
    }

    [Fact]
    public void A_table_that_is_missing_is_reported_and_the_bar_still_fills_before_the_login_comes()
    {
        using var game = new TestGame { ExpectsErrors = true };
        PrivacyConsentManager.AcceptCurrentVersion();
        // The table is removed after the game is built but before the first scene loads, so the
        // preload is what misses it.
        Assets.TakeOut(StaticTableTexts.Spirits);
        game.Load(GameSetup.FirstScene);
        // Fetched now because the scene is replaced before its progress is checked.
        LoadingManager loading = game.App.Scenes.Find<LoadingManager>()!;

        game.Until(() => game.App.Scenes.Active.Name == "LoginScence");

        Assert.Equal(1, loading.CurrentProgress);
        Assert.Contains(game.Errors, error => error.StartsWith("[StartUp] The static data preload failed"));
    }

    [Fact]
    public void The_login_brings_the_lists_of_the_catalog_up_to_date()
    {
        List<string> texts = ["old"];
        // The revision is the number of texts, so adding one raises it from 1 to 2 and marks the
        // source as changed.
        var source = AssetSource.Of<string>(() => texts.Select(text => Asset.Of(text, () => text)), revision: () => texts.Count);
        using var game = new GameWith(source);
        Assert.True(Assets.Exists<string>("old"));
        texts.Add("new");
        // An addition stays invisible until the catalog is updated, which loading the login scene
        // must bring about.
        Assert.False(Assets.Exists<string>("new"));

        game.Load(nameof(SceneName.LoginScence));

        game.Until(() => Assets.Exists<string>("new"));
        Assert.Empty(Assets.CheckForUpdates());
    }

    private static TestGame Start(AppOptions? options = null)
    {
        var game = new TestGame(options);
        game.Load(GameSetup.FirstScene);
        return game;
    }

    /// <summary>
    /// Puts the given source after those of the complete setup, in a copy of the options.
    /// </summary>
    private sealed class GameWith(AssetSource source)
        : Engine.Tests.TestHost(With(GameSetup.Complete(new AppOptions()), source), SmallWidth, SmallHeight)
    {
        private static AppOptions With(AppOptions options, AssetSource source) => options with { Assets = [.. options.Assets, source] };
    }
}
