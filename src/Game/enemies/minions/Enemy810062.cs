/*
 * Adds a SlotStrike over two slots whose AfterAiming hook plays the effect and the announcement
 * together, and waits for both.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>双角岩羊: butts two slots.</summary>
public sealed class Enemy810062 : EnemyUniqueScriptBase
{
    public ParticleEffect? TriggerEmpower;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(DoubleAttack());
        return base.AssignUniqueMecanism();
    }

    private SlotStrike DoubleAttack() => new("双重攻击", $"攻击{Em("2个随机槽位")}", slots: 2)
    {
        AfterAiming = () => Task.WhenAll(Show(TriggerEmpower), Announce("双重攻击")),
    };
}
