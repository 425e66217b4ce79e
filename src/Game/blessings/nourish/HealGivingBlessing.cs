namespace Game;

/// <summary>Gives new marks the healing effect, one after the other: blue ones for good, the others while they lie on the table.</summary>
public abstract class HealGivingBlessing : HookedBlessing
{
    protected sealed override void Listen(BlessingHooks on) => on.NewMarks(OnGenerateMark);

    protected abstract bool Chooses(MistNumber mark);

    private static Task GiveHeal(MistNumber mark) =>
        mark.colorType == ColorType.Blue ? mark.GiveForGood(NumberType.Heal) : mark.GiveOnTable(NumberType.Heal);

    private async Task OnGenerateMark(List<MistNumber> marks)
    {
        foreach (MistNumber mark in marks)
        {
            if (mark != null && Chooses(mark))
                await SayWhile("赋予恢复", GiveHeal(mark));
        }
    }
}
