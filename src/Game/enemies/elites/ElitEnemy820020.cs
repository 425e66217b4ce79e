/*
 * Pools one skill with a cooldown of 2 that aims at every slot. Its aura starts with the banner
 * and has two ways to end, after the blow or on interruption.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>茧中剑客: the great sword over every slot in odd turns, one slot in even turns.</summary>
public sealed class ElitEnemy820020 : EnemyUniqueScriptBase
{
    public ParticleEffect? OnceEffect;
    public ParticleEffect? KeepEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new GiantSlashSkill(OnceEffect, KeepEffect) { Cooldown = 2 });
        return base.AssignUniqueMecanism();
    }

    private sealed class GiantSlashSkill(ParticleEffect? draw, ParticleEffect? aura) : EnemySkill("巨剑斩击", $"攻击{Em("所有槽位")}")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(draw);
            await enemy.Announce("巨剑斩击", aura);
            enemy.Aim(SlotPlacement.All());
        }

        /// <summary>
        /// The base blow is awaited first, so the aura lasts until the strike is over.
        /// </summary>
        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await base.OnExecute(enemy);
            VFXHelper.Stop(aura);
        }

        public override void OnInterrupted(EnemyUniqueScriptBase enemy) => VFXHelper.Stop(aura);
    }
}
