using static Game.EnemyWords;

namespace Game;

/// <summary>One of the last guardian's six followers: its death takes its power out of the last fight.</summary>
public abstract class FollowerScript(FollowerLink link) : EnemyUniqueScriptBase
{
    protected sealed override async Task DeathRattle()
    {
        await LastAct();
        link.Sever();
    }

    protected static SlotStrike DoubleStrikeSkill() => new("双重打击", $"同时攻击{Em("2个随机槽位")}", 2);

    /// <summary>The entry of the info panel that tells what the guardian loses.</summary>
    protected static EnemyDescription LastWill(string title, string power) =>
        Entry(DescriptionIconType.DeathIncrease, $"亡语：{title}", $"死亡时Boss失去{Em(power)}");

    protected void ShowLastWill(EnemyDescription will) =>
        controller.AddEnemyStatusShowInfo(EnemyStatusType.DeathIncrease, $"{will.title} - {will.content}");

    protected abstract Task LastAct();
}
