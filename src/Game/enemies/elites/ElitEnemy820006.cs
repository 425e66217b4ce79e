/*
 * Gives the enemy one skill, a strike at two random slots. Its BeforeStriking step plays the
 * effect and speaks together, and completes only when both have finished.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>缝补奇美拉: strikes two slots.</summary>
public sealed class ElitEnemy820006 : EnemyUniqueScriptBase
{
    public ParticleEffect? moreAttackEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(KimeraAttack());
        return base.AssignUniqueMecanism();
    }

    private SlotStrike KimeraAttack() => new("奇美拉冲击", $"每回合对{Em("2个随机区域")}造成{Em("100%")}攻击力伤害", slots: 2)
    {
        BeforeStriking = () => Task.WhenAll(Show(moreAttackEffect), Say("冲冲冲", seconds: 1)),
    };
}
