/*
 * Runs an enemy whose attack grows with its living shards. Breed and OnChaosFragmentDied change
 * ChargeNumber through Count, which also renews the status icon. FirstSurge turns the number into
 * slots and an attack rate in OnPrepare and keeps that rate for the strike, so a shard killed
 * afterwards weakens only later turns.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>混沌蛋: sheds a shard each turn. Each living one gives a tenth more attack, and every third one more slot.</summary>
public sealed class ElitEnemy820011 : BroodEnemy
{
    private const string Call = "太初召唤";
    private const int ShardsPerArea = 3;
    private const float RatePerShard = 0.1f;

    public ParticleEffect? ExtraChargeEffect;

    /// <summary>The living shards, and the one that is being announced.</summary>
    public int ChargeNumber { get; private set; }

    /// <summary>Not limited by the weapon's slots.</summary>
    private int Reach => ChargeNumber / ShardsPerArea + 1;

    /// <summary>
    /// With 0 to 2 shards it reaches 1 slot, with 3 to 5 it reaches 2; the cap keeps the aim within
    /// the slots there are.
    /// </summary>
    public int GetCurrentAreaCount() => Math.Min(Reach, SlotPlacement.Count);

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new FirstSurge(this) { Cooldown = 1 });
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Call, Call,
            $"每回合召唤{Em("1个")}混沌碎片。每存在{Em("1个")}碎片，攻击力{Em("+10%")}；每{Em("3个")}碎片，攻击区域{Em("+1")}"),
    ];

    protected override async Task Breed()
    {
        // The shard is counted before it exists, so the icon is up to date during the
        // announcement; if nothing is summoned, the count is taken back below.
        Count(1);
        await Announce(Call);
        if (SummonOne(shard => shard.OnEnemyDied += OnChaosFragmentDied) == null)
            Count(-1);
        else if (ChargeNumber % ShardsPerArea == 0)
            await Tell(ExtraChargeEffect, $"攻击范围+1（当前{Reach}个区域）");
    }

    private void OnChaosFragmentDied(SubChildEnemy shard)
    {
        Count(-1);
        controller.SyncConditions();
    }

    private void Count(int change)
    {
        ChargeNumber += change;
        string state = $"当前{Em(ChargeNumber)}个碎片，攻击力{Em($"+{ChargeNumber * 10}%")}，攻击{Em(GetCurrentAreaCount())}个区域";
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Call, Entry(DescriptionIconType.Call, "混沌碎片", state), ChargeNumber);
    }

    private sealed class FirstSurge(ElitEnemy820011 egg) : EnemySkill("混沌冲击")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("混沌的力量");
            int areas = egg.GetCurrentAreaCount();
            SkillDescription.content = $"当前攻击{Em(areas)}个区域";
            // Four shards give a rate of 1.4. It is set before aiming because Aim is given the
            // same rate.
            ExtraAttackPowerRate = 1 + RatePerShard * egg.ChargeNumber;
            enemy.Aim(SlotPlacement.Distinct(areas), SlotPlacement.StrongIcon, ExtraAttackPowerRate);
            Log.Info($"[ElitEnemy820011] 碎片数量: {egg.ChargeNumber}, 攻击区域: {areas}, 攻击力: {BlowOf(enemy)}");
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("混沌冲击！", seconds: 1);
            await base.OnExecute(enemy);
        }
    }
}
