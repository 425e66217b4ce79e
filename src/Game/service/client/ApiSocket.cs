namespace Game;

/// <summary>The client of the game service.</summary>
public sealed class ApiSocket
{
    // TODO: sends nothing yet; comes with the login.
    private readonly List<Action<string>> postMethods = [];

    /// <summary>The callback is told the path after each reply to a signed POST.</summary>
    public void RegisterPostMethod(Action<string> callback) => postMethods.Add(callback);

    public void Unregister(Action<string> callback) => postMethods.Remove(callback);
}
