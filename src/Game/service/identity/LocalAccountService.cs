namespace Game;

/// <summary>The one account of this device. It needs no network, always passes and has no limit of time.</summary>
public sealed class LocalAccountService : IAccountService
{
    private const string SignedInKey = "account.local.signed_in";

    // The saved run is named after the id, which therefore must not hang on anything that can be lost.
    private static readonly Account account = new("local", "local", "执印者");

    public event Action<ComplianceCode, string>? ComplianceAnswered;

    public string Channel => "local";

    public void Init() { }

    public Task<Account?> GetCurrentAccount() => Task.FromResult(Preferences.Has(SignedInKey) ? account : null);

    public Task<Account> LoginWithScopes(params string[] scopes)
    {
        Preferences.SetInt(SignedInKey, 1);
        Preferences.Save();
        return Task.FromResult(account);
    }

    public void Logout() => Preferences.Delete(SignedInKey);

    public void StartCompliance(string userIdentifier) => Pass().Forget();

    public void ExitCompliance() { }

    public Task<int> GetRemainingTime() => Task.FromResult(int.MaxValue);

    public void SetAnalyticsUser(string? userId) { }

    private async Task Pass()
    {
        await Time.NextFrame();
        ComplianceAnswered?.Invoke(ComplianceCode.Passed, "");
    }
}
