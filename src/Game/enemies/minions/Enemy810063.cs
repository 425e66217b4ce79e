/*
 * Takes attack from the player during setup and gives it back on death. In between, a skill marked
 * as no attack weakens the player's next attack each time its effect runs.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>叹气石像: while it stands the player has fifty attack less, and each attack loses a tenth.</summary>
public sealed class Enemy810063()
    : DeathRattleEnemy("亡语：恢复攻击力", $"死亡后玩家攻击力{Em($"+{Cut}")}", $"{AfterDeath}玩家攻击力{Em($"+{Cut}")}")
{
    private const int Cut = 50;
    private const float CutOfEachAttack = 0.1f;

    public ParticleEffect? suppressionAuraLoopVFX;
    public ParticleEffect? deathRattleTriggerVFX;

    public override Task AssignUniqueMecanism()
    {
        VFXHelper.Play(suppressionAuraLoopVFX);
        // The amount is tracked as AttackTaken, which the death rattle reads and GiveAttackBack
        // returns.
        TakeAttack(Cut);
        skillPool.Add(new PainSuppressionSkill { isNoAttackSkill = true });
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ActionUnknown, "痛苦压制", $"怪物存活时，玩家攻击力{Em($"-{Cut}")}；每回合使玩家攻击倍率{Em("-10%")}"),
        .. base.GetConditionalDescriptions(),
    ];

    protected override async Task DeathRattle()
    {
        VFXHelper.Stop(suppressionAuraLoopVFX);
        // Shows the tracked amount, not the constant, and reads it before GiveAttackBack settles
        // the debt.
        await Tell(deathRattleTriggerVFX, Title, $"攻击力+{MathF.Round(AttackTaken)}");
        GiveAttackBack();
    }

    private sealed class PainSuppressionSkill() : EnemySkill("痛苦压制")
    {
        public override Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            // Covers one attack only, so it is applied anew at each use.
            enemy.WeakenNextAttack(CutOfEachAttack, "-10%");
            return enemy.Announce(SkillName);
        }
    }
}
