namespace Engine;

/// <summary>A request: a GET without a body, a POST with one.</summary>
public sealed record HttpCall(string Address, byte[]? Body = null)
{
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];

    /// <summary>Real seconds until it is given up; 0 waits as long as the connection holds.</summary>
    public float Seconds { get; init; }
}

public enum HttpError
{
    None,

    /// <summary>The request itself can't be sent: a bad address or header.</summary>
    Request,

    /// <summary>No connection, or it broke.</summary>
    Connection,
    Timeout,

    /// <summary>An answer with a status of failure.</summary>
    Status,

    /// <summary>An answer that can't be read.</summary>
    Data,
    Cancelled,
}

/// <summary>What came back. The status is 0 when none arrived, the body null when it could not be read.</summary>
public sealed record HttpReply(HttpError Error, int Status, string? Body, string? Message)
{
    public bool IsSuccess => Error == HttpError.None;
}
