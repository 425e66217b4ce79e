/*
 * Turns every third healing into 15 permanent attack power; the base does the counting and small
 * healings count fully.
 */
namespace Game;

/// <summary>三碗过岗</summary>
public sealed class AzureResonance() : HealCountingBlessing("recoveryCount", Threshold)
{
    private const int Threshold = 3;
    private const int AttackBonus = 15;

    public override string GetDescription() => $"每恢复{Number(Threshold)}次生命值，攻击力永久{Power(AttackBonus)}。{Standing}";

    protected override Task RewardAsync() => ChangePowerAsync(AttackBonus);
}
