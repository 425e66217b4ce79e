/*
 * Runs a boss with two clocks: its shadow skill builds up to a night that halves the player's
 * accuracy, and each of its attacks charges the moon. Preparation keeps last turn's slots for the
 * slash, releases a full moon, refreshes the lamp and then goes on to the base turn. Enough lamps
 * end the night through a purification that may run beside other steps, so methods look at the
 * state again after they wait.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>吞灯兽: night falls after three shadows, the moon heals it every five turns, and three lamps purify it.</summary>
public sealed partial class BossEnemy830001 : GuardianScript
{
    /// <summary>The action that the lamp item calls.</summary>
    public const string BrightLight = "830001BrightShadow";

    private const int FullShadow = 3;
    private const int LampsToPurify = 3;
    private const float NightAccuracy = 0.5f;
    private const float MoonHealShare = 0.2f;
    private const float MoonStrikeRate = 0.2f;
    private const int BeatMs = 500;

    public ParticleEffect? ShadowSmokeEffect;
    public ParticleEffect? CrazyModeEffect;
    public ParticleEffect? SlashEffect;
    public ParticleEffect? MoonLightChargingEffect;
    public ParticleEffect? MoonLightRecoverEffect;
    public ParticleEffect? MoonLightEffect;
    public ParticleEffect? LightCollectOnceEffect;
    public ParticleEffect? PurifyOnceEffect;
    public int MoonLightPower;
    public int MaxMoonLightPower = 5;

    /// <summary>
    /// A slot that takes several marks in one turn is kept once.
    /// </summary>
    private readonly SortedSet<int> thisTurnPlacedSlots = [];
    private int[] lastTurnPlacedSlots = [];
    private int shadowStacks;
    private int lightStacks;
    private int brightLightTurnCounter;
    private bool isPurified;
    /// <summary>
    /// Starts as a finished task, so before the first purification IsPurifying is false and waiting
    /// for it returns at once.
    /// </summary>
    private Task purification = Task.CompletedTask;

    /// <summary>
    /// The third lamp lifts the night at once, before BringLight has set the stacks to zero.
    /// </summary>
    public bool IsInFullShadow => shadowStacks >= FullShadow && lightStacks < LampsToPurify;

    protected override int ChainLayersPerTurn => 0;

    public override Task AssignUniqueMecanism()
    {
        SpecialAction += ControllerShadowAction;
        skillPool.AddRange([new ShadowSkill(this), new CrazyStrikeSkill(this), new SlashSkill(this), new BossNormalSkill(this, "普通攻击")]);
        WatchSlots();
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        // Copied before the set is cleared; SlashSkill aims at this copy while the set gathers the
        // new turn's marks.
        lastTurnPlacedSlots = [.. thisTurnPlacedSlots];
        thisTurnPlacedSlots.Clear();
        // The last charge comes after an attack and the release only here, so the full count stays
        // on show in between.
        if (MoonLightPower >= MaxMoonLightPower)
            await GrandMoonLightDamage();
        // The moon's blow may have killed the player, and then neither a lamp nor a new attack is
        // prepared.
        if (LivingPlayer == null)
            return;
        await RefreshBrightLightSlot();
        if (controller.currentStatus == EnemyStatus.BreakArmor)
            await Tell("被破甲");
        await base.RegularPrepareAction();
    }

    public override async Task RegularAttackAction()
    {
        Note("BossAttackAction 开始执行");
        await base.RegularAttackAction();
        // Charges only after the attack is over, and not if it killed the player.
        if (LivingPlayer != null)
            await GrandMoonLightCharge();
    }

    public override Task HandleInterruption()
    {
        // An interruption costs the whole charge: at 4 of 5 the count starts again from zero.
        MoonLightPower = 0;
        return base.HandleInterruption();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Hide, "暗影形态",
            $"每{Em("3回合")}获得{Em("1层")}暗影。满{Em("3层")}后：玩家命中率{Em("50%")}，隐藏攻击预警。当前{Em(shadowStacks)}层"),
        Entry(DescriptionIconType.ChargeUp, "月光蓄力",
            $"每{Em("回合结束")}蓄力{Em("+1")}。满{Em("5层")}：恢复{Em("20%")}生命值 + 真实伤害{Em("20%")}。破甲重置。当前{Em(MoonLightPower)}层"),
    ];

    // A mark that is taken out again still counts.
    private void WatchSlots()
    {
        // OfType drops slots without a controller, which could not be subscribed to.
        foreach (WeaponSlotUICtrl slot in SlotPlacement.All().Select(WeaponManager.Instance.GetSlotUIController).OfType<WeaponSlotUICtrl>())
        {
            slot.OnMarkEquipped += Remember;
            // Each pass has its own slot variable, so the handler comes off the same slot it was
            // put on.
            WhenGone(() => slot.OnMarkEquipped -= Remember);
        }

        void Remember(int slot, MistNumber _) => thisTurnPlacedSlots.Add(slot);
    }

    private async Task BringShadow()
    {
        // After the purification, or once the third lamp is in, the skill adds no shadow and only
        // clears the signs of it.
        if (isPurified || lightStacks >= LampsToPurify)
        {
            await Tell("黑暗驱散");
            VFXHelper.Stop(ShadowSmokeEffect);
            controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Hide);
            controller.SyncConditions();
            return;
        }
        shadowStacks = Math.Min(shadowStacks + 1, FullShadow);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Hide, "", shadowStacks);
        controller.SyncConditions();
        VFXHelper.Play(ShadowSmokeEffect);
        await Announce($"暗影 {shadowStacks}/{FullShadow}");
        await Pause(BeatMs);
        if (!IsAlive || !IsInFullShadow)
            return;
        await Say("夜晚已经降临");
        // Checked again because a purification may have passed during the banner, and its accuracy
        // of 1 would be overwritten with 0.5.
        if (IsAlive && IsInFullShadow)
            SetPlayerAccuracy(NightAccuracy);
    }

    private Task GrandMoonLightCharge()
    {
        MoonLightPower++;
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp, "", MoonLightPower);
        controller.SyncConditions();
        VFXHelper.Play(MoonLightChargingEffect);
        return Announce($"月光蓄力 {MoonLightPower}/{MaxMoonLightPower}", wait: 0.5f);
    }

    private async Task GrandMoonLightDamage()
    {
        // Emptied before the first wait, so the next charge counts from one.
        MoonLightPower = 0;
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
        Heal(Stats.maxHealthPoint * MoonHealShare);
        await Announce("月光", MoonLightRecoverEffect);
        VFXHelper.Play(MoonLightEffect);
        // Takes a fifth of the attack value straight from the player's health and not through a
        // slot: at attack 50, 10 points.
        if (LivingPlayer is { } player)
            await player.ModifyHealthPoints(-AttackValue(MoonStrikeRate));
        await Pause(BeatMs);
    }
}
