/*
 * Arms a self-destruct skill when a hit finds the enemy badly hurt. The skill then aims at every
 * slot in its prepare step, strikes in its execute step and kills its own enemy.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>气鼓蟾蜍: left alive below half health, it bursts over every slot in its next turn.</summary>
public sealed class Enemy810039 : EnemyUniqueScriptBase
{
    private const int PauseBeforeDeathMs = 500;

    public ParticleEffect? selfDestructVFX;

    public override Task RegularOnAttackAction(float damage)
    {
        // Later hits find the skill already in the pool, so it is added only once.
        if (IsBadlyHurt && !skillPool.OfType<SuisideBoom>().Any())
            skillPool.Add(new SuisideBoom(selfDestructVFX));
        return base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.SelfBoom, "临界自爆", $"生命值低于{Em("50%")}时，自爆")];

    private sealed class SuisideBoom(ParticleEffect? blast) : EnemySkill("临界自爆", $"攻击{Em("所有区域")}，造成{Em("100%")}攻击力伤害后死亡")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("临界自爆！");
            enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.SelfBoomEnd, "");
            enemy.Aim(SlotPlacement.All(), SlotPlacement.BlastIcon);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("咚", blast);
            await base.OnExecute(enemy);
            // The strike has to be over before the enemy perishes, since the skill acts through
            // that enemy.
            await Pace.After(PauseBeforeDeathMs);
            await enemy.Perish();
        }

        /// <summary>
        /// Takes back the status that OnPrepare showed. The skill itself is not removed from the
        /// pool here.
        /// </summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy) =>
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.SelfBoomEnd);
    }
}
