/*
 * Adds a summoning skill that spends a turn without attacking and places one creature at the
 * target. OnPrepare announces it and shows an intent without a blow, then OnExecute locks the
 * skill and summons.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>迷路章鱼: spends its first turn raising a tentacle as tough as itself.</summary>
public sealed class Enemy810043 : EnemyUniqueScriptBase
{
    private const int ShortPauseMs = 100;

    public Template? OctopusTouch;
    public SceneObject? target;
    public ParticleEffect? summonVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new SummonOctopusTouch(this)
        {
            SkillName = "触手召唤",
            SkillDescription = new EnemyDescription { content = $"召唤{Em("1条触手")}，本回合不会攻击" },
            Cooldown = OpeningSummon.RestingTurns,
        });
        return base.AssignUniqueMecanism();
    }

    private sealed class SummonOctopusTouch(Enemy810043 octopus) : NormalSkill
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce(SkillName);
            enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
            await enemy.Pause(ShortPauseMs);
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // Locked before the target is checked, so a missing target uses up the summon as well.
            IsCoolDownLocked = true;
            // The creature gets the summoner's maximum health, not what it has left: 40 of 100
            // still gives 100.
            if (octopus.target != null)
                enemy.Summon(octopus.OctopusTouch, octopus.target, octopus.target.Position, enemy.Stats.maxHealthPoint, octopus.summonVFX);
            return enemy.Pause(ShortPauseMs);
        }
    }
}
