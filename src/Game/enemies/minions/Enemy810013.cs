/*
 * Adds to the pool one strike on every slot, which shows its effect before it aims and announces
 * itself before it lands.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>百眼老树: strikes every slot.</summary>
public sealed class Enemy810013 : EnemyUniqueScriptBase
{
    public ParticleEffect? LockAttackEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(FullAreaAttack());
        return base.AssignUniqueMecanism();
    }

    /// <summary>
    /// Built by the enemy itself, since both hooks call its own methods.
    /// </summary>
    private SlotStrike FullAreaAttack() => new("全域锁定", $"同时攻击{Em("所有区域")}（全屏必中）", SlotStrike.EverySlot)
    {
        BeforeAiming = () => Show(LockAttackEffect),
        BeforeStriking = () => Announce("全域锁定"),
    };
}
