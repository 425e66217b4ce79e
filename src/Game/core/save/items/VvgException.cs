namespace Game;

/// <summary>A request that breaks a rule. Its message is meant for the player.</summary>
public sealed class VvgException(int code, string message) : Exception(message)
{
    public int Code { get; } = code;
}
