/*
 * Raises new marks by half their value, rounded up, and announces the sum of the raises.
 */
namespace Game;

/// <summary>见风就长</summary>
public sealed class ThunderMultiLaw : HookedBlessing
{
    private const float Growth = 0.5f;

    public override string GetDescription() => $"生成刻印时，该刻印的数值临时提升{Percent(Growth)}（向上取整）";

    protected override void Listen(BlessingHooks on) => on.NewMarks(OnMarkGenerated);

    private Task OnMarkGenerated(List<MistNumber> marks)
    {
        MarkDeckService deck = Deck;
        int sum = 0;
        foreach (MistNumber mark in marks.Numbered)
        {
            // Leaves out what this blessing itself gave the mark, so that its raise never builds
            // on itself.
            float before = deck.GetRuntimeModifiedValueExcept(RuntimeSource, mark);
            // A value of 3 gives 1.5, so the raise is 2 and the mark ends at 5.
            int raise = (int)MathF.Ceiling(before * Growth);
            deck.SetRuntimeModifiedValue(RuntimeSource, mark, before + raise);
            sum += raise;
        }
        return sum > 0 ? Say($"刻印数值+{sum}") : Task.CompletedTask;
    }
}
