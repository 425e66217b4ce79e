namespace Game;

/// <summary>整瓶上火</summary>
public sealed class InfernoDecree : HookedBlessing
{
    public override string GetDescription() => $"使生成的无效果刻印临时获得{Term.Burn}效果";

    protected override void Listen(BlessingHooks on) => on.NewMarks(OnGenerateMark);

    private async Task OnGenerateMark(List<MistNumber> marks)
    {
        foreach (MistNumber mark in marks)
        {
            if (mark != null && !mark.HasEffect)
                await SayWhile("附加燃烧", mark.GiveOnTable(NumberType.Burn));
        }
    }
}
