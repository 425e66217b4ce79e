/*
 * Gives the enemy one skill that remembers the slot of its latest attack and turns it into a trap
 * in the next prepare step. OnExecute stores the slot, the following OnPrepare places the debuff
 * there, and the debuff's callback runs Scald. The slot is null until the first attack, so the
 * first turn places nothing.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>铁水蛞蝓: leaves molten metal on the slot that it struck last. A mark there costs a tenth of its attack.</summary>
public sealed class Enemy810029 : EnemyUniqueScriptBase
{
    private const float LakeRate = 0.1f;

    public ParticleEffect? trapSpawnVFX;
    public ParticleEffect? trapTriggerVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new SilverMetalAtk(trapSpawnVFX, trapTriggerVFX));
        return base.AssignUniqueMecanism();
    }

    private sealed class SilverMetalAtk(ParticleEffect? spawn, ParticleEffect? trigger)
        : EnemySkill("腐蚀残留", $"攻击后在当前槽位生成{Em("金属湖")}")
    {
        private int? lastAttackSlot;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("金属湖");
            await base.OnPrepare(enemy);
            if (lastAttackSlot is not { } lake)
                return;
            // Worked out once here and captured by the callback, so a later change of the enemy's
            // attack does not alter a lake that already lies there.
            int damage = enemy.AttackValue(LakeRate);
            SlotPlacement.Add(lake, SlotAttackInfo.CreateDebuff(
                "金属湖", $"玩家在该槽位放置刻印时，受到{Em("10%")}攻击力伤害", Sprites.Get("trap_icon"), slot => Scald(slot, damage)));
            Log.Info($"[Enemy810029] 在槽位{lake}添加金属湖debuff");
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await base.OnExecute(enemy);
            // Takes the first slot that the weapon reports. Without a weapon manager, or with an
            // empty list, SlotPlacement.One picks it.
            lastAttackSlot = WeaponManager.InstanceOrNull is { } weapon && weapon.GetDamageAttackingSlotIndices() is [var first, ..]
                ? first
                : SlotPlacement.One();
            VFXHelper.Play(spawn);
            Log.Info($"[Enemy810029] 金属湖将在下回合生效，槽位：{lastAttackSlot}");
        }

        private async Task Scald(int slot, int damage)
        {
            VFXHelper.Play(trigger);
            await PlayerController.Instance.OnReceiveDamage(damage);
            Log.Info($"[Enemy810029] 金属湖触发，槽位{slot}，造成{damage}伤害");
        }
    }
}
