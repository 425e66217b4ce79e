namespace Game;

/// <summary>Does nothing until it is woken; from the next turn on it strikes so many random slots.</summary>
public sealed class DormantStrike(string name, string asleep, string awake, int slots)
    : EnemyUniqueScriptAbstractBase.EnemySkill(name, asleep)
{
    private bool hasAimed;

    public bool IsAwake { get; set; }

    /// <summary>Played each time that it has aimed.</summary>
    public ParticleEffect? Effect { get; init; }

    public override Task OnPrepare(EnemyUniqueScriptBase enemy)
    {
        hasAimed = IsAwake;
        if (!IsAwake)
        {
            enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
            return Task.CompletedTask;
        }
        SkillDescription.content = awake;
        enemy.Aim(SlotPlacement.Distinct(slots));
        VFXHelper.Play(Effect);
        return Task.CompletedTask;
    }

    public override Task OnExecute(EnemyUniqueScriptBase enemy) => hasAimed ? base.OnExecute(enemy) : Task.CompletedTask;
}
