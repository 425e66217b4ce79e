/*
 * Makes a bargain of the guardian's blow: it aims at two slots, and a mark there that is weaker
 * than the blow earns the player an attack multiplier. When nothing gets through, OnExecute lowers
 * that bonus by the decay and heals the guardian. The decay is set once, during set-up, from the
 * outcome of Rivalry, so tokens gained later in the fight do not change it. Bonus and decay belong
 * to the guardian and not to the skill, because its descriptions read them too.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>圣僧: who takes his blow with a weak mark strikes back far harder. Who blocks it all heals him, and his gift fades.</summary>
public sealed class BossEnemy830005 : GuardianScript
{
    private const string CrashIcon = "crash_icon";
    private const float HealShareOnMiss = 0.1f;

    public ParticleEffect? SpellOnceEffect;
    public ParticleEffect? CrashOnceEffect;
    public ParticleEffect? DecayOnceEffect;
    public ParticleEffect? HealOnceEffect;
    public ParticleEffect? EnhanceOnceEffect;

    /// <summary>
    /// Percentage points, never below zero. With a decay of 40, blocked turns take it from 300 to
    /// 260, 220 and so on down to 20, and then to 0.
    /// </summary>
    private int bonusPercent = 300;
    private int decayPercent;

    /// <summary>
    /// Built anew at each read, so it shows the current bonus. The skill's description holds a copy
    /// of it and must be set again after the bonus changes.
    /// </summary>
    private string SpellRule =>
        $"攻击{Em("2个槽位")}。结算时若槽位存在刻印，且数值低于怪物攻击数值，玩家获得{Em($"+{bonusPercent}%攻击倍率")}。";

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new MonkSpellSkill(this));
        await base.AssignUniqueMecanism();
        await this.Arrive();
        await CheckGreatBuddhaSpell();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(CrashIcon, "圣僧咒语", SpellRule),
        Entry(DescriptionIconType.Hide, "大佛法咒",
            $"对比{Em("王子的幻影")}与{Em("圣僧的歌颂")}数量，圣僧默认拥有{Em(Area3FactionMaterialHelper.BossMaterialBaseCount)}个。"
            + $"当前衰减{Em($"{decayPercent}%")}，攻击被全部挡下时，圣僧恢复{Em("10%")}生命值"),
    ];

    private Task CheckGreatBuddhaSpell()
    {
        (decayPercent, string banner) = Rivalry.Against(this) switch
        {
            Rivalry.Outcome.Ahead => (10, "大佛法咒：衰减削弱"),
            Rivalry.Outcome.MoreThanHalf => (20, "大佛法咒：衰减减缓"),
            _ => (40, "大佛法咒：圣僧加护"),
        };
        // Comes after the switch because the text takes in the decay that was just chosen.
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal,
            Entry(DescriptionIconType.Heal, "圣僧交易", $"攻击被全部挡下时，倍率衰减{Em($"{decayPercent}%")}，圣僧恢复{Em("10%")}生命值"));
        VFXHelper.Play(EnhanceOnceEffect);
        return Tell(banner);
    }

    private sealed class MonkSpellSkill(BossEnemy830005 boss) : EnemySkill("圣僧咒语")
    {
        private bool hasGrantedBonus;

        public override Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Both slots carry the debuff, and this flag limits them to one gift between them for
            // each prepared blow.
            hasGrantedBonus = false;
            SkillDescription.content = boss.SpellRule;
            int[] slots = SlotPlacement.Distinct(2);
            // The callbacks capture this value, so marks are compared with the blow as it stood at
            // the prepare.
            int damage = boss.AttackValue();
            boss.Aim(slots);
            foreach (int slot in slots)
                SlotPlacement.Offer(slot, CreateSkillDebuff(Sprites.Get(CrashIcon), index => CheckCrashAndGrantBonus(index, damage)));
            return Show(boss.SpellOnceEffect);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            if (await boss.Strike())
                return;
            boss.bonusPercent = Math.Max(0, boss.bonusPercent - boss.decayPercent);
            SkillDescription.content = boss.SpellRule;
            VFXHelper.Play(boss.DecayOnceEffect);
            await boss.Tell($"圣僧交易：倍率衰减至{boss.bonusPercent}%");
            // The guardian may have died while the banner was shown, and must not be healed then.
            if (!boss.IsAlive)
                return;
            boss.Heal(boss.Stats.maxHealthPoint * HealShareOnMiss);
            boss.controller.SyncConditions();
            VFXHelper.Play(boss.HealOnceEffect);
            await boss.Tell("圣僧加护：恢复10%生命值");
        }

        private Task CheckCrashAndGrantBonus(int slotIndex, int damage)
        {
            // The comparison is strict: against a blow of 6 a mark of 5 earns the gift and a mark
            // of 6 does not. An empty slot earns nothing.
            if (hasGrantedBonus || WeaponManager.Instance.GetSlotUIController(slotIndex) is not { } slot
                || !slot.HasMark() || slot.GetMarkValue() >= damage)
                return Task.CompletedTask;
            hasGrantedBonus = true;
            if (boss.bonusPercent == 0)
                return Task.CompletedTask;
            // Percentage points become a factor here: 300 adds 3 to the temporary multiplier.
            PlayerStatusController.Instance.ModifyTempAttackMultiplier(boss.bonusPercent / 100f);
            VFXHelper.Play(boss.CrashOnceEffect);
            return boss.Tell($"圣僧咒语生效：攻击倍率+{boss.bonusPercent}%");
        }
    }
}
