/*
 * Runs compliance checks one after another and turns each answer into a ready game or a logout.
 * StartCheckCompliance puts a request in the queued slot, and TryStartNextComplianceRequest moves
 * it to the active one and calls the service. The answer comes back through the event subscribed
 * in InitSDK, so InitSDK has to run before the first check. Each answer frees the active slot, is
 * handled by React unless it is stale, and then starts whatever is queued.
 */
namespace Game;

/// <summary>Starts the account service once, gives it one compliance check at a time and acts on its answers.</summary>
public sealed class AccountManager
{
    private static readonly GameLocal<AccountManager> instance = new(() => new AccountManager());

    private bool hasInit;
    /// <summary>
    /// The check whose answer is awaited; null means that the next one may start.
    /// </summary>
    private ComplianceLoginRequest? active;
    /// <summary>
    /// One slot, in which the newest request wins: if B and then C arrive while A is active, only C
    /// runs after A's answer.
    /// </summary>
    private ComplianceLoginRequest? queued;

    public static AccountManager Instance => instance.Value;

    /// <summary>
    /// Chosen once, when this manager is made, so another service must be in the locator before
    /// Instance is first used.
    /// </summary>
    public IAccountService Service { get; } = ServiceLocator.GetService<IAccountService>() ?? new LocalAccountService();

    /// <summary>The last check has passed, and nobody has signed out since.</summary>
    public bool HasCheckedCompliance { get; internal set; }

    public bool IsTimeExceed { get; internal set; }

    /// <summary>These end a session wherever the player is.</summary>
    public static bool IsGlobalLogoutCode(ComplianceCode code) => code is ComplianceCode.Exited or ComplianceCode.SwitchAccount;

    public void InitSDK()
    {
        if (hasInit)
            return;
        Service.Init();
        Service.ComplianceAnswered += (code, message) => HandleComplianceCallbackAsync(code, message).Forget();
        // Set last, so that an Init that throws can be tried again by a later call.
        hasInit = true;
    }

    public void StartCheckCompliance(string userIdentifier, AccountLoginManager owner, int session)
    {
        if (string.IsNullOrWhiteSpace(userIdentifier) || owner == null)
        {
            Log.Error("[Login] Cannot start compliance without a user and login session.");
            return;
        }
        HasCheckedCompliance = false;
        var request = new ComplianceLoginRequest(userIdentifier, owner, session);
        // The same owner and session count as the same check, whatever the user identifier. The
        // pass has already been reset above and returns with the pending answer.
        if (active is not null && active.Matches(request))
            return;
        queued = request;
        if (active is null)
            TryStartNextComplianceRequest();
        else
            Log.Info("[Login] Queued compliance check until the previous callback arrives.");
    }

    private void TryStartNextComplianceRequest()
    {
        if (active is not null || queued is null)
            return;
        ComplianceLoginRequest next = queued;
        queued = null;
        // The player may have left the session while the request waited; it is then dropped
        // without asking the service.
        if (!next.IsActive)
            return;
        try
        {
            // Set before the call, so that an answer raised during StartCompliance already finds
            // its request.
            active = next;
            Service.StartCompliance(next.UserIdentifier);
        }
        catch (Exception failure)
        {
            // Frees the slot; otherwise every later request would wait for an answer that never
            // comes.
            active = null;
            Log.Error($"[Login] Could not start compliance: {failure}");
        }
    }

    private async Task HandleComplianceCallbackAsync(ComplianceCode code, string message)
    {
        ComplianceLoginRequest? request = active;
        // Cleared before React is awaited, so a check requested in the meantime can start at once.
        active = null;
        try
        {
            // A pass counts only for the session that asked for it.
            if (request is { IsActive: false } || request is null && code == ComplianceCode.Passed)
                Log.Warning($"[Login] Ignored stale compliance callback: {code:D}.");
            else
                await React(code, message, request);
        }
        catch (Exception failure)
        {
            Log.Error($"[Login] Compliance callback failed: {failure}");
        }
        TryStartNextComplianceRequest();
    }

    private async Task React(ComplianceCode code, string message, ComplianceLoginRequest? request)
    {
        // An answer that belongs to no request matters only while a login manager lives, except
        // for the codes that end a session anywhere.
        if (!IsGlobalLogoutCode(code) && request is null && AccountLoginManager.InstanceOrNull == null)
        {
            Log.Warning($"[Login] Ignored compliance callback without a live login manager: {code:D}.");
            return;
        }
        if (!Enum.IsDefined(code))
        {
            Log.Warning($"[Login] Unhandled compliance callback {code:D}: {message}");
            return;
        }
        Log.Info($"{code:D}");
        switch (code)
        {
            case ComplianceCode.Passed:
                HasCheckedCompliance = true;
                // The request cannot be null here, because the caller drops a pass that has none.
                await request!.Owner.readyGame(request.LoginSessionVersion);
                break;
            case ComplianceCode.TooYoung:
                break;
            default:
                // Once set, later codes do not clear it; UserInformation.Logout does.
                IsTimeExceed |= code == ComplianceCode.PlayTimeUsedUp;
                LogoutManager.Logout(exitsCompliance: !IsGlobalLogoutCode(code));
                break;
        }
    }

    private sealed record ComplianceLoginRequest(string UserIdentifier, AccountLoginManager Owner, int LoginSessionVersion)
    {
        public bool IsActive => Owner.IsLoginSessionActive(LoginSessionVersion);

        public bool Matches(ComplianceLoginRequest other) => Owner == other.Owner && LoginSessionVersion == other.LoginSessionVersion;
    }
}
