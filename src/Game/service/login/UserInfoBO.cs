namespace Game;

/// <summary>What the game service answers to a login.</summary>
public sealed class UserInfoBO
{
    public string? accessToken;
    public string? refreshToken;
    public long expire;
    public long systemTime;
    public int identificationStatus;
    public string? userName;
    public string? userId;
}

public sealed class IdentificationResponse
{
    public int identifyState;
    public string? antiAddictionToken;
}
