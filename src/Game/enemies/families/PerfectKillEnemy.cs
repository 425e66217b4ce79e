/*
 * Watches health after each hit and remembers whether it was ever found between zero and full. The
 * flag starts true and is never set back, so one wound loses the extra reward for good.
 * DeathRattle reads it and pays through the subclass.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>Pays more when no hit has wounded it before the one that kills it.</summary>
public abstract class PerfectKillEnemy(string reward) : EnemyUniqueScriptBase
{
    private const float Scratch = 0.001f;

    public ParticleEffect? perfectKillVFX;

    private bool fullHealth = true;

    public override async Task AssignUniqueMecanism()
    {
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.KillPrefect, "");
    }

    public override Task RegularOnAttackAction(float damage)
    {
        // With a maximum of 100, health of 60 clears the flag, while 100 or 0 leaves it. The
        // killing blow itself therefore does not count as a wound.
        if (Stats.healthPoint > Scratch && Stats.healthPoint < Stats.maxHealthPoint - Scratch)
            fullHealth = false;
        return base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.DeathIncrease, "亡语：完美击杀", $"怪物{Em("死亡")}后，如果是{Em("满血击杀")}，额外获得{Em(reward)}")];

    protected abstract Task Pay();

    protected override Task DeathRattle() => fullHealth ? Task.WhenAll(Watch(perfectKillVFX), Pay()) : Task.CompletedTask;
}
