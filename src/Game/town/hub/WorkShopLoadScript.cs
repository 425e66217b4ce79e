namespace Game;

/// <summary>The workshop has nothing to load.</summary>
public sealed class WorkShopLoadScript : LoadScriptBase
{
    public override Task DoLoad() => Task.CompletedTask;
}
