/*
 * Holds the skills that the boss draws from: one adds a shadow, the others place damage on slots
 * when prepared and strike when executed. At full shadow the blows get a veiled icon and the
 * remaining slots get decoys. Real blows must be placed before the decoys, which go only where no
 * damage is waiting.
 */
using static Game.EnemyWords;

namespace Game;

// Its three blows, and the decoys among which the night hides them.
public sealed partial class BossEnemy830001
{
    /// <summary>
    /// At night a strong blow and a plain one carry the same icon, so the icon does not tell them
    /// apart.
    /// </summary>
    private string IconOfBlow(string usual) => IsInFullShadow ? SlotAttackInfo.VeiledIcon : usual;

    /// <summary>
    /// Call it after the real blows are placed. Earlier, their slots would still look free and
    /// would get a decoy as well. Outside full shadow it does nothing.
    /// </summary>
    private void ShowShadowWarningOnAllSlots()
    {
        if (!IsInFullShadow)
            return;
        foreach (int slot in SlotPlacement.All().Except(WeaponManager.Instance.GetDamageAttackingSlotIndices()))
            SlotPlacement.Add(slot, SlotAttackInfo.CreateDecoy());
    }

    private sealed class ShadowSkill : EnemySkill
    {
        private readonly BossEnemy830001 boss;

        public ShadowSkill(BossEnemy830001 boss) : base("暗影形态")
        {
            this.boss = boss;
            isNoAttackSkill = true;
            Cooldown = 3;
        }

        /// <summary>
        /// Deals no damage itself; BringShadow decides whether a stack is added or the dark is
        /// driven off.
        /// </summary>
        public override Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy) => boss.BringShadow();
    }

    /// <summary>Unlike the plain attack of other enemies, it is drawn as often as any other ready skill.</summary>
    private class BossNormalSkill(BossEnemy830001 boss, string name, string content = "") : EnemySkill(name, content)
    {
        protected BossEnemy830001 Boss => boss;

        public override Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Icon is read through the override, so CrazyStrikeSkill reuses this method with its
            // strong icon and its rate of 1.5.
            SlotPlacement.SetDamage([SlotPlacement.One()], boss.AttackValue(ExtraAttackPowerRate), boss.IconOfBlow(Icon));
            boss.ShowShadowWarningOnAllSlots();
            boss.controller.SyncCurrentEnemyShowInfoWithNormalAttack();
            boss.controller.PlayPreDialog();
            return Task.CompletedTask;
        }
    }

    private sealed class CrazyStrikeSkill : BossNormalSkill
    {
        public CrazyStrikeSkill(BossEnemy830001 boss) : base(boss, "狂化冲击", $"攻击{Em("1个区域")}，造成{Em("150%")}攻击力伤害")
        {
            Cooldown = 3;
            ExtraAttackPowerRate = 1.5f;
        }

        protected override string Icon => SlotPlacement.StrongIcon;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // The name is announced before the blow appears on a slot.
            await enemy.Announce(SkillName, seconds: 1);
            await base.OnPrepare(enemy);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(Boss.CrazyModeEffect);
            // The effect is stopped even if the strike fails, or it could stay on after the skill.
            try
            {
                await base.OnExecute(enemy);
            }
            finally
            {
                VFXHelper.Stop(Boss.CrazyModeEffect);
            }
        }
    }

    private sealed class SlashSkill : EnemySkill
    {
        private readonly BossEnemy830001 boss;

        public SlashSkill(BossEnemy830001 boss) : base("横扫", $"进行普通攻击，并攻击{Em("上回合放置刻印的槽位")}")
        {
            this.boss = boss;
            Cooldown = 2;
        }

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            int aimed = SlotPlacement.One();
            // The aimed slot is left out so that it is not struck twice. If marks went to slots 1
            // and 3 and the aim is 3, only 1 is swept and the message says two slots.
            int[] swept = [.. boss.lastTurnPlacedSlots.Where(slot => slot != aimed)];
            string icon = boss.IconOfBlow(SlotPlacement.StrongIcon);
            SlotPlacement.SetDamage([aimed], boss.AttackValue(), icon);
            foreach (int slot in swept)
                SlotPlacement.Add(slot, SlotAttackInfo.CreateDamage(boss.AttackValue(), Sprites.Get(icon)));
            boss.ShowShadowWarningOnAllSlots();
            // Without marks from last turn there is only the aimed blow, so just the skill's name
            // is announced.
            await (boss.lastTurnPlacedSlots.Length > 0 ? boss.Tell($"横扫：攻击 {swept.Length + 1} 个槽位") : boss.Announce(SkillName));
            boss.Foretell();
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(boss.SlashEffect);
            await normalAttackEffect();
            await base.OnExecute(enemy);
        }
    }
}
