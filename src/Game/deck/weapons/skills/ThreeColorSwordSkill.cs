/*
 * Multiplies the damage by 1.5 when the context counts at least one red, one yellow and one blue;
 * further marks of any colour do not matter.
 */
namespace Game;

public sealed class ThreeColorSwordSkill : IDamagePhaseSkill
{
    private const float Multiplier = 1.5f;

    public string GetSkillName() => "三色剑意";

    public string GetSkillDescription() => "如果填入的三个刻印颜色完全不同（红黄蓝），本次总伤害额外+50%";

    public void OnDamageCalculation(DamageContext context)
    {
        if (!Has(ColorType.Red) || !Has(ColorType.Yellow) || !Has(ColorType.Blue))
            return;
        context.ApplyMultiplierToDamage(Multiplier);
        Log.Info("[三色剑意] 触发！三色齐全，伤害+50%");

        // A colour missing from the counts reads as 0.
        bool Has(ColorType color) => context.colorCounts.GetValueOrDefault(color) > 0;
    }
}
