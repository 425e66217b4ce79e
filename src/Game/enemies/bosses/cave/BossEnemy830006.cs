/*
 * Runs the fight of a spider boss. Each preparation summons spiders unless the explosion is
 * charging, lets the base script prepare, hangs the web from the last strike and counts towards
 * the next relic offer. spiderMap is the shared record of the brood: summoning fills it, death and
 * clearing empty it, and the explosion reads its strength from it. The explosion takes two turns,
 * and IsPreparing tells its two passes apart. Dynamite clears the brood from outside and lowers
 * the later summoning for good.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>织网老祖: two spiders a turn shield her, until she blows up the whole brood. She spits venom and webs the slots.</summary>
public sealed partial class BossEnemy830006 : GuardianScript
{
    public const int venomDeadlyOid = Venom.DeadlyOid;
    public const int venomDilutedOid = Venom.DilutedOid;
    public const int venomHarmlessOid = Venom.HarmlessOid;
    public const int VenomHealPotionOid = 220013;

    private const string PotionIcon = "potion_icon";
    private const float SpiderSlotOccupyDistance = 0.6f;
    private const int TurnsBetweenRelics = 3;

    /// <summary>
    /// Both templates and the spawn root have to be assigned before the first preparation, which
    /// summons from them.
    /// </summary>
    public Template SuicideSpiderTemplate = null!;
    public Template PoisonSpiderTemplate = null!;
    public SceneObject SpiderSpawnRoot = null!;
    public List<SceneObject> SpiderSpawnSlots = [];
    public ParticleEffect? SpiderSummonOnceEffect;
    public ParticleEffect? VenomInjectOnceEffect;
    public ParticleEffect? SpiderExplosionChargeKeepEffect;
    public ParticleEffect? SpiderExplosionOnceEffect;
    public ParticleEffect? RelicOnceEffect;

    /// <summary>
    /// Holds the spiders still in the fight, so its counts must be taken before ClearAllSpiders.
    /// </summary>
    private readonly Dictionary<SubChildEnemy, SpiderType> spiderMap = [];
    /// <summary>
    /// Kept in a field because the boss also calls Spin and subscribes the handler on this same
    /// instance.
    /// </summary>
    private readonly SpiderWebSkill web = new() { Cooldown = 3, ExtraAttackPowerRate = 0.5f };
    private int relicTurnCounter;

    public enum SpiderType
    {
        Suicide = 0,
        Poison = 1,
    }

    /// <summary>
    /// Set by the first blast and not reset here.
    /// </summary>
    public bool IsTunnelDestroyed { get; private set; }

    /// <summary>
    /// Once the tunnel is gone, another blast is of use only while there are spiders to clear.
    /// </summary>
    public bool CanBeBlasted => IsAlive && (!IsTunnelDestroyed || spiderMap.Count > 0);

    /// <summary>
    /// Made on first use, since a field initializer could not pass this. The one instance matters:
    /// the skill in the pool and the one whose IsPreparing is checked must be the same.
    /// </summary>
    private SpiderExplosionSkill Explosion => field ??= new SpiderExplosionSkill(this) { Cooldown = 4 };

    private int SpidersPerTurn => IsTunnelDestroyed ? 1 : 2;

    public override Task AssignUniqueMecanism()
    {
        skillPool.AddRange([new ToxicSpitSkill(this) { Cooldown = 2, isNoAttackSkill = true }, web, Explosion]);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Call, "");
        WeaponCalculator calculator = WeaponManager.Instance.GetCalculator();
        calculator.onSlotProcessStart += web.HandleSlotProcessStart;
        // The calculator belongs to the weapon manager, not to the boss; without this step the web
        // would go on handling slots after she is gone. The local variable ensures that the same
        // calculator is unsubscribed.
        WhenGone(() => calculator.onSlotProcessStart -= web.HandleSlotProcessStart);
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        // Takes down the notice that the venom spit put up.
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Heal);
        // Set on the charging turn, so no spiders join between the charge and the blast.
        if (!Explosion.IsPreparing)
            await SummonSpiderSwarm();
        await base.RegularPrepareAction();
        web.Spin(this);
        await AncientRelicCheck();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Call, "蛛群召唤", $"每回合召唤{Em($"{SpidersPerTurn}只")}蜘蛛（{Em("50%")}自爆/{Em("50%")}剧毒）"),
    ];

    /// <summary>Clears the brood away; the first blast also halves all that she summons from then on.</summary>
    public async Task OnDynamiteUsed()
    {
        await Announce("坑道爆炸");
        if (!IsAlive)
            return;
        // The effects need the spiders' positions, so they play before the brood is cleared.
        foreach (SubChildEnemy spider in spiderMap.Keys)
            VFXHelper.PlayInstanceAtPosition(SpiderExplosionOnceEffect, spider.Object.Position);
        ClearAllSpiders();
        // A later blast only clears the spiders; the summoning is already lowered.
        if (IsTunnelDestroyed)
        {
            await Tell("蜘蛛被清场！");
            return;
        }
        // Set before SyncConditions, because the summoning description reads its number of spiders
        // from this flag.
        IsTunnelDestroyed = true;
        controller.SyncConditions();
        await Task.WhenAll(Tell("洞穴已炸毁！召唤量减半"), BattleViews.OnPresenterAsync(presenter => presenter.ShakeCamera()));
    }

    private static Color RelicTint(ColorType color) =>
        color switch { ColorType.Yellow => new(1, 0.92f, 0.2f), ColorType.Red => new(1, 0.2f, 0.2f), _ => new(0.2f, 0.72f, 1) };

    private async Task SummonSpiderSwarm()
    {
        await Announce("蛛群召唤");
        // Each spider's type is drawn on its own, so a pair can be of one type or mixed.
        for (int count = 0; count < SpidersPerTurn; count++)
            SpawnOneSpider(Chance.Rules.Chance(0.5f) ? SpiderType.Suicide : SpiderType.Poison);
    }

    private void SpawnOneSpider(SpiderType type)
    {
        // Worked out anew for each spider from the current children.
        Vector3 place = new SummonPlaces(SpiderSpawnRoot, SpiderSpawnSlots, SpiderSlotOccupyDistance).GetNextSummonPosition(Children);
        Template template = type == SpiderType.Suicide ? SuicideSpiderTemplate : PoisonSpiderTemplate;
        // When no spider comes of it, nothing is recorded, and the explosion does not count it.
        if (Summon(template, SpiderSpawnRoot, place, BaselineHealth, SpiderSummonOnceEffect) is not { } spider)
            return;
        spiderMap[spider] = type;
        // Without this a dead spider would still add to the explosion and to CanBeBlasted.
        spider.OnEnemyDied += dead => spiderMap.Remove(dead);
    }

    private int CountOf(SpiderType type) => spiderMap.Values.Count(kind => kind == type);

    private void ClearAllSpiders()
    {
        foreach (SubChildEnemy spider in spiderMap.Keys)
            this.Dismiss(spider);
        spiderMap.Clear();
    }

    private async Task AncientRelicCheck()
    {
        // The counter stands first so that it advances on each call; the offer comes on calls 3,
        // 6, 9 and so on, if she is alive then.
        if (++relicTurnCounter % TurnsBetweenRelics != 0 || !IsAlive)
            return;
        VFXHelper.Play(RelicOnceEffect);
        ColorType color = SlotOffer.AnyColor();
        string asked = RichNameOf(color);
        // Only handed over as a delegate: the potion is not given at this point.
        Func<Task> grant = () => DungeonInventoryManager.Instance.SqueezeInAsync(VenomHealPotionOid);
        new SlotOffer("毒液治疗药水", $"放入{asked}刻印可获得毒液治疗药水。", Sprites.Get(PotionIcon), color, grant) { Tint = RelicTint(color) }.Place();
        await Announce($"前人遗物：目标颜色为{asked}");
    }

    private sealed class ToxicSpitSkill(BossEnemy830006 boss) : EnemySkill("剧毒喷吐")
    {
        private const int Marks = 2;

        public override async Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            await boss.Announce("剧毒喷吐！", boss.VenomInjectOnceEffect);
            // She may have died while the announcement was awaited, and then no venom is injected.
            if (!boss.IsAlive)
                return;
            // Stays up until the next RegularPrepareAction removes it.
            boss.controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal, Entry(PotionIcon, SkillName, $"塞入{Em($"{Marks}张致命毒液")}"));
            boss.controller.SyncConditions();
            await Venom.Inject(boss, venomDeadlyOid, Marks);
        }
    }

    private sealed class SpiderExplosionSkill(BossEnemy830006 boss) : EnemySkill("蜘蛛爆炸")
    {
        private const int ChargingBeatMs = 500;

        /// <summary>
        /// The fraction is cut off: a rate of 1.6 with an attack power of 13 gives 20.8, which
        /// becomes 20.
        /// </summary>
        public override int BlowOf(EnemyUniqueScriptBase enemy) => (int)(ExtraAttackPowerRate * enemy.Stats.attackPower);

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Two suicide spiders and one poisonous give 1.0 + 0.5 + 0.1 = 1.6; with no spiders it
            // is 0.5. It is worked out on both passes, so spiders killed during the charge no
            // longer count when the blow is placed.
            ExtraAttackPowerRate = 0.5f * boss.CountOf(SpiderType.Suicide) + 0.5f + 0.1f * boss.CountOf(SpiderType.Poison);
            SkillDescription.content = $"蓄力后献祭所有蜘蛛，全屏AOE。当前攻击倍率{Em($"×{ExtraAttackPowerRate:0.##}")}";
            // True only on the second pass, which places the damage on the slots; the first pass
            // just shows the charge.
            if (IsPreparing)
            {
                await boss.Announce("蜘蛛爆炸！");
                boss.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
                SlotPlacement.SetDamage(SlotPlacement.All(), BlowOf(boss));
                boss.Foretell();
            }
            else
            {
                boss.controller.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp, "蜘蛛爆炸蓄力中");
                boss.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: true);
                VFXHelper.Play(boss.SpiderExplosionChargeKeepEffect);
            }
            // OnExecute reads the flipped value: true after the first pass, so it only waits;
            // false after the second, so it strikes.
            IsPreparing = !IsPreparing;
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            if (IsPreparing)
            {
                await boss.Pause(ChargingBeatMs);
                return;
            }
            // Counted first, because ClearAllSpiders empties the map that the count reads.
            int poisonous = boss.CountOf(SpiderType.Poison);
            boss.ClearAllSpiders();
            VFXHelper.Stop(boss.SpiderExplosionChargeKeepEffect);
            VFXHelper.Play(boss.SpiderExplosionOnceEffect);
            await base.OnExecute(enemy);
            // One deadly venom for each poisonous spider given up, so three of them inject three,
            // provided the player survived the blow.
            if (poisonous > 0 && LivingPlayer != null)
                await Venom.Inject(boss, venomDeadlyOid, poisonous);
        }

        /// <summary>
        /// Takes down what the charging pass put up. In an uninterrupted run the second OnPrepare
        /// removes the sign and OnExecute stops the effect.
        /// </summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy)
        {
            boss.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
            VFXHelper.Stop(boss.SpiderExplosionChargeKeepEffect);
        }
    }
}
