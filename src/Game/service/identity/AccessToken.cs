namespace Game;

/// <summary>What an account service gives as proof of a login. No record, so that printing one never prints its key.</summary>
public sealed class AccessToken
{
    public string KeyId { get; init; } = "";
    public string TokenType { get; init; } = "";
    public string MacKey { get; init; } = "";
    public string MacAlgorithm { get; init; } = "";
    public IReadOnlyList<string> Scopes { get; init; } = [];
}
