/*
 * Adds the settlement value of each yellow mark used to attack power for good.
 */
namespace Game;

/// <summary>吃雷长大</summary>
public sealed class MistNumberImplement : HookedBlessing
{
    public override string GetDescription() => $"攻击时，每使用{Number(1)}个黄色刻印，攻击力永久+其结算数值。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    /// <summary>
    /// Zero or negative values are passed over, so attack never drops here.
    /// </summary>
    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) =>
        mark.colorType == ColorType.Yellow && mark.SettlementValue > 0 ? ChangePowerAsync(mark.SettlementValue) : Task.CompletedTask;
}
