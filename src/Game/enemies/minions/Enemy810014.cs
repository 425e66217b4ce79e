/*
 * Adds a self-destruct skill to its pool when a hit leaves it badly hurt. SuicideBoom warns the
 * player on prepare, then on execute deals its damage and kills the enemy. An interruption takes
 * the warning down.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>怨气南瓜: left alive below half health, it blows up in its next turn, past all marks.</summary>
public sealed class Enemy810014 : EnemyUniqueScriptBase
{
    public ParticleEffect? selfDestructVFX;

    public override Task RegularOnAttackAction(float damage)
    {
        // The pool serves as the memory: once it holds the skill, later hits add no second one.
        if (IsBadlyHurt && !skillPool.OfType<SuicideBoom>().Any())
        {
            skillPool.Add(new SuicideBoom(selfDestructVFX));
            Log.Info("[Enemy810014] 临界自爆已触发！");
        }
        return base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.SelfBoom, "临界自爆", $"生命低于{Em("50%")}时，{Em("自爆")}")];

    private sealed class SuicideBoom(ParticleEffect? blast) : EnemySkill("自爆", $"造成{Em("100%")}攻击力伤害后死亡")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("怨气爆炸");
            enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.SelfBoomEnd, $"怪物处于{Em("自爆")}准备状态，请立即处理");
            // Only the damage is foretold. No slot is aimed at, so there is none for a mark to
            // guard.
            enemy.Foretell();
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("啊啊啊啊!!!");
            await VFXHelper.PlayAndWaitAsync(blast);
            // Hurt is used in place of Strike, which keeps the slots out of it. The enemy dies
            // afterwards, whatever the damage did.
            await enemy.Hurt(enemy.AttackValue());
            await enemy.Perish();
        }

        public override void OnInterrupted(EnemyUniqueScriptBase enemy) =>
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.SelfBoomEnd);
    }
}
