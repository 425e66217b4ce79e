/*
 * Adds a single SlotStrike skill over two slots; aiming and striking are left to that class.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>剪刀虫: snips at two slots.</summary>
public sealed class Enemy810055 : EnemyUniqueScriptBase
{
    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(DoubleStrikeSkill());
        return base.AssignUniqueMecanism();
    }

    private static SlotStrike DoubleStrikeSkill() => new("双重打击", $"攻击{Em("2个随机槽位")}", slots: 2);
}
