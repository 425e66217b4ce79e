/*
 * Checks what becomes of queued events after each kind of answer from the collector. Pipeline
 * joins a queue, its disk writer and an upload worker, and starts with three events. The
 * Collector's Answer decides the reply, Upload makes one attempt, and the test then looks at the
 * result, the queue and the quarantine file. The pipeline is declared last in each test and so is
 * disposed before the game and the collector.
 */
using System.Text.Json.Nodes;
using static Tevrane.Telemetry.TelemetryUploadDisposition;

namespace Game.Tests.Statistics;

public sealed class UploadTests
{
    /// <summary>
    /// One count is text and two are numbers, and both forms have to be read. Together they make 3,
    /// the number of events sent.
    /// </summary>
    private const string Counts = """ "acceptedCount":"1","duplicateCount":1,"rejectedCount":1 """;

    private static readonly TimeSpan anyDisk = TimeSpan.FromSeconds(30);

    /// <summary>
    /// An answer counts only if it fits the batch. Index 2 is the last of three events, but 7 is
    /// outside, and an empty list contradicts a rejectedCount of 1, so both are retried. A plain
    /// 400 is final, while a busy stream, 429 and 503 are worth another try.
    /// </summary>
    [Theory]
    [InlineData(200, $$$"""{"isSuccess":true,"data":{ {{{Counts}}},"rejectedIndexes":[2]}}""",
        Quarantined, "server_rejected:2=unspecified")]
    [InlineData(200, $$$"""{"isSuccess":true,"data":{ {{{Counts}}},"rejectedIndexes":[7]}}""", Retry, null)]
    [InlineData(200, $$$"""{"isSuccess":true,"data":{ {{{Counts}}},"rejectedIndexes":[]}}""", Retry, null)]
    [InlineData(200, """{"isSuccess":"true"}""", Retry, null)]
    [InlineData(200, "<html>", Retry, null)]
    [InlineData(200, """{"responseData":"{\"isSuccess\":false,\"errCode\":\"track_no_valid_event\",\"errMsg\":\"no\"}"}""", Quarantined,
        "track_no_valid_event: no")]
    [InlineData(400, """{"isSuccess":false,"errCode":"TRACK_STREAM_BUSY"}""", Retry, null)]
    [InlineData(400, "bad", Quarantined, "http_400: bad")]
    [InlineData(429, "", Retry, null)]
    [InlineData(503, "", Retry, null)]
    public void An_event_leaves_the_queue_only_when_the_collector_has_answered_for_it(
        int status, string body, TelemetryUploadDisposition expected, string? reason)
    {
        using var collector = new Collector { Answer = _ => (status, body) };
        using TestGame game = collector.StartGame();
        using var pipeline = new Pipeline(game);

        Assert.Equal(expected, pipeline.Upload());

        // Retry keeps all three events. Otherwise none stays, even if just one was rejected, since
        // the accepted and duplicate ones are settled too.
        Assert.Equal(expected == Retry ? 3 : 0, pipeline.Queue.Count);
        string quarantine = pipeline.Queue.QuarantinePath;
        Assert.Equal(reason, File.Exists(quarantine) ? $"{JsonNode.Parse(File.ReadLines(quarantine).First())!["reason"]}" : null);
    }

    [Fact]
    public void Failures_in_a_row_wait_longer_and_a_success_ends_the_waiting()
    {
        using var collector = new Collector { Answer = _ => (500, "") };
        using TestGame game = collector.StartGame();
        using var pipeline = new Pipeline(game);

        foreach (int seconds in (int[])[5, 15, 30, 60, 300, 300])
        {
            // The second call comes at once, while the wait is still on, and so must find no work.
            Assert.Equal([Retry, NoWork], [pipeline.Upload(), pipeline.Upload()]);
            // The wait varies by about a fifth either way: 60 seconds may become 47.4 to 72.
            // Stepping 1.2 times the nominal wait therefore gets past the longest one. The
            // repeated 300 shows that waits stop growing.
            Assert.InRange(pipeline.Worker.NextAttemptSeconds - game.App.Clock.UnscaledNow, 0.79 * seconds, 1.2 * seconds);
            game.Step(seconds: 1.2f * seconds);
        }
        collector.Answer = request => (200, Collector.Acceptance(request.Body));

        // The tuple is evaluated from left to right, so the upload is over before the attempts and
        // the queue are read.
        Assert.Equal((Completed, 0, 0), (pipeline.Upload(), pipeline.Worker.RetryAttempt, pipeline.Queue.Count));
    }

    private sealed class Pipeline : IDisposable
    {
        private readonly TestGame game;
        private readonly TelemetryDiskWriter writer;

        public Pipeline(TestGame game)
        {
            this.game = game;
            var clock = new TelemetryClock();
            Queue = new TelemetryPersistentQueue(game.App.Data.PathOf("queue.jsonl"));
            writer = new TelemetryDiskWriter(Queue);
            Worker = new TelemetryUploadWorker(Queue, writer, new TelemetryHttpTransport(new TelemetryIdentityState(clock), 30), clock);
            // The events go through the writer, not straight into the queue; draining it makes
            // sure all three are there before the first upload.
            for (int count = 0; count < 3; count++)
                writer.TryEnqueue(new TelemetryEventFactory(clock).Create("e", null, "session", "device"));
            writer.WaitUntilDrained(anyDisk);
        }

        public TelemetryPersistentQueue Queue { get; }

        public TelemetryUploadWorker Worker { get; }

        /// <summary>
        /// An upload's effect on the queue also passes through the writer, so it is drained after
        /// the upload ends; only then can a test count what is left.
        /// </summary>
        public TelemetryUploadDisposition Upload()
        {
            Task<TelemetryUploadDisposition> upload = Worker.UploadOnce();
            game.Await(upload);
            writer.WaitUntilDrained(anyDisk);
            return upload.Result;
        }

        /// <summary>
        /// Ends only the writer. The game belongs to the test that passed it in.
        /// </summary>
        public void Dispose() => writer.Dispose();
    }
}
