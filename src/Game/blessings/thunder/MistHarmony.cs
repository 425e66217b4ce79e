/*
 * Raises every numbered mark in the slots for good when the attack uses a yellow one.
 */
namespace Game;

/// <summary>雷神带徒</summary>
public sealed class MistHarmony : HookedBlessing
{
    private const int ValueIncrease = 1;

    public override string GetDescription() => $"攻击时，若使用黄色刻印，插槽中所有刻印数值永久+{ValueIncrease}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// One yellow mark is enough, and more of them do not raise the gain.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => slots.Used(ColorType.Yellow) > 0
        ? SayWhile($"刻印数值永久+{ValueIncrease}", slots.Marks.Numbered.Select(mark => mark.RaiseForGood(ValueIncrease)))
        : Task.CompletedTask;
}
