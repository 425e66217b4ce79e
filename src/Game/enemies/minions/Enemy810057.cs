/*
 * Summons three spiders through an opening skill and hooks into their deaths. Each death runs
 * OnSpiderDeath, which unlocks the skill and gives the player a venom.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>懒扫母蛛: gathers three dirt spiders as tough as itself in its first turn. Each dead one leaves a weak venom.</summary>
public sealed class Enemy810057 : EnemyUniqueScriptBase
{
    private const float Jitter = 0.15f;

    private static readonly float[] Offsets = [-2, 0, 2];

    public Template? SummonDirtSpider;
    public SceneObject? SpiderTarget;
    public ParticleEffect? summonVFX;

    /// <summary>
    /// Set in AssignUniqueMecanism, which must run before a spider can die.
    /// </summary>
    private OpeningSummon gathering = null!;

    public override async Task AssignUniqueMecanism()
    {
        gathering = new OpeningSummon("污秽蜘蛛聚集", $"召唤{Em("3只污秽蜘蛛")}；污秽蜘蛛死亡时给玩家{Em("1张毒液")}刻印", SummonDirtySpiders);
        skillPool.Add(gathering);
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Call, "");
    }

    private void SummonDirtySpiders()
    {
        if (SpiderTarget == null)
            return;
        foreach (float x in Offsets)
        {
            // Each spider is shifted a little around its offset: -2 gives an x between about -2.15
            // and -1.85.
            var place = new Vector2(x + Chance.Rules.Range(-Jitter, Jitter), Chance.Rules.Range(-Jitter, Jitter));
            Summon(SummonDirtSpider, SpiderTarget, new Vector3(SpiderTarget.ToWorld(place), SpiderTarget.Position.Z), Stats.maxHealthPoint,
                summonVFX, spider => spider.DeathAction = OnSpiderDeath);
        }
    }

    private Task OnSpiderDeath()
    {
        // A single death lifts the lock, without waiting for the other two spiders.
        gathering.IsCoolDownLocked = false;
        return Venom.Inject(this, Chance.Rules.Chance(0.5f) ? Venom.DilutedOid : Venom.HarmlessOid);
    }
}
