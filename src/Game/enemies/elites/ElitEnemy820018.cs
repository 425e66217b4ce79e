/*
 * Pools one self-heal with a share of 0.1, whose callback shows the banner and effect. The cached
 * property keeps a single skill object, so the pool and the card text use the same one.
 */
namespace Game;

/// <summary>断尾蝾螈: heals a tenth of its health before it strikes.</summary>
public sealed class ElitEnemy820018 : EnemyUniqueScriptBase
{
    public ParticleEffect? HealOnceEffect;

    private SelfHeal LifeRegenSkill => field ??= new SelfHeal("生命再生", 0.1f, async () =>
    {
        await Announce("生命再生");
        VFXHelper.Play(HealOnceEffect);
    });

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(LifeRegenSkill);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal, "");
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => [LifeRegenSkill.Rule];
}
