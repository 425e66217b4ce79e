/*
 * Gives this enemy two skills, each split into a prepare step that marks slots and an execute step
 * that strikes. The volley marks all slots and lets one of them cancel the damage if the value
 * placed there beats the attack. The heavy shot takes two rounds, and IsPreparing carries its
 * state from one round to the next.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>闭眼射手: a volley on every slot with a shelter on one of them, or a turn of aiming and a heavy shot at two.</summary>
public sealed class ElitEnemy820001 : EnemyUniqueScriptBase
{
    public ParticleEffect? ScatterEffect;
    public ParticleEffect? ChargeEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new ScatterSkill(ScatterEffect) { Cooldown = 3 });
        skillPool.Add(new ChargeSkill(ChargeEffect) { ExtraAttackPowerRate = 1.5f });
        return base.AssignUniqueMecanism();
    }

    private sealed class ScatterSkill(ParticleEffect? effect)
        : EnemySkill("散射", $"攻击{Em("所有区域")}造成{Em("100%")}伤害，{Em("1个区域")}生成免伤道具")
    {
        /// <summary>
        /// Chosen anew in each OnPrepare; -1 until the first one.
        /// </summary>
        private int immunitySlot = -1;

        /// <summary>
        /// Read from the slot at each use, so it follows what the player places there; 0 when there
        /// is no weapon or no such slot.
        /// </summary>
        private float ShelterValue =>
            WeaponManager.InstanceOrNull is { } weapon && weapon.GetSlotUIController(immunitySlot) is { } shelter ? shelter.GetSettlementValue() : 0;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(effect);
            await enemy.Announce("散射");
            immunitySlot = SlotPlacement.One();
            enemy.Aim(SlotPlacement.All());
            // The blow gets a function, not a number, so the shelter is judged when the factor is
            // asked for and not now, before the player has acted.
            SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => IsSheltered(enemy) ? 0 : 1);
            SlotPlacement.Add(immunitySlot, SlotAttackInfo.CreateDebuff(
                "免伤道具", "在此槽位放置结算值大于怪物攻击力的刻印，本回合免疫所有伤害", Sprites.Get("item_icon")));
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("猛攻");
            // Only logs. The damage is cancelled by the blow factor of 0, so the base step runs
            // either way.
            if (IsSheltered(enemy))
                Log.Info($"[ElitEnemy820001] 免伤道具生效：刻印结算值({ShelterValue}) > 攻击力({enemy.AttackValue()})，免除本回合所有伤害！");
            await base.OnExecute(enemy);
        }

        /// <summary>
        /// Strictly greater: against an attack of 12, a value of 12 gives no shelter and 13 does.
        /// </summary>
        private bool IsSheltered(EnemyUniqueScriptBase enemy) => ShelterValue > enemy.AttackValue();
    }

    private sealed class ChargeSkill(ParticleEffect? effect) : EnemySkill("毁灭打击", $"蓄力后攻击{Em("2个区域")}，造成{Em("150%")}伤害")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // The flag is flipped at the end of this method. A round that enters with false
            // charges and leaves true, so OnExecute holds fire; the next enters with true, aims at
            // two different slots with a factor of 1.5 and leaves false, so OnExecute strikes.
            if (IsPreparing)
            {
                await enemy.Say("最好躲开！");
                enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
                enemy.Aim(SlotPlacement.Distinct(2), SlotPlacement.StrongIcon, ExtraAttackPowerRate);
            }
            else
            {
                VFXHelper.Play(effect);
                enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp, "怪物蓄力中");
                enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: true);
                await enemy.Announce("蓄力");
            }
            IsPreparing = !IsPreparing;
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // True here means that this round's OnPrepare began the charge, so no blow may fall
            // yet.
            if (IsPreparing)
            {
                await enemy.Announce("蓄力中", seconds: 1);
                return;
            }
            await enemy.Announce("毁灭打击");
            // The charge effect has been running since the round before; the status icon was
            // already removed in OnPrepare.
            VFXHelper.Stop(effect);
            await base.OnExecute(enemy);
        }

        public override void OnInterrupted(EnemyUniqueScriptBase enemy)
        {
            // A charge that is cut short never reaches the steps that normally clear the effect
            // and the status, so both are cleared here.
            VFXHelper.Stop(effect);
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
        }
    }
}
