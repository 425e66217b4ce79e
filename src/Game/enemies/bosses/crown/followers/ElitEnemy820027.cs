/*
 * Heals itself by HealShare and strikes two slots, through two skills in its pool. The last
 * guardian heals by the same constant, so changing it alters both fights, while the 20% in the
 * panel's text is written by hand.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>回春侍: heals a fifth of its health and strikes two slots.</summary>
public sealed class ElitEnemy820027() : FollowerScript(FollowerLink.GodHeal)
{
    public const float HealShare = 0.2f;

    public ParticleEffect? HealOnceEffect;

    private static EnemyDescription Will => LastWill("神明恢复", "神明恢复");

    public override Task AssignUniqueMecanism()
    {
        skillPool.AddRange([new SelfHeal("神明恢复", HealShare, () => Announce("恢复", HealOnceEffect)), DoubleStrikeSkill()]);
        ShowLastWill(Will);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal, "");
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.Heal, "神明恢复", $"每回合恢复{Em("20%")}生命值"), Will];

    protected override Task LastAct() => TellLines(Will.title, "Boss失去神明恢复");
}
