/*
 * Runs a skill that strikes one slot and poisons the slot of the attack before. OnPrepare draws
 * the new slot and lays the cloud on the old one, and OnExecute then turns the current slot into
 * the old one. If turn one strikes slot 2 and turn two slot 0, the cloud lies on 2 in turn two and
 * on 0 in turn three.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>漏气瘴坛: leaves a cloud on the slot that it struck last. A mark there costs its full attack. A break clears the air.</summary>
public sealed class Enemy810042 : EnemyUniqueScriptBase
{
    public ParticleEffect? trapSpawnVFX;
    public ParticleEffect? trapTriggerVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new PoisionKeepAttack(trapSpawnVFX, trapTriggerVFX));
        return base.AssignUniqueMecanism();
    }

    private sealed class PoisionKeepAttack(ParticleEffect? spawn, ParticleEffect? trigger)
        : EnemySkill("毒雾攻击", $"攻击后在上回合攻击区域生成{Em("毒素团")}")
    {
        private int? lastAttackSlot;
        private int currentAttackSlot;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            currentAttackSlot = SlotPlacement.One();
            // One value serves both the strike and the cloud. The callback captures it, so the
            // cloud keeps the damage of the turn in which it was laid.
            int damage = enemy.AttackValue();
            SlotPlacement.SetDamage([currentAttackSlot], damage);
            if (lastAttackSlot is { } cloud)
            {
                await enemy.Stamp([cloud], spawn);
                SlotPlacement.Add(cloud, SlotAttackInfo.CreateDebuff(
                    "毒素团", $"玩家选择该槽位时，受到{Em("100%")}攻击力伤害", Sprites.Get("potion_icon"), slot => Poison(enemy, slot, damage)));
                Log.Info($"[Enemy810042] 毒雾 debuff 已添加到槽位：{cloud}");
            }
            await enemy.Announce(SkillName);
            enemy.Foretell();
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await base.OnExecute(enemy);
            // Recorded in the execute step, so a slot that was only aimed at leaves no cloud.
            lastAttackSlot = currentAttackSlot;
            Log.Info($"[Enemy810042] 攻击槽位 {lastAttackSlot}，下回合将在此生成毒雾");
        }

        /// <summary>
        /// With the slot forgotten, the next preparation lays no cloud.
        /// </summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy) => lastAttackSlot = null;

        private async Task Poison(EnemyUniqueScriptBase enemy, int slot, int damage)
        {
            VFXHelper.Play(trigger);
            await PlayerController.Instance.OnReceiveDamage(damage);
            await enemy.Say("中毒！", seconds: 0.5f);
            Log.Info($"[Enemy810042] 毒雾触发：槽位 {slot}，造成 {damage} 伤害！");
        }
    }
}
