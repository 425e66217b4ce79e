/*
 * Stands in for the account service in tests: it logs calls as text, leaves logins pending and
 * raises compliance answers on demand.
 */
namespace Game.Tests.Fixtures;

/// <summary>An account service that answers only when the test tells it to.</summary>
internal sealed class FakeAccountService : IAccountService
{
    public static readonly Account Player = new("union", "", "玩家");

    public event Action<ComplianceCode, string>? ComplianceAnswered;

    public List<string> Calls { get; } = [];

    /// <summary>
    /// One entry per login request, oldest first; the test completes or fails it to end that login.
    /// </summary>
    public List<TaskCompletionSource<Account>> Logins { get; } = [];

    public Account? Current { get; set; }

    public int RemainingTime { get; set; } = 60;

    /// <summary>
    /// Must equal the whole logged text, argument included, such as "check U".
    /// </summary>
    public string FailingCall { get; set; } = "";

    public string Channel => "fake";

    public void Answer(ComplianceCode code) => ComplianceAnswered?.Invoke(code, "");

    public void Init() => Note("init");

    public Task<Account?> GetCurrentAccount() => Task.FromResult(Current);

    public Task<Account> LoginWithScopes(params string[] scopes)
    {
        Logins.Add(new TaskCompletionSource<Account>());
        return Logins[^1].Task;
    }

    public void Logout()
    {
        // Cleared before the call is noted, so the account is gone even when logout is set to
        // fail.
        Current = null;
        Note("logout");
    }

    public void StartCompliance(string userIdentifier) => Note($"check {userIdentifier}");

    public void ExitCompliance() => Note("exit");

    public Task<int> GetRemainingTime()
    {
        Note("time");
        return Task.FromResult(RemainingTime);
    }

    public void SetAnalyticsUser(string? userId) => Note($"analytics {userId}");

    private void Note(string call)
    {
        // Logged before the throw, so a failing call still appears in Calls.
        Calls.Add(call);
        if (call == FailingCall)
            throw new InvalidOperationException(call);
    }
}
