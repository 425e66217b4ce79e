namespace Game;

/// <summary>Remembers to which version of the policy the player has agreed. Each version of the game asks anew.</summary>
public static class PrivacyConsentManager
{
    public const string AcceptedVersionKey = "privacy.consent.accepted_version";

    private const string PrivacyRevision = "privacy_v2";

    public static string CurrentAcceptedVersion { get; } = $"{GameSetup.Version}:{PrivacyRevision}";

    public static bool HasAcceptedCurrentVersion() => Preferences.GetString(AcceptedVersionKey) == CurrentAcceptedVersion;

    public static void AcceptCurrentVersion()
    {
        Preferences.SetString(AcceptedVersionKey, CurrentAcceptedVersion);
        Preferences.Save();
        Telemetry.NotifyPrivacyConsentGranted();
    }

    public static void ClearForTest()
    {
        Preferences.Delete(AcceptedVersionKey);
        Preferences.Save();
    }
}
