namespace Game;

/// <summary>火星落纸</summary>
public sealed class BurnCatalyst : HookedBlessing
{
    private const float Chance = 0.15f;

    public override string GetDescription() => $"生成刻印时，若该刻印为无效果的红色刻印，则有{Percent(Chance)}的概率永久为其附加{Term.Burn}效果";

    protected override void Listen(BlessingHooks on) => on.NewMarks(OnGenerateMark);

    private async Task OnGenerateMark(List<MistNumber> marks)
    {
        foreach (MistNumber mark in marks)
        {
            if (mark != null && mark.colorType == ColorType.Red && !mark.HasEffect && Roll(Chance))
                await SayWhile("附加燃烧", mark.GiveForGood(NumberType.Burn));
        }
    }
}
