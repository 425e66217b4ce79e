namespace Narrative;

/// <summary>What the stories remember.</summary>
public sealed class NarrativeDataBlackboard
{
    // TODO: remembers nothing until there are stories.
    private static readonly GameLocal<NarrativeDataBlackboard> instance = new(() => new NarrativeDataBlackboard());

    public static NarrativeDataBlackboard Instance => instance.Value;

    public T GetScoped<T>(string key, string scope, T defaultValue) => defaultValue;
}
