namespace Game;

/// <summary>便携武器</summary>
public sealed class PortableArms : HeldEffectItem
{
    public const float WhileHeld = 30;
    private const float Lasting = 3;
    private const BuffEffectType Raised = BuffEffectType.AttackPowerAddition;

    public override BuffEffect? GetReceiveItemEffectPopup() => CreateItemEffectPopup(Raised, "获得效果：\n攻击力+30");

    public override BuffEffect? GetRemoveItemEffectPopup() => CreateItemEffectPopup(Raised, "失去效果：\n攻击力-30", isPositiveNum: false);

    public override BuffEffect? GetUseItemEffectPopup() => CreateTradePopup(Raised, "失去效果：攻击力-30", "获得效果：攻击力+3");

    protected override void StartHoldEffect() => Player.ModifyAttackPower(WhileHeld);

    protected override void EndHoldEffect() => Player.ModifyAttackPower(-WhileHeld);

    protected override Task GrantLastingGainAsync()
    {
        Player.ModifyAttackPower(Lasting);
        return Task.CompletedTask;
    }
}
