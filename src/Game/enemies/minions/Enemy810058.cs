/*
 * Adds a single SlotStrike skill that covers every slot, leaving aiming and striking to that
 * class.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>三刀螳螂: cuts every slot.</summary>
public sealed class Enemy810058 : EnemyUniqueScriptBase
{
    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(TripleStrikeSkill());
        return base.AssignUniqueMecanism();
    }

    private static SlotStrike TripleStrikeSkill() => new("三重打击", $"攻击{Em("所有槽位")}", SlotStrike.EverySlot);
}
