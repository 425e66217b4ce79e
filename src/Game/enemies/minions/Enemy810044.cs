/*
 * Adds a one-slot attack that also lowers the player's attack multiplier when it does damage. The
 * skill prepares as usual, but its OnExecute calls Strike itself, because the penalty depends on
 * the result.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>吓唬鬼: each blow that lands shaves a hundredth off the player's multiplier for good.</summary>
public sealed class Enemy810044 : EnemyUniqueScriptBase
{
    private const float Shaving = 0.01f;

    /// <summary>
    /// Shared by the enemy's description and the skill's, so both state the same penalty.
    /// </summary>
    private static readonly string Threat = $"如果玩家受到伤害，玩家攻击倍率永久{Em("×0.99")}";

    public ParticleEffect? enhanceAuraLoopVFX;
    public ParticleEffect? fearTriggerVFX;

    public override Task AssignUniqueMecanism()
    {
        VFXHelper.Play(enhanceAuraLoopVFX);
        skillPool.Add(new ReduceAttackMultiplier(fearTriggerVFX));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => [Entry(SlotPlacement.StrongIcon, "虚弱攻击", Threat)];

    private sealed class ReduceAttackMultiplier(ParticleEffect? fear) : EnemySkill("恐惧光环", $"攻击{Em("1个随机槽位")}；{Threat}")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("虚弱！");
            await base.OnPrepare(enemy);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // The strike comes first. If it does not land, or leaves no living player, neither the
            // effect nor the penalty follows.
            if (!await enemy.Strike() || LivingPlayer is not { } player)
                return;
            VFXHelper.Play(fear);
            await enemy.Say("成功！", seconds: 1);
            player.ModifyAttackMultiplier(-Shaving);
        }
    }
}
