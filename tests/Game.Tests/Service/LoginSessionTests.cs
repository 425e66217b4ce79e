/*
 * Follows a login session from consent through sign-in and the compliance check to logout. Start
 * creates the game, registers the fake account service, gives consent if wanted and enters the
 * login scene. The tests then answer for the service and compare the calls it has recorded, in
 * order, with the state of the login manager and the UserInformation.
 */
namespace Game.Tests.Service;

public sealed class LoginSessionTests
{
    /// <summary>
    /// The test and the game share this object: the game calls it, and the test sets its answers
    /// and reads its calls.
    /// </summary>
    private readonly FakeAccountService service = new() { Current = FakeAccountService.Player };

    private static AccountLoginManager Login => AccountLoginManager.Instance;

    [Fact]
    public void Without_consent_the_service_is_never_touched_and_the_button_asks_first()
    {
        using TestGame game = Start(hasConsented: false);
        game.Tap("LoginButton");
        // Not even the "init" call, which the other tests find first in the list, may happen
        // before consent.
        Assert.Empty(service.Calls);

        game.Tap("ConsentToggle");
        game.Tap("AgreeButton");

        // Agreeing continues the login that was asked for, without a second tap on the login
        // button.
        Assert.Single(service.Logins);
    }

    [Fact]
    public void A_passed_check_signs_in_and_holds_for_a_return_to_the_scene()
    {
        using TestGame game = Start();
        service.Answer(ComplianceCode.Passed);
        // Entering the scene again must neither repeat the check nor leave a second
        // UserInformation behind. Only the analytics call is made once more.
        Enter(game);

        UserInformation user = UserInformation.Find()!;
        Assert.True(Login.IsLoginCompleted);
        Assert.Equal(("LOCAL", "union", "玩家"), (user.UserToken, user.UserId, user.UserName));
        Assert.Equal(["init", "check union", "analytics union", "analytics union"], service.Calls);
        Assert.Single(game.App.Scenes.FindAll<UserInformation>());
    }

    [Fact]
    public void Late_answers_to_older_attempts_complete_nothing()
    {
        using TestGame game = Start();
        game.Tap("LoginButton");
        game.Tap("LoginButton");
        // The newer login finishes first. The older one that follows it must not start a check, so
        // "first" is missing from the calls.
        service.Logins[1].SetResult(FakeAccountService.Player with { unionId = "second" });
        service.Logins[0].SetResult(FakeAccountService.Player with { unionId = "first" });

        service.Answer(ComplianceCode.Passed);
        Assert.False(Login.IsLoginCompleted);
        Assert.Equal(["init", "check union", "check second"], service.Calls);

        service.Answer(ComplianceCode.TooYoung);
        service.Answer(ComplianceCode.Passed);
        Assert.False(Login.IsLoginCompleted);
        // The log lines show that the answers arrived and were turned away, which the unset flag
        // alone could not tell from answers that never came.
        Assert.Equal(2, game.Lines.Count(line => line.Text == "[Login] Ignored stale compliance callback: 500."));
    }

    /// <summary>
    /// The last row is a number without a name in the enum: an unknown answer leaves the session as
    /// it is.
    /// </summary>
    [Theory]
    [InlineData(ComplianceCode.Exited, true)]
    [InlineData(ComplianceCode.OutsidePlayHours, true)]
    [InlineData(ComplianceCode.PlayTimeUsedUp, true)]
    [InlineData(ComplianceCode.IdentificationStopped, true)]
    [InlineData(ComplianceCode.TooYoung, false)]
    [InlineData((ComplianceCode)7, false)]
    public void Some_answers_end_the_session(ComplianceCode code, bool signsOut)
    {
        using TestGame game = Start();
        service.Answer(ComplianceCode.Passed);

        service.Answer(code);
        game.Step(5);

        Assert.Equal((signsOut, signsOut), (UserInformation.Find()!.UserId is null, !Login.IsLoginCompleted));
        // Four answers sign the player out, but only used-up play time sets this flag.
        Assert.Equal(code == ComplianceCode.PlayTimeUsedUp, AccountManager.Instance.IsTimeExceed);
    }

    [Fact]
    public void One_routine_asks_for_the_time_and_a_failing_step_does_not_stop_the_logout()
    {
        using TestGame game = Start();
        game.ExpectsErrors = true;
        service.Answer(ComplianceCode.Passed);
        // The second entry would show a second routine, if one were started, as extra "time" calls
        // in the list below.
        Enter(game);
        // 105 steps of 0.1 s let 10.5 s pass with time remaining. The 40 s that follow include the
        // question that is answered with 0.
        game.Step(105, 0.1f);
        service.RemainingTime = 0;
        service.FailingCall = "exit";

        game.Step(400, 0.1f);

        // "exit" throws and "logout" still follows, after the analytics call has been given an
        // empty user.
        Assert.Equal(["time", "time", "analytics ", "exit", "logout"], service.Calls.SkipWhile(call => call != "time"));
        Assert.False(Login.IsLoginCompleted);
    }

    [Fact]
    public void A_logout_from_within_the_game_returns_to_the_login_button_and_asks_for_no_more_time()
    {
        using TestGame game = Start();
        service.Answer(ComplianceCode.Passed);
        game.Await(game.App.Scenes.Load("Elsewhere", _ => { }).Completion);

        UserInformation.Find()!.Logout();
        // 15 s is longer than the 10.5 s of the test above, so a routine that survived the logout
        // would have had its turn to ask.
        game.Step(150, 0.1f);

        Assert.True(Login.loginButton.Active);
        Assert.Null(UserInformation.Find()!.UserToken);
        Assert.DoesNotContain("time", service.Calls);
    }

    private static void Enter(TestGame game)
    {
        game.Load("LoginScence");
        game.Step();
    }

    private TestGame Start(bool hasConsented = true)
    {
        var game = new TestGame();
        // The fake has to be registered, and consent given, before the scene is entered, because
        // the service is initialised on entry.
        ServiceLocator.RegisterService<IAccountService>(service);
        if (hasConsented)
            PrivacyConsentManager.AcceptCurrentVersion();
        Enter(game);
        return game;
    }
}
