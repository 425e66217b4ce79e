/*
 * Checks how a telemetry event is made, before it reaches a queue: which payload entries the
 * validator takes, how the factory cleans names and flattens values, and how the batch builder
 * picks events from a list. Most limits are tested on both sides, the last value that passes and
 * the first that fails. Tests that need a clock open a TestGame first and keep it until they end.
 */
namespace Game.Tests.Statistics;

public sealed class EventTests
{
    /// <summary>
    /// A null refusal means the entry is kept. The text rows show that bytes are counted, not
    /// characters: 1022 letters pass and 1023 do not, and 341 three-byte characters are only 341
    /// long yet make 1023 bytes, so they fail too. A key passes at 64 letters and fails at 65.
    /// </summary>
    public static TheoryData<string, object?, string?> Entries => new()
    {
        { "Room-Type", 'x', null },
        { new string('k', 64), 1.5f, null },
        { "text", new string('a', 1022), null },
        { "text", new string('a', 1023), "LENGTH_EXCEEDED" },
        { "text", new string('瓶', 341), "LENGTH_EXCEEDED" },
        { new string('k', 65), 1, "LENGTH_EXCEEDED" },
        { " ", 1, "EMPTY_FIELD" },
        { "User-ID", 1, "RESERVED_FIELD" },
        { "store_union_id", 1, "RESERVED_FIELD" },
        { "session_token_hint", 1, "RESERVED_FIELD" },
        { "nothing", null, "NESTED_VALUE" },
        { "list", new[] { 1 }, "NESTED_VALUE" },
        { "ratio", double.NaN, "NESTED_VALUE" },
    };

    [Theory]
    [MemberData(nameof(Entries))]
    public void A_payload_takes_small_scalars_under_harmless_keys(string key, object? value, string? refusal)
    {
        // The caller's own schema version 7 must not survive: it comes back as 1 and in last
        // place. A refused entry is left out alone, so "first" stays in either case.
        Dictionary<string, object?> payload = new() { ["first"] = 1, ["event_schema_version"] = 7, [key] = value };

        TelemetryPayloadValidator.TryNormalize(payload, out Dictionary<string, object?> flat, out string? reason);

        Assert.Equal(refusal, reason);
        Assert.Equal(refusal is null ? ["first", key, "event_schema_version"] : ["first", "event_schema_version"], flat.Keys);
        Assert.Equal(1, flat["event_schema_version"]);
    }

    [Theory]
    [InlineData(63, 1, true)]
    [InlineData(64, 1, false)]
    [InlineData(40, 300, false)]
    public void A_payload_is_bounded_as_a_whole(int keys, int letters, bool isAccepted)
    {
        // The second row fails by the number of keys, the third by total size: 40 keys are few
        // enough and 300 letters fit one value, but together they make 12,000 letters.
        var payload = Enumerable.Range(0, keys).ToDictionary(index => $"k{index}", object? (_) => new string('a', letters));
        Assert.Equal(isAccepted, TelemetryPayloadValidator.TryValidatePayload(payload, out _));
    }

    /// <summary>
    /// Spaces vanish, letters become small and each other sign turns into an underscore, so "!!"
    /// gives "__". The 52 digits are cut to 48, and the suffix of 20 letters to 16.
    /// </summary>
    [Theory]
    [InlineData(" Combat End!! ", "combatend__")]
    [InlineData("###", "___")]
    [InlineData("0123456789012345678901234567890123456789012345678901", "012345678901234567890123456789012345678901234567")]
    public void An_id_carries_the_clean_name_the_time_and_a_short_suffix(string name, string clean)
    {
        using var game = new TestGame();
        TelemetryEventRecord record =
            new TelemetryEventFactory(new TelemetryClock(), () => "abcdefghijklmnopqrst").Create(name, null, "s", "d");
        Assert.Equal($"tlm_{clean}_{record.EventTime}_abcdefghijklmnop", record.EventId);
    }

    [Fact]
    public void A_batch_holds_forty_events_of_one_session_and_no_more_bytes_than_allowed()
    {
        using var game = new TestGame();
        var clock = new TelemetryClock();
        var factory = new TelemetryEventFactory(clock);
        // Sessions alternate between "0" and "1", so each has 45 events and the limit of 40 is
        // what ends the batch. The three-byte character makes a count of characters differ from a
        // count of bytes.
        List<TelemetryEventRecord> queued =
            [.. Enumerable.Range(0, 90)
                .Select(index => factory.Create("e", new Dictionary<string, object?> { ["t"] = "瓶" }, $"{index % 2}", "d"))];

        TelemetryBatch full = new TelemetryBatchBuilder(clock).Build(queued);
        TelemetryBatch Within(int bytes) => new TelemetryBatchBuilder(clock, maxBatchBytes: bytes).Build(queued);

        Assert.Equal(queued.Where(record => record.SessionId == "0").Take(40), full.Events);
        // The full batch's own size is the tightest limit that still holds 40 events; one byte
        // less must cost exactly one event.
        Assert.Equal((40, 39), (Within(full.SerializedByteCount).Events.Count, Within(full.SerializedByteCount - 1).Events.Count));
        // This changes the queued record itself, so it has to come after the comparisons above.
        // With 2000 letters the first event alone exceeds 1024 bytes and is handed back as
        // oversized.
        queued[0].Payload["t"] = new string('a', 2000);
        Assert.Same(queued[0], Within(1024).OversizedEvent);
    }

    [Fact]
    public void A_flat_payload_keeps_plain_values_and_never_a_nested_one()
    {
        Dictionary<string, object?> flat =
            TelemetryEventFactory.CreateFlatPayload(new Dictionary<string, object?> { ["grade"] = 'A', ["list"] = new[] { 1 } });

        Assert.Equal("A", flat["grade"]);
        // A null payload yields just the fields the factory adds by itself; "grade" may be the
        // only key beyond them.
        Assert.Equal(TelemetryEventFactory.CreateFlatPayload(null).Keys.Append("grade").Order(), flat.Keys.Order());
    }
}
