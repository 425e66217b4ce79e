/*
 * Runs his turns around two counters. Wounds push psionicPercent down in RegularOnAttackAction,
 * and the next RegularPrepareAction turns it into a change of the player's temporary attack
 * multiplier; an interruption puts it back to 0. unstableTurnCounter counts his preparations and
 * at every third one places a slot offer for the phantom breaker, whose action comes back through
 * SpecialAction and can end in RemoveLink. MetalChargeSkill raises his attack power for good.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>岩冕君: has the power of every follower left alive, charges his attack, and dulls the player's blows with each wound.</summary>
public sealed partial class BossEnemy830008 : GuardianScript, IFearsItems
{
    /// <summary>The action that the phantom breaker calls.</summary>
    public const string PhantomBreaker = "830008PhantomBreaker";
    public const int PhantomBreakerItemOid = 220012;

    /// <summary>
    /// In points of a percent: 20 wounds take psionicPercent from 0 to -100, where it stops.
    /// </summary>
    private const int PsionicPercentPerWound = -5;
    private const int TurnsBetweenBreakers = 3;

    public ParticleEffect? MetalChargeOnceEffect;
    public ParticleEffect? LinkOnceEffect;
    public ParticleEffect? GodCurseOnceEffect;
    public ParticleEffect? GodHealOnceEffect;
    public ParticleEffect? PhantomKeepEffect;
    public ParticleEffect? BombPlantOnceEffect;
    public ParticleEffect? HorseSummonOnceEffect;
    public Sprite? phantomBreakerIcon;
    public Template FlyingHorseTemplate = null!;
    public SceneObject summonTarget = null!;

    /// <summary>The links in force, each with what undoes it.</summary>
    private readonly OrderedDictionary<FollowerLink, Func<Task>> activeLinks = [];

    /// <summary>The change of the player's multiplier, from 0 down to -100.</summary>
    private int psionicPercent;
    private int unstableTurnCounter;

    public override async Task AssignUniqueMecanism()
    {
        SpecialAction += HandlePhantomBreakerAction;
        skillPool.Add(new MetalChargeSkill(this) { Cooldown = 1, isNoAttackSkill = true });
        ShowPsionicArmor();
        await base.AssignUniqueMecanism();
        await this.Arrive();
        // Comes last, so that his health is doubled and the horses are summoned after the base
        // setup and his arrival.
        ApplyFollowerLinks();
    }

    public override async Task RegularPrepareAction()
    {
        // Takes down the sign that MetalChargeSkill put up; the attack power gained stays.
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
        await base.RegularPrepareAction();
        // He may die while the base preparation is awaited; then no blow is dulled and no breaker
        // is offered.
        if (!IsAlive)
            return;
        ApplyPsionicArmorMultiplier();
        UnstableConnection();
        controller.SyncConditions();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        await base.RegularOnAttackAction(damage);
        if (damage > 0)
        {
            // The size of a wound doesn't matter, but a blow of 0 isn't one: from -15, damage of 1
            // or of 1000 leads to -20.
            psionicPercent = Math.Max(-100, psionicPercent + PsionicPercentPerWound);
            Note($"灵能护甲衰减，下回合倍率: {psionicPercent}%");
        }
        if (!IsAlive)
            return;
        ShowPsionicArmor();
        controller.SyncConditions();
    }

    public override async Task HandleInterruption()
    {
        // Counts for the preparations to come; a change already made to the player's multiplier
        // isn't taken back here.
        psionicPercent = 0;
        ShowPsionicArmor();
        await base.HandleInterruption();
        await Tell("护甲重置");
        Note("灵能护甲重置为 100%");
    }

    public override List<EnemyDescription> GetConditionalDescriptions()
    {
        EnemyDescription links = Entry(DescriptionIconType.Hide, "随从链接", $"获得{Em(activeLinks.Count)}个精英怪技能");
        links.subDescriptions = [.. activeLinks.Keys.Select(link => Entry(DescriptionIconType.Hide, link.Name, link.Description))];
        return [links];
    }

    private void ShowPsionicArmor() => controller.AddEnemyStatusShowInfo(EnemyStatusType.ArmorUp,
        Entry(DescriptionIconType.ArmorUp, "灵能护甲", $"当前玩家攻击倍率调整{Em($"{psionicPercent}%")}"));

    private void ApplyPsionicArmorMultiplier()
    {
        // At -15 the change is -0.15 and the pop-up reads ×0.85; at -100 it reads ×0.
        float change = psionicPercent / 100f;
        if (LivingPlayer is { } player)
            player.ModifyTempAttackMultiplier(change);
        this.PopUp(BuffEffectType.AttackMultiplierTempAddition, $"攻击倍率×{1 + change:0.##}", isPositive: change >= 0);
        Announce("灵能护甲").Forget();
        Note($"灵能护甲应用，当前倍率: {psionicPercent}%");
    }

    private void UnstableConnection()
    {
        // Counts before it tests: preparations 1 and 2 stop here, while 3, 6 and 9 go on to place
        // an offer.
        if (++unstableTurnCounter % TurnsBetweenBreakers != 0)
            return;
        ColorType color = SlotOffer.AnyColor();
        string rule = $"放置{RichNameOf(color)}刻印可获得幻影破阵符；使用后可移除一个随从链接。";
        // Nothing is given yet: the offer gets this delegate and the colour that earns the item.
        Func<Task> grant = () => DungeonInventoryManager.Instance.SqueezeInAsync(PhantomBreakerItemOid);
        int slot = new SlotOffer("幻影破阵符", rule, phantomBreakerIcon, color, grant).Place();
        Note($"不稳定链接：在槽位 {slot} 刷新幻影破阵符，颜色: {color}");
        Announce("不稳定链接").Forget();
    }

    private sealed class MetalChargeSkill(BossEnemy830008 boss) : EnemySkill("金属充能")
    {
        private const float Growth = 1.2f;

        public override async Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            await boss.Watch(boss.MetalChargeOnceEffect);
            // He may be killed while the effect is awaited.
            if (!boss.IsAlive)
                return;
            float before = boss.Stats.attackPower;
            // Compounds with each use: 100 becomes 120, then 144. The texts below spell out 20% by
            // hand and must be changed along with Growth.
            boss.Stats.attackPower *= Growth;
            boss.PopUp(BuffEffectType.AttackPowerAddition, "攻击力+20%", isPositive: true);
            boss.controller.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp,
                Entry(DescriptionIconType.ChargeUp, SkillName, $"攻击力永久{Em("+20%")}"));
            boss.controller.SyncConditions();
            boss.Note($"金属充能：攻击力 {before} -> {boss.Stats.attackPower}");
            await boss.Announce(SkillName);
        }
    }
}
