/*
 * Counts down idle turns and then has the enemy kill itself to leave the room. Each execution of
 * IdleSkill lowers Charge, and at zero RunAway sets isEscaping and deals lethal damage.
 * DeathRattle reads that flag to tell an escape, which pays nothing, from a kill, which drops the
 * extra gold.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>发呆水豚: never attacks and wanders off after its third turn. Caught before that, it pays ten gold more.</summary>
public sealed class Enemy810040()
    : DeathRattleEnemy("亡语：额外掉落金币", $"死亡后额外获得{Em(Gold)}金币", $"{AfterDeath}额外掉落{Em($"{Gold}金币")}")
{
    private const int Gold = 10;

    public ParticleEffect? idleLoopVFX;
    public ParticleEffect? escapeVFX;
    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? goldDropVFX;

    /// <summary>Its actions before it runs away.</summary>
    public int Charge = 3;

    private bool isEscaping;

    public int RemainingEscapeTurns => isEscaping ? 0 : Charge;

    public string EscapeCountdownText => $"怪物还会行动{Em(RemainingEscapeTurns)}次，随后{Em("逃跑")}";

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new IdleSkill(this));
        await base.AssignUniqueMecanism();
        UpdateEscapeCountdownStatus();
    }

    /// <summary>
    /// The countdown entry stands before the inherited ones and drops out once no turns remain.
    /// </summary>
    public override List<EnemyDescription> GetConditionalDescriptions() => RemainingEscapeTurns > 0
        ? [Entry(DescriptionIconType.CountDown, "逃跑倒计时", EscapeCountdownText), .. base.GetConditionalDescriptions()]
        : base.GetConditionalDescriptions();

    protected override async Task DeathRattle()
    {
        // Stopped ahead of the escape check, so the loop ends in both kinds of death.
        VFXHelper.Stop(idleLoopVFX);
        if (isEscaping)
            return;
        await Watch(deathRattleTriggerVFX);
        VFXHelper.Play(goldDropVFX);
        await EnemyDrops.Gold(this, Gold);
    }

    private void UpdateEscapeCountdownStatus()
    {
        if (RemainingEscapeTurns > 0)
            controller.AddEnemyStatusShowInfo(EnemyStatusType.CountDown, "", Charge);
        else
            controller.RemoveEnemyStatusShowInfo(EnemyStatusType.CountDown);
        controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
    }

    // It leaves as a kill, so that the room goes on, and takes its gold with it.
    private async Task RunAway()
    {
        await Task.WhenAll(Say("跑路跑路", seconds: 1), Watch(escapeVFX));
        // Must be set before the damage below, because the death that follows runs DeathRattle,
        // which would otherwise pay out the gold.
        isEscaping = true;
        Stats.dropGoldCount = 0;
        // One point above the maximum, so even an enemy at full health dies.
        await controller.onDamage(Stats.maxHealthPoint + 1);
    }

    private sealed class IdleSkill(Enemy810040 idler) : EnemySkill("发呆", "本回合发呆，不会攻击")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(idler.idleLoopVFX);
            await enemy.Say(SkillName);
            enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Stop(idler.idleLoopVFX);
            await enemy.Say("痛痛痛", seconds: 1);
            // Charge goes 3, 2, 1, 0. The third execution therefore clears the countdown and
            // starts the escape in the same turn.
            idler.Charge--;
            idler.UpdateEscapeCountdownStatus();
            if (idler.Charge < 1)
                await idler.RunAway();
        }
    }
}
