namespace Tevrane.Telemetry;

/// <summary>The few things that all of telemetry does with texts.</summary>
internal static class TelemetryTexts
{
    /// <summary>32 lower-case hexadecimal digits.</summary>
    public static string NewId() => Guid.NewGuid().ToString("N");

    public static string Or(this string? text, string fallback) => string.IsNullOrEmpty(text) ? fallback : text;

    public static string CutTo(this string? text, int length) => text is null ? "" : text[..Math.Min(text.Length, length)];
}
