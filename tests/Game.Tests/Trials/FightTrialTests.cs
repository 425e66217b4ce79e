/*
 * Plays random fights from seeds and checks that they end without errors, with wins and deaths
 * both among them, and that a seed is enough to repeat a fight.
 */
namespace Game.Tests.Trials;

public sealed class FightTrialTests
{
    [Theory]
    [InlineData(120, false)]
    [InlineData(30, true)]
    public void Every_random_fight_ends_in_a_win_or_a_death(int count, bool withFaults)
    {
        List<FightResult> fights = FightTrial.PlayRandom(count, firstSeed: 1, withFaults);
        Assert.All(fights, fight => Assert.True(fight.Errors.Count == 0, $"Seed {fight.Seed}: {string.Join('\n', fight.Errors)}"));
        Assert.Contains(fights, fight => fight.IsWon);
        Assert.Contains(fights, fight => fight.IsLost);
    }

    [Fact]
    public void A_seed_replays_its_fight()
    {
        FightResult among = FightTrial.PlayRandom(4, firstSeed: 500, withFaults: false)[3];
        FightResult alone = FightTrial.PlayRandom(1, among.Seed, withFaults: false)[0];
        // Records compare lists by reference, so the contents are compared first; then the lists
        // are swapped for the same instances, and record equality covers the remaining values.
        Assert.Equal(among.Items, alone.Items);
        Assert.Equal(among.Blessings, alone.Blessings);
        Assert.Equal(among with { Errors = alone.Errors, Items = alone.Items, Blessings = alone.Blessings }, alone);
    }
}
