namespace Game;

/// <summary>多出的抽屉</summary>
public sealed class VoidPower : BlessingScript
{
    private const float Chance = 0.5f;
    private const int Consolation = 200;

    public override string GetDescription() =>
        $"{Percent(Chance)}概率为随机{Number(1)}个已拥有的祝福赋予虚空能量效果，效果为可持有祝福上限{NumberChange(1)}。"
        + $"未获得虚空能量效果时，奇物水晶+{Consolation}";

    /// <summary>
    /// It takes both a won roll and a blessing to tag: winning while owning nothing still pays the
    /// crystals.
    /// </summary>
    public override Task OnApplyEffect() =>
        Roll(Chance) && AnyOf(GracesAndDivines) is { } owned ? owned.AddTagEffect(new VoidEnergy()) : GainNormalCrystalAsync(Consolation);
}
