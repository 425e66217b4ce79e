namespace Game;

/// <summary>命运变换球: only spent, by those who offer something anew.</summary>
public sealed class VoidShopOrb : OperationScript
{
    public override Task DoEffectAsync(ItemUseContext context) => Task.CompletedTask;
}
