namespace Game;

/// <summary>
/// A user pool in the cloud. A deployment that has one registers it in the <see cref="ServiceLocator"/>; the game brings none.
/// </summary>
public interface ICloudIdentityProvider
{
    /// <summary>Fails when the user is refused. The tokens of a success stay with the provider.</summary>
    Task InitiateAuth(string region, string clientId, string authFlow, IReadOnlyDictionary<string, string> authParameters);

    /// <summary>Fails when the user is refused.</summary>
    Task SignUp(string region, string clientId, string username, string password, IReadOnlyDictionary<string, string> userAttributes);
}
