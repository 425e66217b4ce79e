using System.Diagnostics;

namespace Tevrane.Telemetry;

/// <summary>Whether this game may send, and what it calls itself when it does.</summary>
public static class TelemetryRuntimePolicy
{
    /// <summary>Never without an address, under a debugger, or from a game without a window to anywhere but this machine.</summary>
    public static bool IsSendingAllowed => Address is not null && ResolveSendingAllowed(IsSimulated, Debugger.IsAttached, StaysOnMachine);

    public static string Channel => ResolveChannel(IsSimulated, Debugger.IsAttached, StaysOnMachine);

    public static bool IsReachable => Address is { } address && (address.IsLoopback || App.Current.Device.IsOnline);

    /// <summary>The collector's base address; absent unless the preferences name a web address.</summary>
    public static Uri? Address =>
        Uri.TryCreate(ServiceSettings.TelemetryHost, UriKind.Absolute, out Uri? address) && address.Scheme is "http" or "https"
            ? address
            : null;

    public static string Platform => OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macosx" : "linux";

    private static bool IsSimulated => !App.Current.Screen.IsWatched;

    private static bool StaysOnMachine => Address is { IsLoopback: true };

    public static bool ResolveSendingAllowed(bool isEditor, bool isDebugBuild, bool isEndToEnd) => isEditor ? isEndToEnd : !isDebugBuild;

    public static string ResolveChannel(bool isEditor, bool isDebugBuild, bool isEndToEnd) =>
        isEditor ? isEndToEnd ? "editor-e2e" : "editor" : isDebugBuild ? "debug" : "release";
}
