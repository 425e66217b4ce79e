using System.Text;

namespace Tevrane.Telemetry;

/// <summary>The random id of this installation. It says nothing about the machine or the player.</summary>
public sealed record TelemetryIdentity(string DeviceId, bool IsFirstInstall)
{
    /// <summary>Throws when a new id can't be kept.</summary>
    public static TelemetryIdentity LoadOrCreate(string telemetryDirectory)
    {
        string path = Path.Combine(telemetryDirectory, "install_id.txt");
        if (TryReadValid(path, out string known))
            return new TelemetryIdentity(known, IsFirstInstall: false);
        string id = TelemetryTexts.NewId();
        TelemetryFiles.ReplaceAtomically(path, Encoding.UTF8.GetBytes(id + Environment.NewLine));
        return new TelemetryIdentity(id, IsFirstInstall: true);
    }

    public static bool TryReadValid(string path, out string deviceId)
    {
        deviceId = File.Exists(path) ? File.ReadAllText(path).Trim() : "";
        return Guid.TryParseExact(deviceId, "N", out _);
    }
}
