/*
 * Multiplies the current attack by a factor that depends on how many elements it overloads: 1.4, 2
 * or 2.7.
 */
namespace Game;

/// <summary>油锅炸响</summary>
public sealed class InfernoFission : HookedBlessing
{
    private const float BonusForOne = 0.4f;
    private const float BonusForTwo = 1;
    private const float BonusForThree = 1.7f;

    public override string GetDescription() =>
        $"{Term.OverloadAttack}含{Number(1)}/{Number(2)}/{Number(3)}个元素时，"
        + $"攻击倍率分别{Times(1 + BonusForOne)}/{Times(1 + BonusForTwo)}/{Times(1 + BonusForThree)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// The factors stand in place of each other and do not add up. Zero leaves the attack alone,
    /// and the last arm takes three or more.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => slots.Overloaded() switch
    {
        0 => Task.CompletedTask,
        1 => MultiplyThisAttackAsync(BonusForOne),
        2 => MultiplyThisAttackAsync(BonusForTwo),
        _ => MultiplyThisAttackAsync(BonusForThree),
    };
}
