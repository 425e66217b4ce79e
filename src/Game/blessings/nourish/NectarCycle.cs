/*
 * Chooses which new marks receive the healing effect.
 */
namespace Game;

/// <summary>印上生芽</summary>
public sealed class NectarCycle : HealGivingBlessing
{
    private const float Chance = 0.15f;

    public override string GetDescription() =>
        $"生成刻印时，有{Percent(Chance)}的概率使其临时附带{Term.Heal}效果，若为蓝色刻印则改为永久附带{Term.Heal}效果，不会覆盖当前效果";

    /// <summary>
    /// Marks with an effect are refused before the roll, so none is overwritten.
    /// </summary>
    protected override bool Chooses(MistNumber mark) => !mark.HasEffect && Roll(Chance);
}
