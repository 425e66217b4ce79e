namespace Engine;

/// <summary>What kind of display, graphics and battery the game has at this moment. What is not known is empty or 0.</summary>
public sealed record DeviceFacts
{
    public string GraphicsDevice { get; init; } = "";
    public string GraphicsApi { get; init; } = "";
    public string Language { get; init; } = "";
    public int DisplayWidth { get; init; }
    public int DisplayHeight { get; init; }
    public double RefreshRate { get; init; }

    /// <summary>From 0 to 1; -1 without a battery.</summary>
    public double BatteryLevel { get; init; } = -1;
    public BatteryStatus Battery { get; init; }
}

public enum BatteryStatus
{
    Unknown,
    Charging,
    Discharging,
    Full,
}
