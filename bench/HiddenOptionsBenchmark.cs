using System.Collections.Concurrent;

namespace Bench;

/// <summary>
/// How often the conditions of the events' options are met, asked at every door of many simulated runs. A hidden option is a
/// reward for a way of playing: one that nobody ever sees is none.
/// </summary>
internal sealed class HiddenOptionsBenchmark : BalanceBenchmark
{
    private const int Players = 8;
    private const string AtADoor = "进入下个房间";

    private readonly ConcurrentBag<(string Option, bool IsOpen)> doors = [];

    public override void Run()
    {
        Play(seed => new Career(seed, Runs: 10));
        Play(seed => new Career(seed, Runs: 4) { IsVeteran = true });
        foreach (var asked in doors.GroupBy(door => door.Option).OrderBy(option => option.Key, StringComparer.Ordinal))
        {
            string budget = asked.Key.EndsWith("hidden") ? "5 to 60" : "at least 5";
            Print(asked.Key, 100.0 * asked.Count(door => door.IsOpen) / asked.Count(), "%", budget);
        }
    }

    private void Play(Func<ulong, Career> careerOf) => Parallel.For(1, Players + 1, seed => careerOf((ulong)seed).Play(entry =>
    {
        if (entry.Text == AtADoor)
            Ask();
        else
            PrintError(entry);
    }));

    private void Ask()
    {
        EventConfigData config = EventConfigLoader.GetConfig()!;
        List<string> met = [.. config.sharedPool, .. EventConfigLoader.GetZonePool(EventRoomService.GetCurrentZone()) ?? []];
        foreach (EventDefinition told in config.events.Where(told => met.Contains(told.eventId!)))
        {
            foreach (EventOptionDefinition option in told.options.Where(option => option.unlock is not null))
                doors.Add(($"{told.eventId}, {(option.IsHidden ? "hidden" : "locked")}", EventRoomService.IsOptionUnlocked(option)));
        }
    }
}
