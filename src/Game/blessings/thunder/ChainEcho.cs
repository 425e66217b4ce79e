/*
 * Raises the numbered marks in the slots when an attack's overloaded marks are all yellow.
 */
namespace Game;

/// <summary>满堂彩</summary>
public sealed class ChainEcho : HookedBlessing
{
    private const int AddValue = 1;

    public override string GetDescription() =>
        $"使用{Term.ThunderCast}、{Term.ThunderCast}*双重或{Term.ThunderCast}*三重时，所有槽位中刻印基础数值临时+{AddValue}，黄色刻印永久生效";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        slots.IsCast(ColorType.Yellow) ? SayWhile($"刻印数值+{AddValue}", slots.Marks.Numbered.Select(Raise)) : Task.CompletedTask;

    /// <summary>
    /// Yellow marks keep the gain. The others get it under RuntimeSource, which DisableEffect
    /// clears from the deck.
    /// </summary>
    private Task Raise(MistNumber mark) =>
        mark.colorType == ColorType.Yellow ? mark.RaiseForGood(AddValue) : mark.RaiseOnTable(RuntimeSource, AddValue);
}
