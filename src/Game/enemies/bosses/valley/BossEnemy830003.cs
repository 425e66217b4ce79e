/*
 * Runs a boss that turns its wounds into a swarm. Damage to a unit raises an event, whose detached
 * handler adds one worm; each worm's death raises killedWormCount, which sets the player's attack
 * multiplier at the next preparation. The nested charge skill sizes its blow by the living worms,
 * is recounted when a worm comes or dies, and dismisses the swarm when it strikes. Used gifts
 * change this at set counts: the king drops out of the charge, or each answered wound blows up the
 * worms. AssignUniqueMecanism must run first, as it hooks up the event, the gifts and the skill.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>虫王陛下: each wound drops a worm, each dead worm feeds the player's blows, and every third turn the whole swarm charges.</summary>
public sealed partial class BossEnemy830003 : GuardianScript, IFearsItems
{
    public const string ColdLavaItemName = "220005 ColdLava";
    public const string HotIceItemName = "220004 HotIce";
    public const int MaxActiveWormCount = 6;

    private const float BonusPerDeadWorm = 0.2f;
    private const int PlacingTries = 8;
    private const float LeastWormDistance = 0.4f;

    private static readonly Vector2 WormSpread = new(1.5f, 0.6f);

    public ParticleEffect? SwarmChargeEffect;
    public ParticleEffect? SwarmSummonEffect;
    public ParticleEffect? SwarmDeadEffect;
    public ParticleEffect? HotIceEffect;
    public ParticleEffect? ColdJavaEffect;
    public ParticleEffect? SplitModeOnceEffect;
    public ParticleEffect? SelfDestructOnceEffect;
    public Template LavaWormTemplate = null!;
    public SceneObject SummonPosition = null!;

    private int killedWormCount;
    private bool isProcessingSwarmHit;
    private int bossTurnCounter;
    private int coldLavaUseCount;
    private int hotIceUseCount;

    /// <summary>
    /// Made on first use and then kept, so the skill in the pool is the very one whose damage is
    /// updated. A new one on each read would not know that a charge is prepared.
    /// </summary>
    private SwarmChargeSkill SwarmCharge => field ??= new SwarmChargeSkill(this) { Cooldown = 3 };

    /// <summary>
    /// Each read builds a new list without the dying worms, so a loop over it is not disturbed when
    /// it kills or dismisses them.
    /// </summary>
    private List<SubChildEnemy> Worms => [.. Children.Where(worm => !worm.isDying)];

    /// <summary>
    /// Three dead worms give 0.6, shown to the player as ×1.6.
    /// </summary>
    private float DevourBonus => BonusPerDeadWorm * killedWormCount;

    public override Task AssignUniqueMecanism()
    {
        AcceptItems();
        skillPool.Add(SwarmCharge);
        NormalEnemyController.OnAnyEnemyDamaged += HandleAnyEnemyDamaged;
        // The event is static and outlives the boss, so the handler has to come off again, or a
        // boss that is gone would still answer wounds.
        WhenGone(() => NormalEnemyController.OnAnyEnemyDamaged -= HandleAnyEnemyDamaged);
        RefreshDevourStatusShowInfo();
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        if (LivingPlayer is { } player)
        {
            // DevourBonus is the total of all kills so far, not this turn's share. Without the
            // reset to 1, two dead worms would add their 0.4 again every turn.
            player.SetTempAttackMultiplier(1);
            player.ModifyTempAttackMultiplier(DevourBonus);
        }
        await base.RegularPrepareAction();
        await RefreshGiftSlot();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.DeathIncrease, "蚕食", $"每只岩浆蠕虫死亡时，玩家攻击倍率提升{Em("0.2")}"),
        Entry(DescriptionIconType.Call, "无尽的虫群",
            $"每次玩家攻击，虫群本体或召唤物扣血时召唤{Em("1只")}岩浆蠕虫，场上最多{Em($"{MaxActiveWormCount}只")}"),
    ];

    private void RefreshDevourStatusShowInfo() => controller.AddEnemyStatusShowInfo(EnemyStatusType.Call,
        Entry(DescriptionIconType.DeathIncrease, "蚕食", $"当前{Em(killedWormCount)}层，玩家攻击倍率{Em($"×{1 + DevourBonus:0.0}")}"));

    // Wounds that come while one is being answered are not answered.
    private void HandleAnyEnemyDamaged(NormalEnemyController unit, float damage)
    {
        // The unit is not checked, so a hurt worm calls a new one just as the king does.
        if (damage > 0 && !isProcessingSwarmHit && IsAlive)
            StartDetached(ProcessSwarmHitAsync);
    }

    private async Task ProcessSwarmHitAsync()
    {
        // Raised before the first wait, so that the damage dealt by BlowUpWorms calls no new
        // worms. The finally block lowers it even after a failure; otherwise no later wound would
        // be answered.
        isProcessingSwarmHit = true;
        try
        {
            // Read before the wait: if the gift that starts the split is used meanwhile,
            // UseColdLava blows up the worms itself.
            bool splits = IsSplitSwarmActive;
            await SummonOneWorm();
            if (!splits || !IsAlive || Worms.Count == 0)
                return;
            await Announce("虫群分裂");
            BlowUpWorms();
        }
        finally
        {
            isProcessingSwarmHit = false;
        }
    }

    private Task SummonOneWorm()
    {
        // At the cap the wound brings no worm and no banner, but ProcessSwarmHitAsync goes on and
        // can still blow up the six.
        if (Worms.Count >= MaxActiveWormCount)
        {
            Note($"Worm summon skipped: active worm cap reached ({MaxActiveWormCount}).");
            return Task.CompletedTask;
        }
        if (Summon(LavaWormTemplate, SummonPosition, GetRandomWormSpawnPosition(), BaselineHealth, SwarmSummonEffect) is { } worm)
            worm.OnEnemyDied += OnWormDied;
        SwarmCharge.UpdateSwarmChargeDamage();
        return Announce("召唤蠕虫");
    }

    /// <summary>
    /// Tries up to eight random places within 1.5 across and 0.6 up or down of the centre, each at
    /// least 0.4 from every living worm. In a crowd it gives up and returns the centre, so worms
    /// may overlap but the search ends.
    /// </summary>
    private Vector3 GetRandomWormSpawnPosition()
    {
        Vector3 center = SummonPosition.Position;
        for (int attempt = 0; attempt < PlacingTries; attempt++)
        {
            Vector3 place = center + new Vector3(Within(WormSpread.X), Within(WormSpread.Y), 0);
            if (Worms.TrueForAll(worm => Vector3.Distance(worm.Object.Position, place) >= LeastWormDistance))
                return place;
        }
        return center;

        static float Within(float reach) => Chance.Rules.Range(-reach, reach);
    }

    private void OnWormDied(SubChildEnemy worm)
    {
        // Counted first, because the status text below is worked out from this number.
        killedWormCount++;
        RefreshDevourStatusShowInfo();
        controller.SyncConditions();
        VFXHelper.PlayInstanceAtPosition(SwarmDeadEffect, worm.Object.Position);
        SwarmCharge.UpdateSwarmChargeDamage();
        Note($"蠕虫死亡，累计杀死数量: {killedWormCount}");
    }

    /// <summary>
    /// Deals each worm exactly the health it has left, instead of dismissing it as the charge does.
    /// </summary>
    private void BlowUpWorms()
    {
        if (IsAlive)
            Worms.ForEach(worm => worm.TakeDamage(worm.healthPoints, showHitFeedback: false));
    }

    /// <summary>
    /// Strikes all slots with one attack's worth for each unit that charges. From OnPrepare until
    /// OnExecute or OnInterrupted the prepared flag is up, and only then do changes in the swarm
    /// rewrite the blows on show.
    /// </summary>
    private sealed class SwarmChargeSkill(BossEnemy830003 boss) : EnemySkill("虫群冲锋")
    {
        private bool isSwarmChargePrepared;

        private int King => boss.IsCowardKingActive ? 0 : 1;

        private static bool IsBlowToCome => BattleController.Instance.GetCurrentState() == BattleState.EnemyPrepareTurn;

        /// <summary>The player's blow calls one more into the charge, unless all burst of it.</summary>
        private int WormsToCharge => boss.IsSplitSwarmActive ? 0 : Math.Min(boss.Worms.Count + (IsBlowToCome ? 1 : 0), MaxActiveWormCount);

        /// <summary>
        /// The cast loses nothing after CountBlow, which stores a whole number of units: three
        /// worms and the king at attack 10 make 40.
        /// </summary>
        public override int BlowOf(EnemyUniqueScriptBase enemy) => (int)ExtraAttackPowerRate * enemy.AttackValue();

        public override Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            isSwarmChargePrepared = true;
            SlotPlacement.SetDamage(SlotPlacement.All(), CountBlow());
            // The forecast is worked out when asked for, and counts the worm that the player's
            // blow will call. With two worms, the king, attack 10 and defense 15, it gives (2 + 1
            // + 1) * 10 - 15 = 25, while the blow itself still shows 30.
            SlotPlacement.ChangeBlows(blow => blow.foreseenLoss =
                defense => Math.Max(0, SizeOf(WormsToCharge) * boss.AttackValue() - defense));
            boss.Foretell();
            return Show(boss.SwarmChargeEffect);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await boss.Announce(SkillName, wait: 2);
            // Not before: worms may still burst of the player's blow.
            isSwarmChargePrepared = false;
            // The blow was counted earlier, and with the flag down the loss of the worms no longer
            // shrinks it.
            boss.Worms.ForEach(boss.Dismiss);
            await normalAttackEffect();
            await base.OnExecute(enemy);
        }

        public override void OnInterrupted(EnemyUniqueScriptBase enemy) => isSwarmChargePrepared = false;

        /// <summary>While the charge is coming, its blows follow the number of worms.</summary>
        public void UpdateSwarmChargeDamage()
        {
            // Worms die of a blow that has broken the armour before that blow interrupts the charge.
            if (!isSwarmChargePrepared || boss.controller.currentStatus == EnemyStatus.BreakArmor)
                return;
            int damage = CountBlow();
            SlotPlacement.ChangeBlows(blow => blow.damageValue = damage);
            boss.controller.SyncCurrentEnemyShowInfo();
            boss.Note($"虫群冲锋伤害更新: 蠕虫数={boss.Worms.Count}, 总数={ExtraAttackPowerRate}, 伤害={damage}");
        }

        /// <summary>
        /// Counting also stores the size in ExtraAttackPowerRate and rewrites the card, so that
        /// text, shown damage and BlowOf agree.
        /// </summary>
        private int CountBlow()
        {
            ExtraAttackPowerRate = SizeOf(boss.Worms.Count);
            SkillDescription.content = $"当前按{Em(ExtraAttackPowerRate)}只虫子计算，攻击{Em("所有区域")}并吸收所有蠕虫";
            return BlowOf(boss);
        }

        /// <summary>
        /// Never below one: a cowardly king without worms still strikes with a single attack.
        /// </summary>
        private int SizeOf(int worms) => Math.Max(1, worms + King);
    }
}
