/*
 * Adds a skill that charges in preparation and hits all slots at double attack in execution. It
 * has no cooldown, so it is ready again each turn and goes ahead of the plain attack. The first
 * hit that leaves the unit alive below half health sets the broken status; the base handler then
 * plays the break and interrupts the charge.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>纸老虎: strikes every slot twice as hard. The first time that it falls below half health its armour bursts.</summary>
public sealed class Enemy810073 : EnemyUniqueScriptBase
{
    private const float StrikeRate = 2;

    public ParticleEffect? chargeAuraLoopVFX;
    public ParticleEffect? releaseStrikeVFX;

    private bool firstBreak = true;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new ChargeStrikeSkill(chargeAuraLoopVFX, releaseStrikeVFX));
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ArmorUp, GetBreakPendingStatusDescription());
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        // The test is strict and needs a living unit: of 100 health, 49 sets it off, 50 and 0 do
        // not.
        if (firstBreak && IsBadlyHurt)
        {
            // Cleared before the first wait, so a hit that lands during the banner cannot start
            // the break again.
            firstBreak = false;
            await Announce("战意崩溃");
            // Must precede the base call, which returns at once under another status and would
            // leave the charge running.
            controller.currentStatus = EnemyStatus.BreakArmor;
            WeaponManager.Instance.CallOffAttacks();
            controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ArmorUp);
            controller.SyncConditions();
        }
        await base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.ArmorUp, "战意崩溃", $"生命值首次低于{Em("50%")}时，{Em("强制破甲")}")];

    private static EnemyDescription GetBreakPendingStatusDescription() =>
        Entry(DescriptionIconType.ArmorUp, "战意崩溃", $"当前生命值高于{Em("50%")}，首次低于{Em("50%")}时将强制破甲");

    private sealed class ChargeStrikeSkill(ParticleEffect? aura, ParticleEffect? release)
        : EnemySkill("蓄力猛击", $"攻击力{Em("+100%")}，攻击{Em("所有槽位")}")
    {
        public override Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(aura);
            ExtraAttackPowerRate = StrikeRate;
            // An attack of 15 puts 30 on each slot.
            enemy.Aim(SlotPlacement.All(), SlotPlacement.StrongIcon, StrikeRate);
            return Task.CompletedTask;
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Stop(aura);
            VFXHelper.Play(release);
            ExtraAttackPowerRate = 1;
            return base.OnExecute(enemy);
        }

        public override void OnInterrupted(EnemyUniqueScriptBase enemy) => VFXHelper.Stop(aura);
    }
}
