/*
 * Times one turn, repeated within a single fight that Prepare starts once. Each repetition first
 * restores health, attack and energy, then slots three cards and steps the game until the turn's
 * task completes.
 */
using BenchmarkDotNet.Attributes;

namespace Bench;

/// <summary>A turn of a real fight without views, in which each of ten blessings acts.</summary>
public class BlessedTurnBenchmark() : MicroBenchmark("under 1")
{
    private const float Endless = 1e7f;

    /// <summary>
    /// Taken with nameof, so that renaming a blessing's class can't silently leave a dead name
    /// here; Prepare turns them into oids.
    /// </summary>
    private static readonly string[] Scripts =
    [
        nameof(ThunderMultiLaw), nameof(CooperSync), nameof(ThunderAuthority), nameof(BlazingScarResonance), nameof(InfernoDecree),
        nameof(VulcanSync), nameof(SapphireDecree), nameof(Rootspread), nameof(FlexibleEconomy), nameof(ImbalanceState),
    ];

    [Benchmark(Description = "a whole turn with ten blessings, from the attack to the next hand")]
    public void WholeTurn()
    {
        // The last turn left its damage behind. Full health and an attack of 1 on both sides keep
        // the fight from ending between measurements.
        BattleArena.Enemy.BasicData.healthPoint = Endless;
        BattleArena.Enemy.BasicData.attackPower = 1;
        BattleArena.Player.healthPoints = BattleArena.Player.maxHealthPoints;
        BattleArena.Player.attackPower = 1;
        BattleArena.Player.actionPoint = 99;
        for (int slot = 0; slot < 3; slot++)
            BattleArena.Slot(BattleArena.Hand[0], slot);
        // One long frame for each beat.
        for (Task turn = BattleArena.EndTurnAsync(); !turn.IsCompleted;)
            Game.Step(seconds: 1);
    }

    protected override void Prepare()
    {
        Game.Await(BattleArena.StartAsync(new BattlePlan
        {
            EnemyOid = 810001,
            Blessings = [.. Scripts.Select(BlessingDefinitions.OidOf)],
            HealthPoints = 100,
            HasViews = false,
        }));
        // The maximum is raised once to match the health that every turn restores.
        BattleArena.Enemy.BasicData.maxHealthPoint = Endless;
    }
}
