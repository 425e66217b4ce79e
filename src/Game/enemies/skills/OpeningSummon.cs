namespace Game;

/// <summary>Calls units and strikes one slot in the same turn. As the first plain skill it opens the fight, and then it rests.</summary>
public sealed class OpeningSummon : EnemyUniqueScriptBase.NormalSkill
{
    public const int RestingTurns = 99;

    private const int PauseAfterSummonMs = 500;

    private readonly Action summon;

    public OpeningSummon(string name, string content, Action summon)
    {
        this.summon = summon;
        SkillName = name;
        SkillDescription = new EnemyDescription { content = content };
        Cooldown = RestingTurns;
    }

    public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
    {
        await enemy.Announce(SkillName);
        enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
        enemy.controller.PlayPreDialog();
        summon();
        IsCoolDownLocked = true;
        await enemy.Pause(PauseAfterSummonMs);
        await base.OnPrepare(enemy);
    }
}
