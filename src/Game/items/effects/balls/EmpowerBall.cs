namespace Game;

/// <summary>赋能球: the overloaded marks return to the draw pile.</summary>
public sealed class EmpowerBall : OperationScript
{
    public override bool CanUse() => MarkDeckService.InstanceOrNull is { } deck && deck.CanRestoreFinalizedOverloadedMarks();

    public override Task DoEffectAsync(ItemUseContext context)
    {
        MarkDeckService.Instance.RestoreAllFinalizedOverloadedMarks();
        return Task.CompletedTask;
    }

    public override BuffEffect? GetUseItemEffectPopup() => CreateItemEffectPopup(BuffEffectType.Other, "恢复全部已过载刻印");
}
