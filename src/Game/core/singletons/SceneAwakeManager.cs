namespace Game;

/// <summary>Makes sure that the holder of the user's identity and the client of the game service exist.</summary>
public sealed class SceneAwakeManager : Component
{
    /// <summary>The tags of the two objects, and the addresses of their templates.</summary>
    public const string userInfoTag = "UserInfo", apiSocketServiceTag = "ApiSocketService";

    public static void InitializeTelemetry()
    {
        if (PrivacyConsentManager.HasAcceptedCurrentVersion())
            Telemetry.NotifyPrivacyConsentGranted();
    }

    protected override void OnCreated() => CreateAccountObjects().Forget();

    private static async Task CreateAccountObjects()
    {
        await Task.WhenAll(Create(userInfoTag), Create(apiSocketServiceTag));
        InitializeTelemetry();
    }

    // The handles are never released: both objects last as long as the game.
    private static Task Create(string tag) =>
        App.Current.Scenes.FindTagged(tag) == null ? Assets.Instantiate(tag).Completion : Task.CompletedTask;
}
