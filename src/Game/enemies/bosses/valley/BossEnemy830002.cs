/*
 * Leads the fight around two lists: the sleeping fingers, and the awake ones that leave the pool
 * for a spot on the field. Set-up fills the pool and hooks up the handlers that let fingers be
 * traded away. At each prepare the awake fingers start their own skills, the base preparation
 * follows, and a trade may be offered last. SummonAttackSkill brings in fingers, aims and strikes.
 * The passive powers are not stored as state of their own but looked up through FingerAwakeCheck,
 * so a lost finger stops counting at the next lookup.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>六指掌柜: wakes six fingers, of which two at a time shield it and all strengthen it. They can be killed, or traded away.</summary>
public sealed partial class BossEnemy830002 : GuardianScript, IFearsItems
{
    private const float FingerHealShare = 0.1f;
    /// <summary>
    /// Share of the attack value that stepping into dirt costs.
    /// </summary>
    private const float DirtRate = 0.5f;

    public ParticleEffect? SummonEffect;
    public ParticleEffect? ActiveEffect;
    public ParticleEffect? FingerHealEffect;
    public ParticleEffect? FingerUndeadEffect;
    public ParticleEffect? FingerDirtEffect;
    public ParticleEffect? GetMoneyEffect;
    public ParticleEffect? StickEffect;
    public ParticleEffect? GhostFightEffect;
    public ParticleEffect? AnomalyTradeOnceEffect;
    public ParticleEffect? FingerDeathOnceEffect;
    public ParticleEffect? BacklashOnceEffect;
    /// <summary>
    /// The six templates are set from outside and must be there before set-up puts them into the
    /// pool. They also serve as keys: a finger's kind is compared with them to find its colour and
    /// its power.
    /// </summary>
    public Template PhantonFinger = null!;
    public Template UndeadFinger = null!;
    public Template DirtFinger = null!;
    public Template MoneyFinger = null!;
    public Template StickFinger = null!;
    public Template GhostFinger = null!;
    public SceneObject Front1Position = null!;
    public SceneObject Front2Position = null!;
    public SceneObject Left1Position = null!;
    public SceneObject Left2Position = null!;
    public SceneObject Right1Position = null!;
    public SceneObject Right2Position = null!;

    /// <summary>The fingers that still sleep.</summary>
    private readonly List<Template> AllPotentialFinger = [];

    /// <summary>Oldest first.</summary>
    private readonly List<AwakeFinger> awakeFingers = [];
    /// <summary>
    /// Colours whose backlash has already been paid.
    /// </summary>
    private readonly HashSet<FingerColor> backlashesTriggered = [];
    /// <summary>
    /// Counts the prepares that reached RefreshAnomalySlot, and so sets the rhythm of the trades.
    /// </summary>
    private int turnCounter;

    /// <summary>Not the order of the marks' colours.</summary>
    public enum FingerColor
    {
        Yellow = 0,
        Blue = 1,
        Red = 2,
    }

    public override Task AssignUniqueMecanism()
    {
        SpecialAction += IceBreak;
        SpecialAction += LavaBreak;
        // SummonFinger chooses between waking and promoting by whether this pool is empty, so it
        // has to be filled before the first summoning.
        AllPotentialFinger.AddRange([PhantonFinger, UndeadFinger, DirtFinger, MoneyFinger, StickFinger, GhostFinger]);
        skillPool.Add(new SummonAttackSkill(this));
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Call, "");
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        // Reaches the fingers that are awake at this point. One that is woken later in the turn
        // begins with the next prepare.
        DoPrepareStageFingerSkill();
        await base.RegularPrepareAction();
        // Waits for the base preparation, so the offer is hung after that has finished.
        await RefreshAnomalySlot();
    }

    public override List<EnemyDescription> GetConditionalDescriptions()
    {
        (Template Finger, EnemyDescription Power)[] powers =
        [
            (PhantonFinger, Entry(DescriptionIconType.Heal, "恢复指头", $"每回合恢复BOSS{Em("10%")}生命值")),
            (UndeadFinger, Entry(DescriptionIconType.Heal, "不死指头", "BOSS攻击后恢复全部生命值")),
            (DirtFinger, Entry("trap_icon", "污垢指头", $"BOSS命中后生成污垢；踩中受{Em("50%")}攻击伤害")),
            (MoneyFinger, Entry("steal_crystal_icon", "敛财指头", $"命中后夺取{Em(CrystalTheft.Crystals)}水晶")),
            (StickFinger, Entry(SlotPlacement.StrongIcon, "突刺指头", $"BOSS同时攻击{Em("两个区域")}")),
            (GhostFinger, Entry(DescriptionIconType.Berserk, "斗鬼指头", $"BOSS攻击力{Em("×2")}")),
        ];
        EnemyDescription resonance = Entry(DescriptionIconType.Berserk, "指头共鸣", "场上存在的指头会触发对应被动");
        // Filtered at the moment of the call: with StickFinger and GhostFinger awake, just those
        // two powers are listed.
        resonance.subDescriptions = [.. from power in powers where FingerAwakeCheck(power.Finger) select power.Power];
        return
        [
            Entry(DescriptionIconType.Call, "指头眷属", $"每回合唤醒或调度{Em("1个")}指头；前方不足{Em("2个")}时优先补到前方，否则在后方唤醒"),
            resonance,
            Entry(DescriptionIconType.Backfire, "指头反噬", $"{BacklashRule("黄色")}；{BacklashRule("蓝色")}"),
        ];
    }

    /// <summary>The fingers behind begin; nobody waits for any of them.</summary>
    private void DoPrepareStageFingerSkill()
    {
        // False sorts before true, so units outside Children come first, and the stable sort keeps
        // the oldest first within both groups. The sort also buffers the units, so a skill that
        // changes awakeFingers does not disturb the loop.
        foreach (SubChildEnemy finger in awakeFingers.Select(awake => awake.Unit).OrderBy(Children.Contains))
        {
            if (finger.SkillAction is { } skill)
                StartDetached(() => skill(finger));
        }
    }

    private async Task PhantonSkill(SubChildEnemy finger)
    {
        VFXHelper.Play(FingerHealEffect);
        await Announce("恢复指头", 1, 0.2f);
        // Asked after the banner, since the guardian may have died while it was shown.
        if (IsAlive)
            Heal(Stats.maxHealthPoint * FingerHealShare);
    }

    private async Task UndeadSkill(SubChildEnemy finger)
    {
        VFXHelper.PlayInstanceAtPosition(FingerUndeadEffect, finger.Object.Position);
        await Announce("不死指头", 1, 0.2f);
        // The finger can be killed or dismissed while the banner is shown, and one that is dying
        // must not be filled up again.
        if (finger != null && !finger.isDying)
            finger.RestoreFullHealth(syncUI: true);
    }

    private sealed class SummonAttackSkill(BossEnemy830002 boss) : EnemySkill("指头召唤")
    {
        /// <summary>
        /// Chosen in OnPrepare and handed on to lastAttackedSlots in OnExecute.
        /// </summary>
        private int[] currentAttackSlots = [];
        /// <summary>
        /// Bridges two turns: filled when a blow is carried out, and read and emptied at the next
        /// prepare.
        /// </summary>
        private int[] lastAttackedSlots = [];

        /// <summary>Rounded down before the ghost finger doubles it.</summary>
        public override int BlowOf(EnemyUniqueScriptBase enemy) => (int)enemy.Stats.attackPower * (int)ExtraAttackPowerRate;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            int woken = 0;
            // The number of tries is fixed before the loop starts: two when nobody stands in
            // front, otherwise one. A promotion counts towards woken just as a waking does.
            for (int attempts = boss.Children.Count == 0 ? 2 : 1; attempts > 0; attempts--)
                woken += await boss.SummonFinger() ? 1 : 0;

            // Asked after the summoning, so a stick finger that has just woken already widens this
            // blow.
            bool stabs = boss.FingerAwakeCheck(boss.StickFinger);
            if (stabs)
            {
                VFXHelper.Play(boss.StickEffect);
                await boss.Announce("突刺指头", 1, 0.5f);
            }
            // Has to be set before SetDamage, because BlowOf multiplies by it. An attack power of
            // 7.9 at rate 2 gives 14, not 15.
            ExtraAttackPowerRate = boss.FingerAwakeCheck(boss.GhostFinger) ? 2 : 1;
            // The stab takes the two outermost slots: with a Count of 5 these would be 0 and 4.
            currentAttackSlots = stabs ? [0, SlotPlacement.Count - 1] : [SlotPlacement.One()];
            SkillDescription.content = $"唤醒或调度{Em(woken)}个指头；当前攻击{Em(currentAttackSlots.Length)}个槽位";
            SlotPlacement.SetDamage(currentAttackSlots, BlowOf(boss), SlotPlacement.StrongIcon);

            // Before the first blow there are no slots to soil, so no dirt is laid then.
            if (boss.FingerAwakeCheck(boss.DirtFinger) && lastAttackedSlots.Length > 0)
                await LayDirt();
            // Cleared only once LayDirt is done, as that reads the field after its own wait.
            // Clearing it keeps the same slots from being soiled again without a new blow.
            lastAttackedSlots = [];
            boss.Foretell();
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // This only tells of the doubling, which itself comes from the rate that OnPrepare has
            // set.
            if (boss.FingerAwakeCheck(boss.GhostFinger))
            {
                VFXHelper.Play(boss.GhostFightEffect);
                await Task.WhenAll(boss.Say("斗鬼指头", 1, 0), boss.Tell("攻击力翻倍", 1, 0.5f));
            }
            await normalAttackEffect();
            // Remembered for the next prepare, where the dirt finger looks for the slots to soil.
            lastAttackedSlots = currentAttackSlots;
            if (!await boss.Strike())
            {
                boss.Note("所有攻击被刻印抵挡！");
            }
            else if (LivingPlayer != null && boss.FingerAwakeCheck(boss.MoneyFinger))
            {
                // Crystals are taken only after a blow that got through to a player who is still
                // alive.
                VFXHelper.Play(boss.GetMoneyEffect);
                await boss.Say("敛财指头给我抢夺", 1, 0.5f);
                await CrystalTheft.By(boss);
            }
        }

        private async Task LayDirt()
        {
            VFXHelper.Play(boss.FingerDirtEffect);
            await boss.Announce("污染放置", 1, 0.8f);
            // Worked out once and captured, so the damage that the text promises is the damage
            // that StepInto passes on, even if the attack power changes in between.
            int damage = boss.AttackValue(DirtRate);
            string rule = $"玩家选择该槽位时，受到{Em(damage)}点伤害";
            foreach (int slot in lastAttackedSlots)
                SlotPlacement.Add(slot, SlotAttackInfo.CreateDebuff("岩石污垢", rule, Sprites.Get("trap_icon"), StepInto));

            async Task StepInto(int _)
            {
                await boss.Tell("踩到岩石污垢！");
                await boss.Hurt(damage);
            }
        }
    }
}
