using static Game.EnemyWords;

namespace Game;

/// <summary>抡臂泥猿: swings at two slots in odd turns and strikes one in even turns.</summary>
public sealed class Enemy810045 : EnemyUniqueScriptBase
{
    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(DoubleArmAttack());
        return base.AssignUniqueMecanism();
    }

    private SlotStrike DoubleArmAttack() => new("双臂攻击", $"同时攻击{Em("2个")}随机区域", slots: 2)
    {
        Cooldown = 2,
        BeforeAiming = () => Announce("双臂蓄力"),
        BeforeStriking = () => Announce("双臂攻击", seconds: 1),
    };
}
