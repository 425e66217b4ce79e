/*
 * Runs an enemy that switches between a human and a camel form. FormChangeSkill, which does not
 * attack, flips isHumanMode and updates the picture and icons; FormAttackSkill reads the flag to
 * set its slots, and RegularOnAttackAction reads it to decide on healing. The flip must come
 * before the attack is prepared, or the slots would be those of the old form.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>驼背行商: in turns a camel that strikes one slot and heals half of each hit, and a man who strikes two slots.</summary>
public sealed class ElitEnemy820017 : EnemyUniqueScriptBase
{
    private const float HealedShare = 0.5f;

    public SpriteRenderer? iconRenderer;
    public Sprite? HumanIcon;
    public Sprite? CamelIcon;
    public ParticleEffect? ChangeOnceEffect;
    public ParticleEffect? HealOnceEffect;

    /// <summary>
    /// Starts as human, but each change flips it first, so the first change makes a camel.
    /// </summary>
    private bool isHumanMode = true;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new FormChangeSkill(this) { isNoAttackSkill = true });
        skillPool.Add(new FormAttackSkill(this));
        UpdateFormStatusShowInfo();
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        await base.RegularOnAttackAction(damage);
        // The check follows the base handling, so it sees whether the enemy is still alive after
        // the hit; a killing blow heals nothing.
        if (isHumanMode || !IsAlive)
            return;
        // A hit of 20 asks for 10 back. The message and log use the number Heal returns, not the
        // one asked for.
        int healed = Heal(damage * HealedShare);
        VFXHelper.Play(HealOnceEffect);
        await Announce("骆驼恢复");
        await Tell($"恢复{healed}HP");
        Log.Info($"[ElitEnemy820017] 骆驼恢复：{healed}");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ToChange, "形态变换", $"在{Em("人形")}与{Em("骆驼")}之间切换"),
        Entry(DescriptionIconType.Heal, "恢复", $"骆驼形态下被攻击时，恢复受到伤害的{Em("50%")}生命值（被打死不生效）"),
    ];

    private void ApplyCurrentFormPresentation()
    {
        Wear(iconRenderer, isHumanMode ? HumanIcon : CamelIcon);
        // The healing icon belongs to the camel alone, so it has to be taken away on the way back
        // to human.
        if (isHumanMode)
            controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Heal);
        else
            controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal, "");
        UpdateFormStatusShowInfo();
    }

    private void UpdateFormStatusShowInfo() => controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange, isHumanMode
        ? Entry(DescriptionIconType.ConditionalTrigger, "人形态", $"当前为{Em("人形")}，攻击{Em("2个槽位")}")
        : Entry(DescriptionIconType.ConditionalTrigger, "骆驼形态", $"当前为{Em("骆驼")}，攻击{Em("1个槽位")}；受到伤害时恢复{Em("50%")}伤害"));

    private sealed class FormChangeSkill(ElitEnemy820017 trader) : EnemySkill("形态变换")
    {
        private bool isFirstSpawn = true;

        public override async Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            // Before the first await, so that the turn's attack is already the new form's.
            trader.isHumanMode = !trader.isHumanMode;
            trader.ApplyCurrentFormPresentation();
            await enemy.Announce("形态变换");
            await enemy.Say(trader.isHumanMode ? "人形态！" : "骆驼形态！");
            // The first change goes without the effect; the flag is cleared after it, and later
            // changes play it.
            if (!isFirstSpawn)
                VFXHelper.Play(trader.ChangeOnceEffect);
            isFirstSpawn = false;
        }
    }

    private sealed class FormAttackSkill(ElitEnemy820017 trader) : EnemySkill("形态攻击", $"当前攻击{Em("2个槽位")}")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            (string name, int count) = trader.isHumanMode ? ("人形攻击", 2) : ("骆驼攻击", 1);
            SkillDescription.content = $"当前攻击{Em($"{count}个槽位")}";
            int[] slots = SlotPlacement.Distinct(count);
            // This sets the damage only on the chosen slots, two for the human and one for the
            // camel; Foretell comes last, once the damage is set and the attack announced.
            SlotPlacement.SetDamage(slots, enemy.AttackValue());
            await enemy.Announce($"{name} x{slots.Length}");
            enemy.Foretell();
        }
    }
}
