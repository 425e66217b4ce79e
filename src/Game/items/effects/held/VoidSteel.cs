namespace Game;

/// <summary>虚空钢铁</summary>
public sealed class VoidSteel : HeldEffectItem
{
    public const float WhileHeld = 0.5f;
    private const float Lasting = 0.05f;
    private const BuffEffectType Raised = BuffEffectType.AttackMultiplierAddition;

    public override BuffEffect? GetReceiveItemEffectPopup() => CreateItemEffectPopup(Raised, "获得效果：\n攻击倍率+50%");

    public override BuffEffect? GetRemoveItemEffectPopup() => CreateItemEffectPopup(Raised, "失去效果：\n攻击倍率-50%", isPositiveNum: false);

    public override BuffEffect? GetUseItemEffectPopup() => CreateTradePopup(Raised, "失去效果：攻击倍率-50%", "获得效果：攻击倍率+5%");

    protected override void StartHoldEffect() => Player.ModifyAttackMultiplier(WhileHeld);

    protected override void EndHoldEffect() => Player.ModifyAttackMultiplier(-WhileHeld);

    protected override Task GrantLastingGainAsync()
    {
        Player.ModifyAttackMultiplier(Lasting);
        return Task.CompletedTask;
    }
}
