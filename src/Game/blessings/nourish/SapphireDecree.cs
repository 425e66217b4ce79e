/*
 * Heals separately for each slotted mark by what it counts for in its slot, so an overloaded 3
 * heals 6.
 */
namespace Game;

/// <summary>刻痕沁水</summary>
public sealed class SapphireDecree : HookedBlessing
{
    public override string GetDescription() => $"攻击时，每使用{Number(1)}个刻印，恢复等同其结算数值的生命值。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) => ChangeHealthAsync(mark.SettlementValue);
}
