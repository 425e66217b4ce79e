namespace Game;

/// <summary>Signs its user in once, when it is created. Only the log hears of the result.</summary>
public sealed class CloudSignIn : CloudIdentityScript
{
    public Task AuthenticateUser(string username, string password) => Ask(
        provider => provider.InitiateAuth(
            Region, ClientId, "USER_PASSWORD_AUTH", new Dictionary<string, string> { ["USERNAME"] = username, ["PASSWORD"] = password }),
        "Cloud authentication successful.", "Cloud Authentication Error: ", password, username);

    protected override void OnCreated() => AuthenticateUser(Username, Password).Forget();
}
