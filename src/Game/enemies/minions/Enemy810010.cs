/*
 * Follows a blow that lands with a second loss, taken from the health the player has left, and
 * counts that loss in the forecast too. OnPrepare rewrites the foreseen loss of the blows and
 * OnExecute deals the real one, both through TornBy. As the forecast depends on the player's
 * current health, each change of that health refreshes the shields.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>撕月狼: a blow that lands also tears off a tenth of the health that the player has left.</summary>
public sealed class Enemy810010 : EnemyUniqueScriptBase
{
    private const float TornShare = 0.1f;

    public ParticleEffect? tearAttackVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new TearAttack(tearAttackVFX));
        // The event belongs to the type and outlives this enemy, so the handler must be taken off
        // when the enemy is gone.
        PlayerStatusController.OnHealthPointsChanged += TellTornHealth;
        WhenGone(() => PlayerStatusController.OnHealthPointsChanged -= TellTornHealth);
        return base.AssignUniqueMecanism();
    }

    private static void TellTornHealth(float health, float maximum, float change)
    {
        if (WeaponManager.InstanceOrNull is { } weapon)
            weapon.RefreshShields();
    }

    private sealed class TearAttack(ParticleEffect? effect) : EnemySkill("撕裂攻击", $"攻击命中后额外扣除玩家{Em("10%")}当前生命值")
    {
        protected override string Icon => "true_damage_icon";

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await base.OnPrepare(enemy);
            // With 50 health and 20 damage getting through, the forecast is 20 plus a tenth of the
            // remaining 30, so 23. A blow that is fully defended foresees 0, because it tears
            // nothing.
            SlotPlacement.ChangeBlows(blow => blow.foreseenLoss =
                defense => blow.DamageThrough(defense) is var through and > 0 ? through + TornBy(through) : 0);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("撕裂攻击");
            if (!await enemy.Strike())
            {
                Log.Info("[Enemy810010] 攻击未命中！");
                return;
            }
            await VFXHelper.PlayAndWaitAsync(effect);
            if (LivingPlayer is not { } player)
                return;
            // The strike has already lowered the player's health, so no blow is subtracted again
            // here.
            int torn = TornBy(blow: 0);
            // The number is shown on the first attacked slot alone, even if there are several.
            if (torn > 0 && WeaponManager.InstanceOrNull is { } weapon && weapon.GetDamageAttackingSlotIndices() is [var slot, ..])
                weapon.PlayEnemyDamageFeedback(slot, torn);
            await player.ModifyHealthPoints(-torn);
            Log.Info($"[Enemy810010] 撕裂攻击触发：额外扣除玩家 {torn:F1} 点生命值");
        }

        /// <summary>
        /// The cast drops the fraction, so a player with fewer than 10 health left loses nothing.
        /// </summary>
        private static int TornBy(int blow) =>
            LivingPlayer is { } player ? (int)(TornShare * MathF.Max(0, player.healthPoints - blow)) : 0;
    }
}
