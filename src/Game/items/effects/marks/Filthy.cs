namespace Game;

/// <summary>污秽刻印: only takes up room in the hand.</summary>
public sealed class Filthy : OperationScript
{
    public override Task DoEffectAsync(ItemUseContext context) => Task.CompletedTask;
}
