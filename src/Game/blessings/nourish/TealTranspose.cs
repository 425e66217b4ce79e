namespace Game;

/// <summary>蓝印回潮</summary>
public sealed class TealTranspose : BlessingScript
{
    private const int HealthPerMark = 2;

    public override string GetDescription() => $"此前在攻击中使用过的蓝色刻印每有{Number(1)}个，生命值与上限各{Health(HealthPerMark)}。";

    public override Task OnApplyEffect()
    {
        int gain = HealthPerMark * Run.ColorCounters.GetValueOrDefault(ColorType.Blue);
        return gain > 0 ? RaiseHealthAsync(gain, gain) : Task.CompletedTask;
    }
}
