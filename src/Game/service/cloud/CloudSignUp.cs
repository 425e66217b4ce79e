namespace Game;

/// <summary>Registers its user once, when it is created. Only the log hears of the result.</summary>
public sealed class CloudSignUp : CloudIdentityScript
{
    public string Email = "";

    public Task RegisterUser(string username, string password, string email) => Ask(
        provider => provider.SignUp(Region, ClientId, username, password, new Dictionary<string, string> { ["email"] = email }),
        $"User registration successful: {username}", "Failed to register user: ", password, username, email);

    protected override void OnCreated() => RegisterUser(Username, Password, Email).Forget();
}
