namespace Game;

/// <summary>Signs players in and knows whether they may play. One in the <see cref="ServiceLocator"/> replaces the local one.</summary>
public interface IAccountService
{
    /// <summary>Raised on the main thread, once for each check and whenever the service ends a session.</summary>
    event Action<ComplianceCode, string>? ComplianceAnswered;

    /// <summary>The name under which the game service knows these accounts.</summary>
    string Channel { get; }

    /// <summary>Called once, and never before the player has consented.</summary>
    void Init();

    /// <summary>Nothing when nobody is signed in.</summary>
    Task<Account?> GetCurrentAccount();

    /// <summary>Fails when the player cancels.</summary>
    Task<Account> LoginWithScopes(params string[] scopes);

    void Logout();

    void StartCompliance(string userIdentifier);

    void ExitCompliance();

    /// <summary>In seconds.</summary>
    Task<int> GetRemainingTime();

    /// <summary>Nothing clears the user.</summary>
    void SetAnalyticsUser(string? userId);
}
