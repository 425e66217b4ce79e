using static Game.EnemyWords;

namespace Game;

/// <summary>焦眉骑士: charges two slots in odd turns and strikes one in even turns.</summary>
public sealed class Enemy810018 : EnemyUniqueScriptBase
{
    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(DashAttack());
        return base.AssignUniqueMecanism();
    }

    private SlotStrike DashAttack() => new("冲刺", $"攻击{Em("2个")}随机区域", slots: 2)
    {
        Cooldown = 2,
        BeforeAiming = () => Announce("骑士冲锋"),
        BeforeStriking = () => Say("冲冲冲", seconds: 1),
    };
}
