/*
 * Runs a sign-in as a chain of awaits: the button asks the account service, StartCheckCompliance
 * passes the account's union id to AccountManager, and readyGame ends the chain by filling in the
 * UserInformation. The attempt's number travels along the chain and is compared again after an
 * await, because a logout or another click may have come in between. cachedAccount carries the
 * account from the compliance check to the completion. SetCompleted keeps the buttons and
 * IsLoginCompleted in step.
 */
namespace Game;

/// <summary>
/// Leads from the login button through the compliance check to a signed-in player. Each attempt has a number;
/// whatever answers late to an older one is ignored.
/// </summary>
public sealed class AccountLoginManager : GameManagerBase<AccountLoginManager>
{
    private const string LocalToken = "LOCAL";

    public SceneObject loginButton = null!;
    public SceneObject logoutButton = null!;
    public SceneObject startGameButton = null!;
    public SceneObject dialogParent = null!;

    private Account? cachedAccount;
    /// <summary>
    /// Raised by beginning and by invalidating alike, so a number handed out earlier stops
    /// matching. The first session gets 1, which leaves 0 free to mean "none yet" in
    /// StartCheckCompliance.
    /// </summary>
    private int loginSessionVersion;
    /// <summary>
    /// Starts false, so that session 0 does not count as active before the first BeginLoginSession,
    /// although the numbers would match.
    /// </summary>
    private bool acceptsLoginCompletion;

    public bool IsLoginCompleted { get; private set; }

    private static IAccountService Service => AccountManager.Instance.Service;

    /// <summary>Whether it only stands in for the credentials of an account that no service knows. It is never sent.</summary>
    public static bool IsLocalToken(string? credential) => LocalToken.Equals(credential?.Trim(), StringComparison.OrdinalIgnoreCase);

    /// <summary>Takes the login screen back to its login button, if it is there.</summary>
    public static void InvalidateForExternalLogout()
    {
        if (InstanceOrNull is { } login)
            login.ForgetSession();
    }

    public int BeginLoginSession()
    {
        acceptsLoginCompletion = true;
        return ++loginSessionVersion;
    }

    public void InvalidateLoginSession()
    {
        acceptsLoginCompletion = false;
        loginSessionVersion++;
    }

    public bool IsLoginSessionActive(int session) => !IsDestroyed && acceptsLoginCompletion && session == loginSessionVersion;

    public async Task OnLoginButtonClick()
    {
        if (!PrivacyConsentManager.HasAcceptedCurrentVersion())
        {
            // The dialog gets this same method as its callback, so the consent is checked anew
            // before the login goes on.
            PrivacyConsentDialog.Show(dialogParent, () => OnLoginButtonClick().Forget());
            return;
        }
        int session = BeginLoginSession();
        try
        {
            AccountManager.Instance.InitSDK();
            await StartCheckCompliance(await Service.LoginWithScopes("public_profile"), session);
        }
        catch (Exception failure)
        {
            // A late failure of session 1 must not end session 2, which a second click has begun.
            if (IsLoginSessionActive(session))
                InvalidateLoginSession();
            Log.Info($"用户登录取消或错误：{failure.Message}");
        }
    }

    public void UserLogoutAndQuit()
    {
        LogoutManager.SignOut();
        App.Current.Quit();
    }

    /// <param name="session">0 begins a new one.</param>
    public async Task StartCheckCompliance(Account? account, int session = 0)
    {
        if (!PrivacyConsentManager.HasAcceptedCurrentVersion())
        {
            Log.Info("[Privacy] 未同意隐私政策，跳过合规认证检查。");
            return;
        }
        // LoginManager.checkAccount passes no session and gets a fresh one; the button passes the
        // one it began before its own await.
        session = session == 0 ? BeginLoginSession() : session;
        if (!IsLoginSessionActive(session))
            return;
        // A login that yields no account falls back to the cached or current one. That may wait,
        // hence the second look at the session.
        account ??= await KnownAccount();
        if (!IsLoginSessionActive(session))
            return;
        cachedAccount = account;
        if (account is null)
            LogoutManager.SignOut(exitsCompliance: false);
        else
            AccountManager.Instance.StartCheckCompliance(account.unionId, this, session);
    }

    /// <summary>Completes the login of a session whose compliance has passed.</summary>
    public async Task readyGame(int session)
    {
        if (!IsLoginSessionActive(session))
            return;
        if (!PrivacyConsentManager.HasAcceptedCurrentVersion())
        {
            Log.Info("[Privacy] 未同意隐私政策，跳过登录完成流程。");
            return;
        }
        // LoginManager can call this without a preceding StartCheckCompliance; cachedAccount may
        // then be empty and the service is asked.
        Account? account = await KnownAccount();
        if (!IsLoginSessionActive(session))
            return;
        if (account is null)
            ForgetSession();
        else
            Complete(account);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The button fields must be set by now, since SetCompleted writes to them unchecked.
        SetCompleted(false);
    }

    private void ForgetSession()
    {
        InvalidateLoginSession();
        cachedAccount = null;
        SetCompleted(false);
    }

    /// <summary>
    /// A failed query counts as no account, so callers take their signed-out branch instead of
    /// catching.
    /// </summary>
    private async Task<Account?> KnownAccount()
    {
        try
        {
            return cachedAccount ?? await Service.GetCurrentAccount();
        }
        catch (Exception failure)
        {
            Log.Info($"获取用户信息出现异常：{failure}");
            return null;
        }
    }

    /// <summary>
    /// The user is filled in before AfterUserLogin runs, and the start button appears after it, so
    /// an exception on the way leaves the login uncompleted.
    /// </summary>
    private void Complete(Account account)
    {
        cachedAccount = account;
        UserInformation user = ApiSocket.GetUserInfo();
        user.UserToken = LocalToken;
        user.UserId = account.unionId;
        user.UserName = account.name;
        user.loginPlatform = UserInformation.LoginPlatform.Store;
        Telemetry.BindIdentity(ServiceSettings.ClientId, account.accessToken);
        Service.SetAnalyticsUser(string.IsNullOrWhiteSpace(account.openId) ? account.unionId : account.openId);
        GameInfoManager.Ensure().AfterUserLogin();
        SetCompleted(true);
        user.StartCheckRemainingTime();
    }

    private void SetCompleted(bool isCompleted)
    {
        IsLoginCompleted = startGameButton.Active = logoutButton.Active = isCompleted;
        loginButton.Active = !isCompleted;
    }
}
