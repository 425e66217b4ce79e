/*
 * Turns the red marks used so far in the run into attack power, once. 15 marks give 30; with none
 * the gain is 0 and the blessing is of no use.
 */
namespace Game;

/// <summary>红印回炉</summary>
public sealed class FissionCore : BlessingScript
{
    private const int AttackPerMark = 2;

    private static int Gain => AttackPerMark * Run.ColorCounters.GetValueOrDefault(ColorType.Red);

    public override string GetDescription() => $"此前在攻击中使用过的红色刻印每有{Number(1)}个，攻击力永久{Power(AttackPerMark)}。";

    public override bool IsOfUseFor(int price) => Gain > 0;

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackPower(Gain);
        return Task.CompletedTask;
    }
}
