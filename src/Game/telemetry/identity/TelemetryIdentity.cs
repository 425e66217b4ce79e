using System.Text;

namespace Tevrane.Telemetry;

/// <summary>The random id of this installation. It says nothing about the machine or the player.</summary>
public sealed record TelemetryIdentity(string DeviceId, bool IsFirstInstall)
{
    private const string KeptIdKey = "telemetry.installId";

    /// <summary>Throws when a new id can't be kept.</summary>
    public static TelemetryIdentity LoadOrCreate(string telemetryDirectory)
    {
        string path = Path.Combine(telemetryDirectory, "install_id.txt");
        // Damage can make one valid id of another. The preferences, where it is noticed, keep the id too.
        string kept = File.Exists(path) ? Preferences.GetString(KeptIdKey) : "";
        bool isKnown = TryReadValid(path, out string id);
        if (kept != "" && File.ReadAllText(path) != LineOf(kept))
            TelemetryLog.Current.Warning("identity-damaged", "The install id was damaged and has been restored.");
        else if (isKnown)
            return Keep(id, isFirstInstall: false);
        id = kept != "" ? kept : TelemetryTexts.NewId();
        TelemetryFiles.ReplaceAtomically(path, Encoding.UTF8.GetBytes(LineOf(id)));
        return Keep(id, isFirstInstall: kept == "");
    }

    public static bool TryReadValid(string path, out string deviceId)
    {
        deviceId = File.Exists(path) ? File.ReadAllText(path).Trim() : "";
        return Guid.TryParseExact(deviceId, "N", out _);
    }

    private static string LineOf(string id) => id + Environment.NewLine;

    private static TelemetryIdentity Keep(string id, bool isFirstInstall)
    {
        if (Preferences.GetString(KeptIdKey) != id)
            Preferences.SetString(KeptIdKey, id);
        return new TelemetryIdentity(id, isFirstInstall);
    }
}
