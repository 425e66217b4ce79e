namespace Game;

/// <summary>Changes some of the marks that come into the hand, one after the other.</summary>
public abstract class NewMarkBlessing(string words) : HookedBlessing
{
    protected sealed override void Listen(BlessingHooks on) => on.NewMarks(OnGenerateMark);

    protected abstract bool Chooses(MistNumber mark);

    protected abstract Task Change(MistNumber mark);

    private async Task OnGenerateMark(List<MistNumber> marks)
    {
        foreach (MistNumber mark in marks.Numbered)
        {
            if (Chooses(mark))
                await SayWhile(words, Change(mark));
        }
    }
}
