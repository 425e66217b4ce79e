/*
 * Gives the enemy an opening skill that summons one spider at each of two anchors.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>牧蛛童: calls two spiders as tough as itself in its first turn.</summary>
public sealed class Enemy810049 : EnemyUniqueScriptBase
{
    private const float MostRise = 0.5f;

    public Template? SummonSpider;
    public SceneObject? SpiderTarget1;
    public SceneObject? SpiderTarget2;
    public ParticleEffect? summonVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new OpeningSummon("蜘蛛召唤", $"召唤{Em("2只蜘蛛")}，每场战斗只触发一次", SummonTwoSpider));
        return base.AssignUniqueMecanism();
    }

    private void SummonTwoSpider()
    {
        SummonAt(SpiderTarget1);
        SummonAt(SpiderTarget2);
    }

    private void SummonAt(SceneObject? anchor)
    {
        // A missing anchor skips only its own spider; the other is still called.
        if (anchor == null)
            return;
        var shift = new Vector3(Chance.Rules.Range(-1, 1), Chance.Rules.Range(-MostRise, MostRise), 0);
        // Passes the summoner's maximum health, so damage already taken does not make the spiders
        // weaker.
        Summon(SummonSpider, anchor, anchor.Position + shift, Stats.maxHealthPoint, summonVFX);
    }
}
