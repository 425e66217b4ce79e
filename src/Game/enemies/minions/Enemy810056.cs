/*
 * Adds a self-healing skill worth 0.2 of health and lists its rule in the description.
 */
namespace Game;

/// <summary>接头蚯蚓: heals a fifth of its health before it strikes.</summary>
public sealed class Enemy810056 : EnemyUniqueScriptBase
{
    public ParticleEffect? healVFX;

    /// <summary>
    /// Created on first use and then kept, so the pool and the description share one instance.
    /// </summary>
    private SelfHeal SelfRegenSkill => field ??= new SelfHeal("自我再生", 0.2f, () => Task.WhenAll(Show(healVFX), Tell("恢复")));

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(SelfRegenSkill);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal, "");
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => [SelfRegenSkill.Rule];
}
