/*
 * Runs an enemy whose reach grows while its blows fail and falls back to one slot when a blow
 * hurts. PreseenAttack carries two pieces of state from turn to turn: preseens, the run of failed
 * blows, and onSeem, the outcome of the last one. OnExecute sets both from the result of Strike,
 * and the next OnPrepare turns them into the number of aimed slots. ShowFate must run after they
 * change, since it words the icon from them.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>占星猫: strikes one slot more after each blocked turn. A blow that lands halves the player's next attack.</summary>
public sealed class ElitEnemy820005 : EnemyUniqueScriptBase
{
    private const int MostSlots = 3;
    private const float HalvingCut = 0.5f;

    public ParticleEffect? preseenEffect;
    public ParticleEffect? moreSeenEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new PreseenAttack(preseenEffect, moreSeenEffect));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Hide, "命运", $"对玩家造成伤害后，玩家下次攻击{Em("伤害减半")}；攻击未造成伤害时，下次攻击区域增加，最多攻击{Em("3个区域")}"),
    ];

    private sealed class PreseenAttack(ParticleEffect? foresight, ParticleEffect? search) : EnemySkill("预兆攻击", $"当前攻击{Em(1)}个区域")
    {
        /// <summary>Blows in a row that did not hurt the player.</summary>
        private int preseens;

        /// <summary>The last one did.</summary>
        private bool onSeem;

        /// <summary>
        /// No failed blow gives 1 slot, one gives 2, two give 3, and any further ones stay at 3.
        /// </summary>
        private int Slots => Math.Min(preseens + 1, MostSlots);

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            if (!onSeem)
                await enemy.Announce("寻求真理", seconds: 1);
            // The text is rewritten each turn because the number of slots changes with the run of
            // failed blows.
            SkillDescription.content = $"当前攻击{Em(Slots)}个区域";
            ShowFate(enemy);
            enemy.Aim(SlotPlacement.Distinct(Slots));
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            onSeem = await enemy.Strike();
            if (LivingPlayer is not { } player)
                return;
            if (onSeem)
            {
                VFXHelper.Play(foresight);
                await enemy.Announce("预知", seconds: 1);
                // The run is cleared before ShowFate and the next aiming, so the attack starts
                // again from one slot.
                preseens = 0;
                player.ModifyTempAttackMultiplier(-HalvingCut);
            }
            else
            {
                VFXHelper.Play(search);
                await enemy.Say("需要更多探索", seconds: 1);
                preseens++;
            }
            ShowFate(enemy);
            enemy.controller.SyncConditions();
        }

        /// <summary>It has not struck, so that nothing weighs on the player's next attack.</summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy)
        {
            // Clearing the flag makes ShowFate name the slots to come instead of a halved attack;
            // preseens is left alone, so the reach is not lost.
            onSeem = false;
            ShowFate(enemy);
        }

        private void ShowFate(EnemyUniqueScriptBase enemy) => enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.Hide,
            Entry(DescriptionIconType.Hide, "命运", onSeem ? $"玩家下次攻击{Em("伤害减半")}" : $"下次攻击将攻击{Em(Slots)}个区域"));
    }
}
