/*
 * Builds the login scene in code and wires its parts together. Build creates the page and the
 * managers, and the helpers add the channel buttons, the password panel and the health advice,
 * each returning what a manager has to hold. Clicks go straight to AccountLoginManager and
 * UIManager, which in turn show and hide the objects made here.
 */
namespace Game;

/// <summary>Puts the login scene together: the waking bottle, one brass button, and the advice that comes before it.</summary>
internal static class LoginScreen
{
    /// <summary>
    /// The login and the start button share this place, as SetCompleted shows one of them at a
    /// time. Its middle is at 300 + 600 / 2 = 600, like that of the text buttons, 450 + 300 / 2.
    /// </summary>
    private static readonly Zone mainButton = (300, 2292, 600, 156);

    [Scene(nameof(SceneName.LoginScence))]
    private static void Build(Scene scene)
    {
        // Nothing is left to do unless the scene is opened by itself.
        StartUp.LoadAll();
        scene.Create(nameof(SceneAwakeManager)).Add<SceneAwakeManager>();
        SceneObject page = GameScreen.AddTo(scene).Main;
        BottleWorldView.Build(page, awake: 1).TravellerWalks = true;
        page.Label("Version", (40, 2590, 400, 44), Lettering.Note).Object.Add<AppVersionText>();

        SceneObject managers = scene.Create("Login");
        var login = managers.Add<LoginManager>();
        var start = managers.Add<UIManager>(one => one.loginManager = login);
        var account = managers.Add<AccountLoginManager>(one => one.dialogParent = page);
        login.loginSelectPanel = AddChannels(page, account, start);
        account.startGameButton = page.MainButton("StartButton", StartWords.Login.start, start.OnStartGameButtonClick).Object;
        account.logoutButton = page.TextButton("LogoutButton", (450, 2464, 300, 96), StartWords.Login.logOut, account.UserLogoutAndQuit)
            .Sounding("UI_Cancel").Object;
        // LoginManager fades this panel from its OnStart, so the field has to be filled before
        // that.
        login.healthGamePanel = AddHealthAdvice(page);
    }

    private static Button MainButton(this SceneObject parent, string name, string text, Action clicked)
    {
        Button button = parent.BrassButton(name, mainButton, text, clicked).WithCaptionAt(64).Sounding("UI_Click_Small");
        button.Arm();
        button.Object.Add<RiseIn>(rise => rise.distance = 30);
        return button;
    }

    private static SceneObject AddChannels(SceneObject page, AccountLoginManager account, UIManager start)
    {
        SceneObject panel = page.Layer("LoginSelectPanel");
        // The field holds the whole layer, not the single button, so SetCompleted hides both
        // channels at once. The password panel is the layer's sibling and keeps its own state.
        account.loginButton = panel.Layer("Channels");
        SceneObject passwordPanel = AddPasswordPanel(panel, start);
        panel.Add<LoginChannelSwitch>(channels =>
        {
            channels.accountLoginButton = account.loginButton
                .MainButton("LoginButton", StartWords.Login.login, () => account.OnLoginButtonClick().Forget()).Object;
            // Each press flips the panel, so the button that opens it also closes it.
            channels.phoneLoginButton = account.loginButton
                .TextButton("PhoneLoginButton", (450, 2464, 300, 96), "账号登录", () => passwordPanel.Active = !passwordPanel.Active).Object;
        });
        // Stays hidden until LoginManager.checkAccount shows it, which happens once the ApiSocket
        // has been found. LoginManager.SignIn needs that socket, so the password button must not
        // be reachable earlier.
        panel.Active = false;
        return panel;
    }

    /// <summary>
    /// The fields start at 140 and 280 and are 116 high, which leaves 24 between them. The button
    /// ends at 448 + 132 = 580, 60 above the lower edge of 640, the same as the margin at the
    /// sides.
    /// </summary>
    private static SceneObject AddPasswordPanel(SceneObject parent, UIManager start)
    {
        SceneObject panel = parent.Plate("AccountPanel", (150, 1300, 900, 640), "ui/sheet").Object;
        panel.Add<RiseIn>();
        panel.Label("Title", (60, 36, 780, 76), Lettering.Heading.Gilded.Centered, "账号登录");
        AddField(panel, "UserName", 140, "账号", start.EnterUsername);
        AddField(panel, "Password", 280, "密码", start.EnterPassword).IsSecret = true;
        panel.BrassButton("SignInButton", (60, 448, 780, 132), StartWords.Login.login, start.OnLoginButtonClicked)
            .WithCaptionAt(52).Sounding("UI_Click_Small");
        panel.Active = false;
        return panel;
    }

    private static InputField AddField(SceneObject panel, string name, float y, string hint, Action<string> changed)
    {
        SceneObject box = panel.Plate(name, (60, y, 780, 116), "ui/well").Object;
        SceneObject window = box.Box("Window", Zone.Inset(30, 0, 30, 0));
        // The text stays on one line, so the mask has to cut off what runs past the window.
        window.Add<RectMask>();
        return box.Add<InputField>(field =>
        {
            field.Placeholder = window.Label("Hint", Zone.Whole, Lettering.Body.In(Palette.Hint), hint).Object;
            field.Label = window.Label("Text", Zone.Whole, Lettering.Body.OnOneLine);
            field.Changed = changed;
        });
    }

    private static CanvasGroup AddHealthAdvice(SceneObject page)
    {
        SceneObject advice = page.Layer("HealthAdvice");
        advice.Veil(1);
        Lettering lines = Lettering.Story.At(44).In(Palette.Body).With(style => style with { LineHeight = 100 }).Centered;
        advice.Label("Lines", (150, 1080, 900, 420), lines, string.Join('\n', StartWords.Login.healthAdvice));
        // One group covers the veil and the lines, so LoginManager.FadeOut can dim them with a
        // single Alpha and then switch the layer off.
        return advice.Add<CanvasGroup>();
    }
}
