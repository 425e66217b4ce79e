namespace Game;

/// <summary>毛衣静电</summary>
public sealed class ElecSyncTrigger : HookedBlessing
{
    private const float Chance = 0.1f;

    public override string GetDescription() => $"生成黄色刻印时，有{Percent(Chance)}的概率为该刻印永久赋予{Term.Electro}效果";

    protected override void Listen(BlessingHooks on) => on.NewMarks(OnMarkGenerated);

    private async Task OnMarkGenerated(List<MistNumber> marks)
    {
        foreach (MistNumber mark in marks)
        {
            if (mark != null && mark.colorType == ColorType.Yellow && Roll(Chance))
                await SayWhile("永久赋予电磁", mark.GiveForGood(NumberType.Electro));
        }
    }
}
