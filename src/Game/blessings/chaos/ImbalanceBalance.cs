/*
 * Contributes 60 damage for each free slot and counts its own copies as free. The sum is worked
 * out anew at each read, so it follows the slots without stored state.
 */
namespace Game;

/// <summary>空位有人</summary>
public sealed class ImbalanceBalance : BlessingScript
{
    private const int DamagePerSlot = 60;

    private static int Bonus
    {
        get
        {
            List<RogueBuffBase> graces = Graces;
            // Holding more graces than the limit counts as no free slot, not as a negative number.
            // With a limit of 5 and three graces, one of them this, the bonus is 60 × (2 + 1) =
            // 180.
            int free = Math.Max(0, (GamePlayInfo.CurrentOrNull?.MaxGraceBuffNum ?? 0) - graces.Count);
            return DamagePerSlot * (free + graces.Count(grace => grace.rogueLogic is ImbalanceBalance));
        }
    }

    public override string GetDescription() => $"每拥有一个祝福空位，攻击力{Power(DamagePerSlot)}。此祝福视为空位。当前：攻击力{Power(Bonus)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeDamage(context, Bonus);
}
