/*
 * One skill spread over two turns, with IsPreparing as the state between them. The first
 * preparation charges and the second aims at every slot; the flag flips at the end of each, and
 * OnExecute reads the flipped value.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>蜷团犰狳: curls up in one turn and rolls over every slot in the next.</summary>
public sealed class ElitEnemy820021 : EnemyUniqueScriptBase
{
    public ParticleEffect? ChargeKeepEffect;
    public ParticleEffect? ChargeReleaseOnceEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new ChargeImpactSkill(ChargeKeepEffect, ChargeReleaseOnceEffect));
        return base.AssignUniqueMecanism();
    }

    private sealed class ChargeImpactSkill(ParticleEffect? aura, ParticleEffect? release) : EnemySkill("蓄力冲击", $"蓄力后攻击{Em("所有槽位")}")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // False at first, so the charging branch runs and leaves it true; the next preparation
            // then releases and leaves it false.
            if (IsPreparing)
            {
                await enemy.Announce("蓄力冲击！");
                VFXHelper.Stop(aura);
                await VFXHelper.PlayAndWaitAsync(release);
                enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
                enemy.Aim(SlotPlacement.All());
            }
            else
            {
                VFXHelper.Play(aura);
                await enemy.Announce("蓄力中...");
                enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp, "蓄力中");
                enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: true);
            }
            IsPreparing = !IsPreparing;
        }

        /// <summary>
        /// True here means the turn only charged, so there is no blow to carry out.
        /// </summary>
        public override Task OnExecute(EnemyUniqueScriptBase enemy) => IsPreparing ? Task.CompletedTask : base.OnExecute(enemy);

        /// <summary>
        /// Otherwise only the release branch removes the aura and the charging status, and an
        /// interrupted charge would leave both showing.
        /// </summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Stop(aura);
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ChargeUp);
        }
    }
}
