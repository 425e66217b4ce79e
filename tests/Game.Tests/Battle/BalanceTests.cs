/*
 * Plays many seeded fights without views and checks how often they are won and how long they last,
 * to notice when a change of values upsets the balance. The seeds run in parallel, each first room
 * in a game of its own. Both tests share SlotWhatEnergyPaysFor as the player's strategy, so
 * changing it moves the measured rates too.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

/// <summary>A new player with the first bottle who always slots the highest sum that the energy pays for.</summary>
public sealed class BalanceTests
{
    [Fact]
    public void The_first_room_is_beaten_in_fights_of_two_to_four_turns()
    {
        List<(bool IsWon, List<int> Turns)> rooms = [.. Enumerable.Range(1, 100).AsParallel().Select(PlayFirstRoom)];
        List<int> turns = [.. rooms.SelectMany(room => room.Turns)];
        Assert.InRange(rooms.Count(room => room.IsWon), 95, 100);
        // A few enemies are off the scale on purpose.
        Assert.InRange(turns.Count(count => count is >= 2 and <= 4), turns.Count * 85 / 100, turns.Count);
    }

    [Fact]
    public void The_twelfth_room_is_mostly_lost()
    {
        var plan = new BattlePlan { Room = 12, HasViews = false };
        int lost = Enumerable.Range(1, 40).AsParallel().Count(seed => FightTrial.Play((ulong)seed, plan, SlotWhatEnergyPaysFor).IsLost);
        Assert.InRange(lost, 31, 40);
    }

    private static (bool IsWon, List<int> Turns) PlayFirstRoom(int seed)
    {
        using var game = new TestGame(new AppOptions { Seed = (ulong)seed });
        game.Await(StartAsync(new BattlePlan { HasViews = false, BeforeFight = Fights.UseTheRoomsOwnMap }));
        List<int> fightOfEachTurn = [];
        while (!IsLost && !IsAtRoomEnd)
        {
            if (BattleArena.Battle.IsWaitingForPlayer)
            {
                // Notes the number of enemies killed before each turn. Turns with the same number
                // belong to one fight: 0, 0, 0, 1, 1 counts as fights of three and two turns.
                fightOfEachTurn.Add(GamePlayInfo.Current.KilledEnemyNum);
                SlotWhatEnergyPaysFor();
                GameManager.Instance.AttackEnemy();
            }
            game.Step(seconds: 0.25f);
            // Stops a room that neither ends nor asks for a move, which would otherwise loop
            // forever.
            Assert.True(Time.UnscaledNow < 600, $"The room of seed {seed} stands still.");
        }
        return (!IsLost, [.. fightOfEachTurn.CountBy(fight => fight).Select(fight => fight.Value)]);
    }

    /// <summary>The highest mark goes against the hardest blow.</summary>
    private static Task SlotWhatEnergyPaysFor()
    {
        IEnumerable<int> slots = Enumerable.Range(0, 3).OrderByDescending(WeaponManager.Instance.GetPredictedSlotDamage);
        // A slotted mark costs its value, and no longer gives it back.
        float budget = (Player.actionPoint + Hand.Sum(mark => mark.finalValue)) / 2;
        // Each number is a set of marks, bit i standing for mark i: 5 takes the first and third.
        // The budget solves sum <= energy + hand - sum: energy 2 and a hand worth 10 pay for 6.
        // Equal sums prefer more marks.
        List<MistNumber> best = Enumerable.Range(0, 1 << Hand.Count)
            .Select(chosen => Hand.Where((_, index) => (chosen >> index & 1) == 1).ToList())
            .Where(marks => marks.Count <= 3 && marks.Sum(mark => mark.finalValue) <= budget)
            .MaxBy(marks => (marks.Sum(mark => mark.finalValue), marks.Count))!;
        // Sorting reads all predicted damages before the first mark is slotted. Zip leaves slots
        // empty when there are fewer marks.
        foreach ((MistNumber mark, int slot) in best.OrderByDescending(mark => mark.finalValue).Zip(slots))
            Slot(mark, slot);
        // Nothing is awaited; the task is there for FightTrial.Play, and the first room can ignore
        // it.
        return Task.CompletedTask;
    }
}
