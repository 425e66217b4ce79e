namespace Game;

/// <summary>垫脚的云</summary>
public sealed class ThunderMarkMistNumber : HookedBlessing
{
    private const float MinValue = 3;

    public override string GetDescription() => $"生成刻印时，若该刻印基础数值＜{MinValue}，则临时提升至{MinValue}";

    protected override void Listen(BlessingHooks on) => on.NewMarks(OnMarkGenerated);

    private async Task OnMarkGenerated(List<MistNumber> marks)
    {
        foreach (MistNumber mark in marks)
        {
            if (mark != null && mark.RuntimeValue < MinValue)
                await SayWhile($"刻印数值提升至{MinValue}", mark.RaiseOnTable(RuntimeSource, MinValue - mark.RuntimeValue));
        }
    }
}
