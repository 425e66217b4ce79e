/*
 * Checks how the player's hit points, maximum, energy and attack react to changes, and in which
 * order the changes are announced. Start builds a game with one bare player and hooks recorders to
 * its events; they append lines to the list told, which the tests compare as one joined string.
 * Changes to hit points and energy run as tasks, so a test drives them to their end with
 * game.Await before it reads a value. The last test needs a battlefield and starts a whole fight
 * instead.
 */
namespace Game.Tests.Battle;

public sealed class PlayerStatusTests
{
    /// <summary>
    /// xUnit creates a new instance for each test and each data row, so the log starts empty
    /// without being cleared.
    /// </summary>
    private readonly List<string> told = [];

    /// <summary>
    /// Fractions go up to the next whole number: 0.4 becomes 1, -0.4 becomes 0 and -2.9 becomes -2.
    /// From 95 of 100 a heal of 10 overflows by 5, so "shown" and "end" carry the 5 that arrived
    /// while "healed" carries the 10 asked for. Changes of zero or less are not told as healed.
    /// </summary>
    [Theory]
    [InlineData(95, 10, 100, "overheal 5, shown 5, healed 10, end 5")]
    [InlineData(95, 5, 100, "shown 5, healed 5, end 5")]
    [InlineData(50, 0.4f, 51, "shown 1, healed 1, end 1")]
    [InlineData(50, -0.4f, 50, "shown 0, end 0")]
    [InlineData(50, -2.9f, 48, "shown -2, end -2")]
    public void A_change_is_whole_and_told_in_order(float before, float change, float after, string expected)
    {
        using TestGame game = Start(out PlayerStatusController player);
        player.healthPoints = before;
        game.Await(player.ModifyHealthPoints(change));
        Assert.Equal((after, expected), (player.healthPoints, string.Join(", ", told)));
    }

    [Fact]
    public void The_chain_rewrites_in_order_and_outlasts_a_failing_link()
    {
        using TestGame game = Start(out PlayerStatusController player);
        game.ExpectsErrors = true;
        // The links run in the order of adding: -10 + 4 is -6, the throwing link leaves -6 as it
        // is, and -6 * 2 is -12, hence 88 of 100. Doubling first would give -16.
        player.HealthChangeCallbacks.Add(amount => Task.FromResult(amount + 4));
        player.HealthChangeCallbacks.Add(_ => throw new InvalidOperationException());
        player.HealthChangeCallbacks.Add(amount => Task.FromResult(amount * 2));
        game.Await(player.ModifyHealthPoints(-10));
        Assert.Equal(88, player.healthPoints);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void A_falling_maximum_takes_the_hit_points_along_and_stops_at_one()
    {
        using TestGame game = Start(out PlayerStatusController player);
        // Hit points follow the maximum from 100 down to 50, so the later -10 ends at 40. Had they
        // stayed at 100, that step would end elsewhere or report an overheal.
        player.ModifyMaxHealthPointsFlat(-50);
        game.Await(player.ModifyHealthPoints(-10));
        Assert.Equal((40, 50), (player.healthPoints, player.maxHealthPoints));
        Assert.DoesNotContain(told, line => line.StartsWith("overheal"));

        // This overload takes a fraction, not points: -3 means minus 300 percent, which would fall
        // below zero and is held at 1.
        player.ModifyMaxHealthPoints(-3);
        Assert.Equal((1, 1), (player.healthPoints, player.maxHealthPoints));
    }

    [Theory]
    [InlineData(0.3f, 130)]
    [InlineData(-0.25f, 75)]
    public void Equipment_moves_maximum_and_hit_points_once(float fraction, float expected)
    {
        using TestGame game = Start(out PlayerStatusController player);
        game.Await(player.ApplyEffectValues([new Property(CharacterStatus.MaxHealthPoints, fraction)]));
        Assert.Equal((expected, expected), (player.healthPoints, player.maxHealthPoints));
    }

    [Fact]
    public void Missing_energy_costs_hit_points()
    {
        using TestGame game = Start(out PlayerStatusController player);
        player.actionPoint = 2;
        // Two energy points cover part of the cost and the missing three are taken as hit points,
        // told before the energy. The energy event still reports the whole -5.
        PlayerStatusController.OnActionPointChanged += (now, _, change) => told.Add($"energy {now} by {change}");
        game.Await(player.ModifyActionPoint(-5));
        Assert.Equal("shown -3, end -3, energy 0 by -5", string.Join(", ", told));
    }

    [Fact]
    public void Attack_keeps_its_floors_and_a_multiplier_can_be_taken_back()
    {
        using TestGame game = Start(out PlayerStatusController player);
        player.attackPower = 5;
        player.ModifyAttackPower(-100);
        player.ModifyAttackMultiplier(0.5f);
        player.ModifyAttackMultiplier(-0.5f);
        Assert.Equal((1, 1), (player.attackPower, player.attackMultiplier));
        // A sum of 1 - 5 would be negative; the multiplier stops at 0.1, whereas attack power
        // stops at 1.
        player.ModifyAttackMultiplierDirectly(-5);
        Assert.Equal(0.1f, player.attackMultiplier);
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(-1, true)]
    public void Two_deadly_blows_share_one_death_which_a_hook_may_undo(int changeByHook, bool dies)
    {
        using TestGame game = Start(out PlayerStatusController player);
        int hookCalls = 0;
        // The hook changes hit points from inside the death it handles. With 7 the player lives
        // on; with -1 the death goes ahead without calling the hook a second time.
        player.OnDeathActions.RegisterTrigger(_ =>
        {
            hookCalls++;
            return player.ModifyHealthPoints(changeByHook);
        });
        // Both blows are started before either is awaited, so the second can arrive while the
        // first death is still being handled.
        game.Await(Task.WhenAll(player.ModifyHealthPoints(-200), player.ModifyHealthPoints(-1)));
        Assert.Equal((1, dies), (hookCalls, player == null));
    }

    [Fact]
    public void A_player_who_is_reset_stands_in_the_middle()
    {
        using TestGame game = Fights.Start();
        // Moved away first, so that the middle can only come from the reset.
        BattleController.Instance.SetPlayerLocation(Area.Left);

        game.Await(PlayerController.Instance.ResetPlayer());

        Assert.Equal(Area.Middle, BattleController.Instance.PlayerLocation);
    }

    private TestGame Start(out PlayerStatusController player)
    {
        var game = new TestGame();
        player = new SceneObject().Add<PlayerStatusController>();
        PlayerStatusController.OnHealthPointsChanged += (_, _, change) => told.Add($"shown {change}");
        player.OnOverhealAction.RegisterTrigger(Note("overheal"));
        player.OnHealthRecoveryResolvedAction.RegisterTrigger(Note("healed"));
        player.OnHealthPointChangeEndAction.RegisterTrigger(Note("end"));
        return game;
    }

    /// <summary>
    /// Returns a finished task, so a recorder never delays the change that it listens to.
    /// </summary>
    private Func<float, Task> Note(string what) => value =>
    {
        told.Add($"{what} {value}");
        return Task.CompletedTask;
    };
}
