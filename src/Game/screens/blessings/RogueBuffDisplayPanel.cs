namespace Game;

/// <summary>The bar of the owned blessings.</summary>
public sealed class RogueBuffDisplayPanel : Component
{
    // TODO: comes with the blessing bar.
    /// <summary>Null while the bar is not shown.</summary>
    public static RogueBuffDisplayPanel? Instance => null;

    public Task AddBuffSlot(RogueBuffBase buff, Vector3? flyStartPos = null) => Task.CompletedTask;

    public void RemoveBuffSlot(long instanceId) { }
}
