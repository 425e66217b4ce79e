/*
 * Plays whole fights from numbered seeds and judges the results together: no errors, both outcomes
 * possible, the same seed giving the same fight, and a difficulty that rises with the room.
 * FightTrial runs the fights, and PlayGreedily feeds it SlotBestThree as the player's way of
 * choosing marks.
 */
namespace Game.Tests.Battle;

public sealed class FightTrialTests
{
    [Theory]
    [InlineData(120, false)]
    [InlineData(30, true)]
    public void Every_random_fight_ends_in_a_win_or_a_death(int count, bool withFaults)
    {
        List<FightResult> fights = FightTrial.PlayRandom(count, firstSeed: 1, withFaults);
        // The message names the seed, with which PlayRandom can replay that single fight.
        Assert.All(fights, fight => Assert.True(fight.Errors.Count == 0, $"Seed {fight.Seed}: {string.Join('\n', fight.Errors)}"));
        Assert.Contains(fights, fight => fight.IsWon);
        Assert.Contains(fights, fight => fight.IsLost);
    }

    [Fact]
    public void A_seed_replays_its_fight()
    {
        FightResult among = FightTrial.PlayRandom(4, firstSeed: 500, withFaults: false)[3];
        FightResult alone = FightTrial.PlayRandom(1, among.Seed, withFaults: false)[0];
        // A list is compared by reference, so Errors is levelled first and the equality rests on
        // the remaining values.
        Assert.Equal(among with { Errors = alone.Errors }, alone);
    }

    [Fact]
    public void A_new_player_who_slots_the_best_three_marks_beats_the_first_room_in_two_to_four_turns()
    {
        List<FightResult> fights = PlayGreedily(room: 1);
        // All 40 fights must be won, and at least 40 * 85 / 100 = 34 of them within two to four
        // turns.
        Assert.All(fights, fight => Assert.True(fight.IsWon, $"{fight}"));
        // A few enemies are off the scale on purpose.
        Assert.InRange(fights.Count(fight => fight.Turns is >= 2 and <= 4), fights.Count * 85 / 100, fights.Count);
    }

    [Fact]
    public void The_same_player_mostly_loses_in_the_twelfth_room()
    {
        List<FightResult> fights = PlayGreedily(room: 12);
        // More than 40 * 3 / 4 = 30, so at least 31 fights have to be lost.
        Assert.True(fights.Count(fight => fight.IsLost) > fights.Count * 3 / 4);
    }

    /// <summary>
    /// The fights run in parallel and their results come in no fixed order, so callers may count
    /// them but not index them by seed. The singletons that SlotBestThree reads must belong to the
    /// fight that calls it.
    /// </summary>
    private static List<FightResult> PlayGreedily(int room) =>
        [.. Enumerable.Range(1, 40).AsParallel()
            .Select(seed => FightTrial.Play((ulong)seed, new BattlePlan { Room = room, HasViews = false }, SlotBestThree))];

    /// <summary>The highest mark goes against the hardest blow.</summary>
    private static Task SlotBestThree()
    {
        // Zip stops after the three slots. Both sortings are complete before the first mark is
        // placed, so placing it cannot change the pairs.
        IEnumerable<int> slots = Enumerable.Range(0, 3).OrderByDescending(WeaponManager.Instance.GetPredictedSlotDamage);
        foreach ((MistNumber mark, int slot) in BattleArena.Hand.OrderByDescending(mark => mark.finalValue).Zip(slots))
            BattleArena.Slot(mark, slot);
        return Task.CompletedTask;
    }
}
