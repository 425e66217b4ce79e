/*
 * Meets the listed enemies one by one and checks that none leaves a trace on the player or the
 * run. Standing is a snapshot of the numbers an enemy may alter, compared after a restart, a
 * removal or a death with Untouched or with the entry in Legacies. Meet builds the fight and has a
 * checkpoint saved as it starts, so that there is a state to return to.
 */
namespace Game.Tests.Enemies;

/// <summary>Every enemy of the tables, the guardians too, against a player whom none of its blows hurts.</summary>
public sealed class EnemyLeavingTests
{
    private const float Attack = 300;
    private const int GuardianOfNoLand = 830007;

    private static readonly Standing Untouched = new(Attack);

    /// <summary>The gifts that are meant to outlast the giver.</summary>
    private static readonly Dictionary<int, Standing> Legacies = new()
    {
        [810005] = new(Attack + 1),
        [810036] = new(Attack + 5),
        [820002] = new(Attack, Multiplier: 1.1f),
    };

    /// <summary>They do not strike a player who hardly scratches them.</summary>
    private static readonly int[] Harmless = [810019, 810040, 810074];

    public static TheoryData<int> Enemies => [.. EnemyCard.All.Select(card => card.Id).Where(oid => oid != GuardianOfNoLand)];

    [Theory]
    [MemberData(nameof(Enemies))]
    public void A_restart_adds_nothing_twice_and_a_unit_that_is_taken_away_leaves_nothing(int oid)
    {
        using Sparring fight = Meet(oid);
        // Compared with the fight's own start and not with Untouched, since an enemy may alter
        // these numbers while it is present; an alteration applied again by the restart would
        // show.
        Standing inFight = Standing.Now;
        fight.Restart();
        Assert.Equal((oid, inFight), (BattleArena.Enemy.BasicData.oid, Standing.Now));

        BattleArena.Enemy.Object.Destroy();
        fight.Game.Step(2);
        Assert.Equal(Untouched, Standing.Now);
    }

    [Theory]
    [MemberData(nameof(Enemies))]
    public void Its_death_leaves_only_what_is_meant_to_last(int oid)
    {
        using Sparring fight = Meet(oid);
        fight.Play();
        NormalEnemyController enemy = BattleArena.Enemy;
        // One blow may not be enough, for instance against a unit that revives, so blows go on
        // until it is killed. The limit of 50 turns an endless fight into a failed test.
        for (int blow = 0; blow < 50 && !enemy.BasicData.IsKilled; blow++)
            fight.Game.Await(enemy.onDamage(10 * Sparring.EnemyHealth), seconds: 90);
        fight.Game.Await(BattleArena.EndTurnAsync(), seconds: 90);

        Assert.True(BattleArena.IsWon);
        Assert.Equal(Legacies.GetValueOrDefault(oid, Untouched), Standing.Now);
        Assert.Equal(1, fight.Player.tempAttackMultiplier);
        Assert.Empty(WeaponManager.Instance.GetAttackingSlotIndices());
        Assert.Empty(App.Current.Scenes.FindAll<SubChildEnemy>());
    }

    [Theory]
    [MemberData(nameof(Enemies))]
    public void A_blow_that_kills_the_player_is_the_last_thing_it_does(int oid)
    {
        using var fight = new GuardianFight(oid);
        GamePlayInfo run = fight.Run;
        NormalEnemyController enemy = fight.Unit;
        for (int turn = 0; turn < 10 && !BattleArena.IsOver; turn++)
        {
            // Set again each turn, so that any blow that hurts is fatal. Units that deal none run
            // through the ten turns and must be listed in Harmless.
            fight.Player.healthPoints = 1;
            fight.Pass();
        }
        fight.Settle();
        Assert.Equal(!Harmless.Contains(oid), BattleArena.IsLost);
        Assert.False(BattleArena.IsLost && BattleArena.IsWon);

        // The unit may already be gone after the fight. If it is not, it is removed, so that its
        // hide chance has to be withdrawn from the run kept above.
        if (enemy != null)
            enemy.Object.Destroy();
        fight.Game.Step(2);
        Assert.Equal(0, run.MarkHideProbability);
    }

    [Theory]
    [InlineData(810052)]
    [InlineData(810054)]
    [InlineData(820029)]
    [InlineData(830004)]
    [InlineData(830008)]
    public void Marks_that_it_planted_before_a_quit_are_not_there_twice_afterwards(int oid)
    {
        using Sparring fight = Meet(oid);
        float marks = fight["marks"];
        fight.Play();
        // The count from before play must come back: marks that were both saved and planted again
        // would raise it.
        fight.QuitAndRestore();
        Assert.Equal(marks, fight["marks"]);
    }

    private static Sparring Meet(int oid) => new(change: plan => plan with
    {
        EnemyOid = oid,
        AttackPower = Attack,
        HealthPoints = 9999,
        BeforeFight = () => GameManager.Instance.OnStartGameActions += SaveOnTheMap,
    });

    private static Task SaveOnTheMap()
    {
        GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Records compare by value, so one Assert.Equal covers the whole snapshot. The defaults
    /// describe a player whom no enemy has altered.
    /// </summary>
    private sealed record Standing(float Attack, float Multiplier = 1, float Accuracy = 1, float HideChance = 0, int Hooks = 0)
    {
        /// <summary>
        /// Rounding to four decimals absorbs the float error left when a multiplier is applied and
        /// taken back. An action without subscribers is null and counts as 0 hooks.
        /// </summary>
        public static Standing Now => new(
            BattleArena.Player.attackPower, MathF.Round(BattleArena.Player.attackMultiplier, 4), BattleArena.Player.accurate,
            GamePlayInfo.Current.MarkHideProbability, BattleArena.Battle.EnemyAttackAction?.GetInvocationList().Length ?? 0);
    }
}
