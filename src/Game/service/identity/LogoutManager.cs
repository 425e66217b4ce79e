namespace Game;

/// <summary>The one way out of a session, whoever ends it.</summary>
public static class LogoutManager
{
    /// <summary>Signs out and returns to the login scene.</summary>
    /// <param name="exitsCompliance">Not where the compliance service itself has ended the session.</param>
    public static void Logout(bool exitsCompliance = true)
    {
        SignOut(exitsCompliance);
        App.Current.Scenes.Load(nameof(SceneName.LoginScence));
    }

    /// <summary>A step of the account service that fails does not hold up the next.</summary>
    public static void SignOut(bool exitsCompliance = true)
    {
        AccountLoginManager.InvalidateForExternalLogout();
        Telemetry.ClearIdentity();
        if (UserInformation.Find() is { } user)
            user.Reset();
        AccountManager accounts = AccountManager.Instance;
        accounts.HasCheckedCompliance = false;
        Guard.Run(() => accounts.Service.SetAnalyticsUser(null));
        if (exitsCompliance)
            Guard.Run(accounts.Service.ExitCompliance);
        Guard.Run(accounts.Service.Logout);
    }
}
