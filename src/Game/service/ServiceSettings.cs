namespace Game;

/// <summary>Addresses that a deployment may put into the preferences. Without them the game never goes online.</summary>
public static class ServiceSettings
{
    public const string HostKey = "service.host";
    public const string IdentificationUrlKey = "service.identificationUrl";
    public const string PrivacyPolicyUrlKey = "service.privacyPolicyUrl";
    public const string TelemetryHostKey = "service.telemetryHost";
    public const string ClientIdKey = "service.clientId";
    public const string UserAgreementUrlKey = "service.userAgreementUrl";
    public const string CustomerServiceUrlKey = "service.customerServiceUrl";

    public static string Host => Preferences.GetString(HostKey).TrimEnd('/');

    public static string TelemetryHost => Preferences.GetString(TelemetryHostKey).TrimEnd('/');

    /// <summary>The name under which the account service knows this game.</summary>
    public static string ClientId => Preferences.GetString(ClientIdKey);

    public static string IdentificationUrl => Preferences.GetString(IdentificationUrlKey);

    public static string PrivacyPolicyUrl => Preferences.GetString(PrivacyPolicyUrlKey);

    public static string UserAgreementUrl => Preferences.GetString(UserAgreementUrlKey);

    public static string CustomerServiceUrl => Preferences.GetString(CustomerServiceUrlKey);
}
