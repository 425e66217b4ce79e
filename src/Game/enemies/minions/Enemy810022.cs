/*
 * Adds to the pool one strike on two slots, with a cry before it aims and another before it lands.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>泥巴猴: throws mud at two slots.</summary>
public sealed class Enemy810022 : EnemyUniqueScriptBase
{
    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(MonkeySkill());
        return base.AssignUniqueMecanism();
    }

    private SlotStrike MonkeySkill() => new("污秽投掷", $"攻击{Em("2个")}随机区域", slots: 2)
    {
        BeforeAiming = () => Say("哦吼吼"),
        BeforeStriking = () => Say("哦吼吼", seconds: 1),
    };
}
