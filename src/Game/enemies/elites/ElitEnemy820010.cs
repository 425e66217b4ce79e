/*
 * Gives the enemy one skill, a strike at two random slots, with an announcement hooked in before
 * aiming and a spoken line before striking.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>擂鼓战车: rolls over two slots.</summary>
public sealed class ElitEnemy820010 : EnemyUniqueScriptBase
{
    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(WarCharge());
        return base.AssignUniqueMecanism();
    }

    private SlotStrike WarCharge() => new("战车碾压", $"攻击{Em("2个")}随机区域", slots: 2)
    {
        BeforeAiming = () => Announce("战车碾压"),
        BeforeStriking = () => Say("咚咚咚", seconds: 1),
    };
}
