/*
 * Runs an enemy that aims at one slot and rewards the player for a strong mark there. OnPrepare
 * picks the slot and offers a debuff on it that leads to OnPlayerAttackPhase, which compares the
 * mark's value with the enemy's attack and may raise the player's temporary multiplier. The
 * lasting effect starts at setup and is stopped in DeathRattle.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>激将老龟: strikes one slot and dares the player: a mark there above its attack doubles the whole blow.</summary>
public sealed class ElitEnemy820016 : EnemyUniqueScriptBase
{
    private const string Title = "防御力量";

    public ParticleEffect? AttackBoostKeepEffect;

    public override async Task AssignUniqueMecanism()
    {
        VFXHelper.Play(AttackBoostKeepEffect);
        skillPool.Add(new DefencePowerSkill(this));
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Vulnerable, "");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.Vulnerable, Title, $"玩家槽位数值比怪物攻击力大时，伤害{Em("+100%")}")];

    protected override Task DeathRattle()
    {
        VFXHelper.Stop(AttackBoostKeepEffect);
        return Task.CompletedTask;
    }

    private Task OnPlayerAttackPhase(int slot)
    {
        if (WeaponManager.Instance.GetSlotUIController(slot) is not { } view)
            return Task.CompletedTask;
        float value = view.GetSettlementValue();
        // The value must be strictly higher: against an attack of 10, a mark of 10 gives nothing
        // and 11 gives the bonus.
        if (value > Stats.attackPower)
        {
            PlayerStatusController.Instance.ModifyTempAttackMultiplier(1);
            // The line is spoken without waiting, so the player's attack is not held up.
            StartDetached(() => Say($"{Title}！"));
            Log.Info($"[ElitEnemy820016] 防御力量触发：槽位{slot}刻印值{value} > 怪物攻击{Stats.attackPower}");
        }
        return Task.CompletedTask;
    }

    private sealed class DefencePowerSkill(ElitEnemy820016 owner)
        : EnemySkill(Title, $"攻击{Em("1个随机槽位")}；若该槽位刻印数字大于怪物攻击力，玩家伤害{Em("+100%")}")
    {
        public override Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            int slot = SlotPlacement.One();
            enemy.Aim([slot]);
            // The offer goes to the very slot that was aimed at, so the bonus and the danger share
            // one place.
            SlotPlacement.Offer(slot, CreateSkillDebuff(Sprites.Get("vulnerable_attack_icon"), owner.OnPlayerAttackPhase));
            return Task.CompletedTask;
        }
    }
}
