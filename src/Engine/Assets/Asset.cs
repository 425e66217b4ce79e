namespace Engine;

/// <summary>An entry of the catalog: what lies at an address and how it is made. Things of different types may share an address.</summary>
public sealed record Asset(string Address, Type Type, Func<object?> Make)
{
    public IReadOnlyList<string> Labels { get; init; } = [];

    /// <summary>Made on another thread, away from the running game. All others are made inside the call that asks.</summary>
    public bool IsSlow { get; init; }

    /// <summary>Gives back what a made thing holds, when its last handle is released.</summary>
    public Action<object>? Unload { get; init; }

    public static Asset Of<T>(string address, Func<T?> make, params IReadOnlyList<string> labels) where T : class =>
        new(address, typeof(T), make) { Labels = labels };

    public bool Is(Type wanted) => wanted.IsAssignableFrom(Type);
}
