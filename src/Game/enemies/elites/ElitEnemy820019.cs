/*
 * Each turn a spider is summoned before the base preparation runs, so a surge prepared after it
 * counts the newcomer. Two skills go into the pool: a one-slot strike with an even chance of
 * venom, and a surge whose venom depends on the number of children. Each spider carries a death
 * action that costs the mother a share of health.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>抱崽蛛娘: hatches a spider each turn. The more of them stand, the worse its venom; each dead one costs it a fifth.</summary>
public sealed class ElitEnemy820019 : EnemyUniqueScriptBase
{
    private const float SpiderSlotOccupyDistance = 0.6f;
    private const float BacklashShare = 0.2f;
    private const float VenomChance = 0.5f;

    private static readonly string OneSlot = $"攻击{Em("1个槽位")}";

    public Template? SpiderPrefab;
    public SceneObject? SpiderSpawnTarget;
    public List<SceneObject>? SpiderSpawnSlots;
    public ParticleEffect? SpiderSummonOnceEffect;
    public ParticleEffect? InjectVenomOnceEffect;
    public ParticleEffect? BacklashOnceEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new SlotStrike("毒液冲击", $"{Em("50%")}概率塞入{Em("1张稀释毒液")}，{OneSlot}", slots: 1)
        {
            Cooldown = 1,
            BeforeAiming = PoisonImpact,
        });
        skillPool.Add(new SpiderSurgeSkill(this) { Cooldown = 3 });
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Call, "");
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        await SummonSpider();
        await base.RegularPrepareAction();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Backfire, "子嗣召唤",
            $"每回合召唤{Em("1个小蜘蛛")}（{Em("100%")}属性）。小蜘蛛死亡扣除本体{Em("20%")}生命值"),
    ];

    private async Task SummonSpider()
    {
        // Without a prefab or an anchor the turn goes on with no spider, since the caller still
        // runs the base preparation.
        if (SpiderPrefab is null || SpiderSpawnTarget == null)
        {
            Log.Error("ElitEnemy820019: SpiderPrefab or SpiderSpawnTarget is null.");
            return;
        }
        await Announce("小蜘蛛出击");
        // The place is kept for the death action too, so the backlash effect plays where the
        // spider was put down.
        Vector3 place = new SummonPlaces(SpiderSpawnTarget, SpiderSpawnSlots, SpiderSlotOccupyDistance).GetNextSummonPosition(Children);
        Summon(SpiderPrefab, SpiderSpawnTarget, place, BaselineHealth, SpiderSummonOnceEffect,
            spider => spider.DeathAction = () => OnSpiderDeath(place));
    }

    private async Task OnSpiderDeath(Vector3 place)
    {
        VFXHelper.PlayInstanceAtPosition(BacklashOnceEffect, place);
        // At once: behind the banner it would strike once more after its last spider.
        SufferBacklash(BacklashShare);
        await Tell("小蜘蛛死亡");
    }

    private async Task PoisonImpact()
    {
        await Announce("毒液冲击");
        // The roll comes after the banner, so the banner shows even when no venom follows.
        if (!Chance.Rules.Chance(VenomChance))
            return;
        VFXHelper.Play(InjectVenomOnceEffect);
        await Inject(Venom.DilutedOid, 1);
    }

    /// <summary>
    /// The injection runs detached and the returned task covers only the banner. Whoever awaits
    /// this must not assume that the venom is already in the bottle.
    /// </summary>
    private Task Inject(int venomOid, int count)
    {
        StartDetached(() => Venom.Inject(this, venomOid, count));
        return Announce("毒液注入");
    }

    private sealed class SpiderSurgeSkill(ElitEnemy820019 mother) : EnemySkill("蜘蛛冲击")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // 0 spiders give a count of 0 and so no venom, 1 gives one diluted, 2 give one deadly,
            // and 3 or more give two deadly.
            int spiders = enemy.Children.Count;
            (int oid, int count, string name) = spiders switch
            {
                <= 1 => (Venom.DilutedOid, spiders, "稀释毒液"),
                2 => (Venom.DeadlyOid, 1, "致命毒液"),
                _ => (Venom.DeadlyOid, 2, "致命毒液"),
            };
            // Written anew at each preparation, because the venom depends on how many spiders
            // stand at that moment.
            SkillDescription.content = $"当前{Em($"{spiders}只蜘蛛")}，{(count > 0 ? $"塞入{Em($"{count}张{name}")}" : "不塞毒")}，{OneSlot}";
            if (count > 0)
                VFXHelper.Play(mother.InjectVenomOnceEffect);
            await enemy.Announce($"蜘蛛冲击 x{spiders}");
            if (count > 0)
                await mother.Inject(oid, count);
            enemy.Aim([SlotPlacement.One()]);
        }
    }
}
