namespace Game;

/// <summary>红印回炉</summary>
public sealed class FissionCore : BlessingScript
{
    private const int AttackPerMark = 2;

    public override string GetDescription() => $"此前在攻击中使用过的红色刻印每有{Number(1)}个，攻击力永久{Power(AttackPerMark)}。";

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackPower(AttackPerMark * Run.ColorCounters.GetValueOrDefault(ColorType.Red));
        return Task.CompletedTask;
    }
}
