/*
 * Strikes two slots and, on death, frees the last guardian from his doubled health. The doubling
 * is only described here; LastAct tells of the loss, and the base class severs the GiantHealth
 * link once LastAct has ended.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>巨寿侍: has twice the health of its peers and strikes two slots.</summary>
public sealed class ElitEnemy820025() : FollowerScript(FollowerLink.GiantHealth)
{
    public ParticleEffect? DeathRattleTriggerVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(DoubleStrikeSkill());
        controller.AddEnemyStatusShowInfo(EnemyStatusType.DeathIncrease, $"生命反噬 - 被击败后主Boss扣除{Em("50%")}生命");
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Berserk, "巨大生命", $"生命值{Em("翻倍")}（{Em("200%")}）"),
        Entry(DescriptionIconType.DeathIncrease, "生命反噬", $"被击败后，最终领主解除{Em("生命祝福")}"),
    ];

    protected override Task LastAct() => Tell(DeathRattleTriggerVFX, "生命反噬", "Boss失去巨大生命");
}
