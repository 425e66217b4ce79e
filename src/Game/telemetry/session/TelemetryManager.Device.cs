/*
 * Describes the machine, its screen and its current state as payload entries.
 * BuildDeviceProfilePayload gathers what is sent once at the session's start and ends by calling
 * AddRuntimeDeviceState for the part that can change while the game runs. Session snapshots call
 * AddRuntimeDeviceState alone, on a payload of their own, so both events spell these values alike.
 */
using System.Runtime.InteropServices;

namespace Tevrane.Telemetry;

// What kind of machine the game runs on. Nothing here names the machine itself.
public sealed partial class TelemetryManager
{
    public static Dictionary<string, object?> BuildDeviceProfilePayload()
    {
        DeviceFacts facts = App.Current.Device.Facts;
        Dictionary<string, object?> payload = new()
        {
            ["device_model"] = "",
            ["device_type"] = "desktop",
            ["operating_system"] = RuntimeInformation.OSDescription,
            ["operating_system_family"] = TelemetryRuntimePolicy.Platform,
            ["processor_type"] = $"{RuntimeInformation.ProcessArchitecture}",
            ["processor_count"] = Environment.ProcessorCount,
            ["system_memory_mb"] = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
            ["graphics_device"] = facts.GraphicsDevice,
            ["graphics_api"] = facts.GraphicsApi.ToLowerInvariant(),
            ["graphics_memory_mb"] = 0,
            ["application_identifier"] = "BottleMaze",
            ["system_language"] = facts.Language.ToLowerInvariant(),
            ["timezone_offset_minutes"] = (int)TimeZoneInfo.Local.GetUtcOffset(Time.UtcNow).TotalMinutes,
        };
        // Asks for the focus directly, whereas the snapshots pass the manager's isForeground,
        // which also takes a pause into account.
        AddRuntimeDeviceState(payload, App.Current.HasFocus);
        return payload;
    }

    /// <summary>
    /// Writes into the caller's dictionary and overwrites entries of the same name.
    /// </summary>
    public static void AddRuntimeDeviceState(Dictionary<string, object?> payload, bool isForeground)
    {
        Screen screen = App.Current.Screen;
        DeviceFacts facts = App.Current.Device.Facts;
        payload["screen_width"] = screen.Width;
        payload["screen_height"] = screen.Height;
        payload["display_width"] = facts.DisplayWidth;
        payload["display_height"] = facts.DisplayHeight;
        // Rounded turns NaN and infinities into 0, so 0 can also mean that the device gave no
        // usable number.
        payload["display_refresh_hz"] = Rounded(facts.RefreshRate, 2);
        payload["screen_dpi"] = Rounded(screen.Dpi, 1);
        // A square screen counts as portrait.
        payload["screen_orientation"] = screen.Height >= screen.Width ? "portrait" : "landscapeleft";
        // "Windowed" has no arm of its own in NormalizeRuntimeEnum and comes out as "windowed" by
        // plain lowering. Names of several words need an arm, or they would lose the underscores
        // between the words.
        payload["fullscreen_mode"] = NormalizeRuntimeEnum(screen.IsFullScreen ? "FullScreenWindow" : "Windowed");
        // Only two of the reachability names are produced here: any reachable network, whatever
        // its kind, is reported as the local area one.
        payload["network_reachability"] =
            NormalizeRuntimeEnum(TelemetryRuntimePolicy.IsReachable ? "ReachableViaLocalAreaNetwork" : "NotReachable");
        payload["battery_level"] = Rounded(facts.BatteryLevel, 2);
        payload["battery_status"] = NormalizeRuntimeEnum($"{facts.Battery}");
        payload["is_foreground"] = isForeground;
    }

    /// <summary>The name of a device's state as the collector spells it.</summary>
    public static string NormalizeRuntimeEnum(string? name) => name switch
    {
        "ReachableViaCarrierDataNetwork" => "reachable_via_carrier_data_network",
        "ReachableViaLocalAreaNetwork" => "reachable_via_local_area_network",
        "NotReachable" => "not_reachable",
        "ExclusiveFullScreen" => "exclusive_full_screen",
        "FullScreenWindow" => "full_screen_window",
        "MaximizedWindow" => "maximized_window",
        _ => string.IsNullOrWhiteSpace(name) ? "unknown" : name.Trim().ToLowerInvariant(),
    };

    // One value that is no number would cost the whole event.
    private static double Rounded(double value, int digits) => double.IsFinite(value) ? Math.Round(value, digits) : 0;
}
