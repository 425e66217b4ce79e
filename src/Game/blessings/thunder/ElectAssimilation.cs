/*
 * On a yellow triple cast, makes Electro the only effect of every numbered mark in the slots.
 */
namespace Game;

/// <summary>三雷入门</summary>
public sealed class ElectAssimilation : HookedBlessing
{
    private const int CoveredIncrease = 1;

    public override string GetDescription() =>
        $"使用{Term.ThunderCast}*三重时，使当前插槽中的所有刻印永久获得{Term.Electro}效果（会覆盖当前效果），被覆盖的刻印数值永久+{CoveredIncrease}";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private static Task Assimilate(MistNumber mark)
    {
        // Read before the change overwrites the effects. Only a mark that had effects without
        // Electro among them gains 1; plain and already electric ones do not.
        bool isCovered = mark.HasEffect && !mark.Has(NumberType.Electro);
        return mark.ChangeForGood(record =>
        {
            record.numberType = [NumberType.Electro];
            record.markNumber += isCovered ? CoveredIncrease : 0;
        });
    }

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        slots.IsTripleCast(ColorType.Yellow) ? SayWhile("赋予电磁", slots.Marks.Numbered.Select(Assimilate)) : Task.CompletedTask;
}
