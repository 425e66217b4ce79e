/*
 * Gives Electro to at most three numbered marks that have no effect.
 */
namespace Game;

/// <summary>试电三枚</summary>
public sealed class ElectSurge : BlessingScript
{
    private const int Marks = 3;

    private static List<MarkEntity> PlainMarks => NumberedRunMarks.FindAll(record => NumberTypeSemantics.IsUnmodified(record.numberType));

    public override string GetDescription() => $"随机让瓶子中{Number(Marks)}个没有刻印效果的刻印获得{Term.Electro}（优先黄色刻印）";

    public override bool IsOfUseFor(int price) => PlainMarks.Count > 0;

    public override Task OnApplyEffect()
    {
        // PlainMarks builds a new list at each read, so the shuffle needs one held copy.
        List<MarkEntity> plain = PlainMarks;
        Chance.Rules.Shuffle(plain);
        // False sorts first, so yellow leads; the sort is stable and keeps the shuffled order
        // within both groups.
        IEnumerable<MarkEntity> chosen = plain.OrderBy(record => record.colorType != ColorType.Yellow).Take(Marks);
        return Task.WhenAll(chosen.Select(record => record.GiveForGood(NumberType.Electro)));
    }
}
