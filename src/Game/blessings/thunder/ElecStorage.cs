/*
 * At each attack, rolls separately for every numbered mark of the run that has Electro, slotted or
 * not.
 */
namespace Game;

/// <summary>越电越精神</summary>
public sealed class ElecStorage : HookedBlessing
{
    private const int ValueIncrease = 1;
    private const float IncreaseChance = 0.5f;

    public override string GetDescription() =>
        $"攻击时，瓶中所有带有{Term.Electro}效果的刻印均有{Percent(IncreaseChance)}概率使数值永久+{ValueIncrease}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// The query is lazy: rolls and raises happen as it is enumerated, so a second pass would
    /// repeat them.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> _) => SayWhile($"刻印数值永久+{ValueIncrease}",
        from record in NumberedRunMarks
        where record.numberType.Contains(NumberType.Electro) && Roll(IncreaseChance)
        select record.RaiseForGood(ValueIncrease));
}
