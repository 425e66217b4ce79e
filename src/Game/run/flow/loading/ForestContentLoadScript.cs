namespace LoadSpace;

/// <summary>The content scene is ready as soon as it stands.</summary>
public sealed class ForestContentLoadScript : LoadScriptBase
{
    public override Task DoLoad() => Task.CompletedTask;
}
