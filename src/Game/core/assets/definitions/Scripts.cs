using System.Collections.Frozen;

namespace Game;

/// <summary>The closed list of the game's classes of one kind, by name: content can name these and nothing else.</summary>
public static class Scripts<T> where T : class
{
    private static readonly FrozenDictionary<string, Type> types = typeof(GameSetup).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract).ToFrozenDictionary(type => type.Name);

    public static Type? Find(string? name) => name is null ? null : types.GetValueOrDefault(name);
}
