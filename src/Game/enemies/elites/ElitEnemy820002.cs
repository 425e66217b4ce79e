/*
 * Runs an enemy that alternates a turn of brewing with a turn of cursing, heals itself on blows
 * that land and strengthens the player when it dies. Setup hooks DrawHealth to the battle's enemy
 * attacks and puts Curse into the skill pool. Curse is driven by IsPreparing: OnPrepare reads the
 * flag to choose between brewing and aiming, then flips it, and OnExecute reads the flipped value
 * to choose between waiting and casting. DeathRattle stands apart from that cycle and gives its
 * gift only to a living player.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>反话巫婆: brews for a turn, then curses every slot. It drinks from each blow that lands, and dies with a blessing.</summary>
public sealed class ElitEnemy820002()
    : DeathRattleEnemy("临终祝福", $"死亡时玩家攻击倍率永久{Em("×1.1")}", $"死亡时，玩家攻击倍率永久{Em("×1.1")}")
{
    private const string Theft = "窃取力量";
    private const float TheftShare = 0.1f;
    private const float CurseShare = 0.1f;
    private const float BlessingShare = 0.1f;
    private const int PauseBeforeHealMs = 1100;
    private const int PauseAfterBlessingMs = 800;

    public ParticleEffect? CurseEffect;
    public ParticleEffect? CurseAttackEffect;
    public ParticleEffect? BlessEffect;
    public ParticleEffect? DreamEffect;

    public override async Task AssignUniqueMecanism()
    {
        if (BattleController.InstanceOrNull is { } battle)
        {
            battle.EnemyAttackAction += DrawHealth;
            // The handler is taken off when this enemy goes; otherwise the battle would keep
            // calling DrawHealth on an enemy that has left.
            WhenGone(() => battle.EnemyAttackAction -= DrawHealth);
        }
        skillPool.Add(new Curse(CurseEffect, CurseAttackEffect) { Cooldown = 2 });
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Bloodsucking, "");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Bloodsucking, Theft, $"攻击命中玩家时，恢复自身{Em("10%")}最大生命值"),
        .. base.GetConditionalDescriptions(),
    ];

    protected override async Task DeathRattle()
    {
        VFXHelper.Stop(CurseEffect);
        VFXHelper.Play(BlessEffect);
        await TellLines(Title, "攻击倍率永久×1.1");
        if (LivingPlayer is { } player)
            player.ModifyAttackMultiplier(BlessingShare);
        await Pause(PauseAfterBlessingMs);
    }

    private async Task DrawHealth(bool isAttackSuccessed)
    {
        // A blow that missed, or after which no player is alive, heals nothing. With 200 maximum
        // health a landed blow heals 20.
        if (!isAttackSuccessed || LivingPlayer == null)
            return;
        VFXHelper.Play(DreamEffect);
        await Announce(Theft);
        await Pause(PauseBeforeHealMs);
        Heal(Stats.maxHealthPoint * TheftShare);
    }

    private sealed class Curse(ParticleEffect? brewing, ParticleEffect? striking)
        : EnemySkill("诅咒攻击", $"攻击{Em("所有区域")}，如果玩家受到伤害，攻击倍率永久{Em("×0.9")}")
    {
        private const string Brewing = "酝酿诅咒";

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            if (IsPreparing)
            {
                enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
                enemy.Aim(SlotPlacement.All());
            }
            else
            {
                VFXHelper.Play(brewing);
                enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp, Brewing);
                enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: true);
                await enemy.Announce(Brewing);
            }
            IsPreparing = !IsPreparing;
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy) => IsPreparing ? enemy.Announce("蓄力中", seconds: 1) : Cast(enemy);

        public override void OnInterrupted(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Stop(brewing);
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
        }

        private async Task Cast(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("愚蠢的入侵者", wait: 0.5f);
            VFXHelper.Stop(brewing);
            // The curse needs both a blow that hurt and a player who lived through it; a blocked
            // blow ends the turn here.
            if (!await enemy.Strike() || LivingPlayer is not { } player)
                return;
            VFXHelper.Play(striking);
            await enemy.Tell("诅咒生效");
            // The cut is a tenth of the current multiplier, so curses compound: at 2.0 it passes
            // -0.2, and at 1.8 only -0.18.
            player.ModifyAttackMultiplierDirectly(-CurseShare * player.attackMultiplier);
        }
    }
}
