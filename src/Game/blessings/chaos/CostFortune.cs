/*
 * Rewards a used mark whose colour is not among the run's most used with random attack power and
 * crystals.
 */
namespace Game;

/// <summary>冷门押中</summary>
public sealed class CostFortune : HookedBlessing
{
    private const int CrystalReward = 10;
    private const int MostAttack = 5;

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个刻印，若计入本次使用后，其颜色不是最常用颜色，触发{Number(1)}次{Term.Lucky}。当前最常用颜色：{ColorUse.GetMostColorText()}。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private async Task OnSlotMarkProcessed(MistNumber mark, DamageContext _)
    {
        // The counters already include this mark, and tied colours all count as most used: with
        // red at 3 and blue at 2, a blue mark makes it 3 to 3 and wins nothing.
        if (ColorUse.IsMostUsed(mark.colorType))
            return;
        int luck = Chance.Rules.Range(1, MostAttack + 1);
        Player.ModifyAttackPower(luck);
        await GainNormalCrystalAsync(CrystalReward);
        await Say(BuffEffectType.AttackPowerAddition, luck);
    }
}
