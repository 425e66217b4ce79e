namespace Game;

/// <summary>What signing in and signing up share. Every value is a setting; while one is blank, nothing is sent.</summary>
public abstract class CloudIdentityScript : Component
{
    public string Region = "";
    public string ClientId = "";
    public string Username = "";
    public string Password = "";

    /// <summary>Sends a request and logs how it ended.</summary>
    /// <param name="password">Is kept out of the log, should the provider quote it.</param>
    protected async Task Ask(
        Func<ICloudIdentityProvider, Task> request, string success, string failurePrefix, string password, params string[] values)
    {
        if (ServiceLocator.GetService<ICloudIdentityProvider>() is not { } provider
            || Array.Exists([Region, ClientId, password, .. values], string.IsNullOrWhiteSpace))
        {
            return;
        }
        try
        {
            await request(provider);
            Log.Info(success);
        }
        catch (Exception failure)
        {
            Log.Error(failurePrefix + failure.Message.Replace(password, "***"));
        }
    }
}
