/*
 * Changes attack power as blessings come and go: 50 more for a loss, 15 less for a gained prayer.
 * Gains of another kind change nothing.
 */
namespace Game;

/// <summary>分手费</summary>
public sealed class DeclutterFlow : HookedBlessing
{
    private const int AttackPerLoss = 50;
    private const int AttackPerPrayer = -15;

    public override string GetDescription() =>
        $"每失去{Number(1)}个祝福，攻击力永久{Power(AttackPerLoss)}。每获得{Number(1)}个祈愿祝福，攻击力永久{Power(AttackPerPrayer)}";

    protected override void Listen(BlessingHooks on)
    {
        on.BlessingGained(FlowGain);
        on.BlessingLost(FlowLost);
    }

    private Task FlowGain(RogueBuffBase gained) =>
        gained.rogueLogicType == BuffLogicType.PrayerBuff ? ChangePowerAsync(AttackPerPrayer) : Task.CompletedTask;

    /// <summary>
    /// Losing this blessing itself pays nothing; the comparison with OwnerBuff leaves that case
    /// out.
    /// </summary>
    private Task FlowLost(RogueBuffBase lost) => lost != OwnerBuff ? ChangePowerAsync(AttackPerLoss) : Task.CompletedTask;
}
