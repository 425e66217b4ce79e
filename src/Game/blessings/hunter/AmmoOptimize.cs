/*
 * Adds 15 attack power at each use of an item; it has no limit or counter, so it is hungry at all
 * times.
 */
namespace Game;

/// <summary>喝完磨刀</summary>
public sealed class AmmoOptimize : HookedBlessing, IFedByItems
{
    private const int AttackGain = 15;

    public bool IsHungry => true;

    public override string GetDescription() => $"使用消耗品时，攻击力永久{Power(AttackGain)}";

    protected override void Listen(BlessingHooks on) => on.ItemUsed(optimizeAmmo);

    private Task optimizeAmmo(ItemSO _) => ChangePowerAsync(AttackGain);
}
