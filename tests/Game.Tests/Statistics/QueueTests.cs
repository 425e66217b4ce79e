/*
 * Tests the telemetry queue together with its file of one JSON event per line. Most tests enqueue
 * through one queue, sometimes harm or lock the file, and then open a second queue on the same
 * path with Recovered, which stands for the next start of the game. What the second queue holds
 * shows what really reached the disk. Event makes the records and Names turns a queue into a short
 * text to compare.
 */
namespace Game.Tests.Statistics;

public sealed class QueueTests
{
    /// <summary>
    /// Resolved through the current App on each use, so a TestGame has to be open before this is
    /// read.
    /// </summary>
    private static string QueuePath => App.Current.Data.PathOf("telemetry_queue.jsonl");

    [Fact]
    public void A_full_queue_drops_what_tells_least_and_its_file_follows()
    {
        using var game = new TestGame();
        var queue = new TelemetryPersistentQueue(QueuePath, maxEventCount: 3);

        // Six events compete for three places. Age alone does not decide: run_end is the oldest
        // and stays, while combat_end, run_start and run_snapshot go, which makes three evictions.
        foreach (string name in (string[])["run_end", "combat_end", "run_start", "run_snapshot", "view_duration", "combat_start"])
            Assert.True(queue.Enqueue(Event(name)));

        Assert.Equal("run_end view_duration combat_start", Names(Recovered()));
        Assert.Equal((3, 3), (File.ReadAllLines(QueuePath).Length, queue.HealthState.QueueEvictedTotal));
    }

    [Fact]
    public void A_long_full_queue_does_not_rewrite_its_file_for_each_event()
    {
        using var game = new TestGame();
        var queue = new TelemetryPersistentQueue(QueuePath, maxEventCount: 100);
        queue.Enqueue([.. Enumerable.Range(0, 100).Select(number => Event("e", number))]);
        List<int> lines = [];

        for (int number = 100; number < 107; number++)
        {
            queue.Enqueue(Event("e", number));
            lines.Add(File.ReadAllLines(QueuePath).Length);
        }

        // The file may run ahead of the queue by four lines; the fifth surplus event, number 104,
        // brings it back to 100, and then it grows again.
        Assert.Equal([101, 102, 103, 104, 100, 101, 102], lines);
        var recovered = new TelemetryPersistentQueue(QueuePath, maxEventCount: 100, recoverImmediately: true);
        // The file now has 102 lines for 100 events, so recovery has to drop the same two that the
        // running queue dropped.
        Assert.Equal(queue.Snapshot().Select(record => record.EventId), recovered.Snapshot().Select(record => record.EventId));
    }

    [Fact]
    public void On_a_nearly_full_disk_the_events_leave_their_room_to_the_saves()
    {
        using var game = new TestGame();
        Recovered().Enqueue(Event("before"));
        long room = DataFolder.FreeBytesAt(game.App.Data.Path);
        // Shuts out zero and the largest long, with which the doubled figure below would not
        // describe a disk that is too full.
        Assert.InRange(room, 1, long.MaxValue - 1);

        // Asking for twice the free space can't be met. The queue still reads "before" from the
        // file, then gives the file up and keeps both events in memory only.
        var queue = new TelemetryPersistentQueue(QueuePath, recoverImmediately: true, roomForSaves: 2 * room);
        queue.Enqueue(Event("meanwhile"));

        Assert.Equal(("before meanwhile", false), (Names(queue), File.Exists(QueuePath)));
    }

    [Fact]
    public void The_file_stays_within_its_bytes_and_keeps_only_the_newest_snapshot_of_a_run()
    {
        using var game = new TestGame();
        var queue = new TelemetryPersistentQueue(QueuePath, maxFileBytes: 2000);
        queue.Enqueue(Event("run_snapshot", 1), Event("run_snapshot", 2));
        // Both snapshots carry the run_id "r", so the second replaces the first. Numbers read back
        // from JSON are long, hence 2L.
        Assert.Equal(2L, Recovered().Snapshot().Single().Payload["n"]);

        for (int number = 0; number < 30; number++)
            queue.Enqueue(Event("e", number));

        // The upper bound is the limit itself; the lower one catches a queue that throws away far
        // more than it must. The last event, 29, has to be among those kept.
        Assert.InRange(queue.QueueFileBytes, 1700, 2000);
        Assert.Equal(29L, Recovered().Snapshot()[^1].Payload["n"]);
    }

    [Fact]
    public void Recovery_keeps_what_is_sound_and_quarantines_what_is_not()
    {
        using var game = new TestGame();
        TelemetryEventRecord old = Event("old");
        // "old" was made before this shift and is eight days old by the time of recovery; the
        // later events are fresh.
        game.App.Clock.UtcShift = TimeSpan.FromDays(8);
        TelemetryEventRecord twice = Event("twice");
        new TelemetryPersistentQueue(QueuePath).Enqueue(old, Event("timeless") with { EventTime = 0 }, twice, twice);
        // The raw string ends without a line break, so event "b" looks like a write that was cut
        // off. It is dropped silently, as is the blank line, while the two complete but unusable
        // lines go to quarantine.
        File.AppendAllText(QueuePath, """
            no json

            {"eventId":"a","eventName":"nested","payload":{"list":[1]}}
            {"eventId":"b","eventName":"torn","payload":{}}
            """);

        TelemetryPersistentQueue queue = Recovered();

        Assert.Equal("timeless twice", Names(queue));
        // Two line breaks mean recovery has rewritten the file with only the two survivors: the
        // aged event, the second "twice" and the bad lines are gone.
        Assert.Equal(2, File.ReadAllText(QueuePath).Count('\n'));
        Assert.Collection(
            File.ReadAllLines(queue.QuarantinePath),
            line => Assert.Matches("""^{"quarantinedAt":\d+,"reason":"corrupt_queue_line: .*"raw":"no json"}$""", line),
            line => Assert.Contains("\"local_validation_recovery:NESTED_VALUE\",\"event\":{\"eventId\":\"a\"", line));
    }

    [Fact]
    public void A_flipped_bit_is_noticed_wherever_it_is()
    {
        using var game = new TestGame();
        new TelemetryPersistentQueue(QueuePath).Enqueue(Event("刻印"));
        byte[] sound = File.ReadAllBytes(QueuePath);
        // The last byte, the line break, is left out. Flipping the top bit spoils plain ASCII as
        // well as the bytes of the two wide characters, and each pass starts from the sound copy.
        for (int at = 0; at < sound.Length - 1; at++)
        {
            byte[] damaged = [.. sound];
            damaged[at] ^= 0x80;
            File.WriteAllBytes(QueuePath, damaged);
            Assert.Empty(Recovered().Snapshot());
        }
    }

    [Fact]
    public void An_event_after_a_full_disk_is_not_glued_to_the_torn_line()
    {
        using var game = new TestGame();
        var queue = new TelemetryPersistentQueue(QueuePath);
        queue.Enqueue(Event("before"));
        // The exclusive handle makes the append fail, so Enqueue returns false and the event
        // counts as rejected. The text added afterwards plays the half-written line, without a
        // line break.
        using (File.Open(QueuePath, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.False(queue.Enqueue(Event("lost")));
        File.AppendAllText(QueuePath, "{\"eventId\":\"tlm_lo");

        queue.Enqueue(Event("after"));

        Assert.Equal("before after", Names(Recovered()));
        Assert.Equal(1, queue.HealthState.LocalRejectedTotal);
    }

    [Fact]
    public void A_file_that_could_not_be_read_is_never_overwritten()
    {
        using var game = new TestGame();
        new TelemetryPersistentQueue(QueuePath).Enqueue(Event("unread"));
        TelemetryPersistentQueue queue;
        // Recovery happens while the file is locked, so the queue starts without its content.
        // Compact then runs with the lock gone and would replace the file with an empty one, had
        // the old content not been moved to the ".unread" name.
        using (File.Open(QueuePath, FileMode.Open, FileAccess.Read, FileShare.None))
            queue = Recovered();

        queue.Compact();

        Assert.Contains("unread", File.ReadAllText(QueuePath + ".unread"));
    }

    [Fact]
    public void A_kill_in_the_middle_of_a_write_loses_nothing_that_was_flushed() => KillTest.Run<NumberedEvents>();

    /// <summary>
    /// The run_id is the same for every event, so all snapshots made here belong to one run and
    /// supersede each other.
    /// </summary>
    private static TelemetryEventRecord Event(string name, int number = 0) => new TelemetryEventFactory(new TelemetryClock())
        .Create(name, new Dictionary<string, object?> { ["run_id"] = "r", ["n"] = number }, "session", "device");

    private static TelemetryPersistentQueue Recovered() => new(QueuePath, recoverImmediately: true);

    private static string Names(TelemetryPersistentQueue queue) => string.Join(' ', queue.Snapshot().Select(record => record.EventName));

    /// <summary>Each write appends an event, and soon rewrites the file because snapshots are superseded.</summary>
    private sealed class NumberedEvents : INumberedWrites
    {
        private TelemetryPersistentQueue queue = null!;

        /// <summary>
        /// Opens the queue that Write uses, so it has to run first. The numbers must be 1, 2, 3 and
        /// so on without a gap; then their count is also the last number that survived. Snapshots
        /// are skipped because only the newest one remains.
        /// </summary>
        public int Read()
        {
            queue = Recovered();
            List<long> numbers = [.. queue.Snapshot().Where(record => !record.IsSnapshot).Select(record => (long)record.Payload["n"]!)];
            Assert.Equal(Enumerable.Range(1, numbers.Count).Select(number => (long)number), numbers);
            return numbers.Count;
        }

        public void Write(int number) => Assert.True(queue.Enqueue(Event("e", number), Event("run_snapshot", number)));
    }
}
