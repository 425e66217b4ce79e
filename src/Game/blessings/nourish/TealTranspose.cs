/*
 * Raises maximum and health by 2 for each blue mark that the run has counted, so 7 give 14 of
 * both. With none counted, it is of no use and does nothing.
 */
namespace Game;

/// <summary>蓝印回潮</summary>
public sealed class TealTranspose : BlessingScript
{
    private const int HealthPerMark = 2;

    private static int Gain => HealthPerMark * Run.ColorCounters.GetValueOrDefault(ColorType.Blue);

    public override string GetDescription() => $"此前在攻击中使用过的蓝色刻印每有{Number(1)}个，生命值与上限各{Health(HealthPerMark)}。";

    public override bool IsOfUseFor(int price) => Gain > 0;

    public override Task OnApplyEffect() => Gain > 0 ? RaiseHealthAsync(Gain, Gain) : Task.CompletedTask;
}
