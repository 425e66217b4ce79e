/*
 * Reads the collector's JSON answer and judges what may be done with the batch. ParseAsync turns
 * blank, malformed or incomplete bodies into null, and Read does the checking of fields.
 * TelemetryUploadWorker then looks at the two error properties, and at HasConsistentCounts before
 * it settles a success.
 */
using System.Text.Json.Nodes;

namespace Tevrane.Telemetry;

/// <summary>What the collector says of a batch.</summary>
internal sealed record TelemetryServiceReply(bool IsSuccess, string ErrCode, string ErrMessage)
{
    public const int LongestReason = 512;

    public int AcceptedCount { get; private init; }
    public int DuplicateCount { get; private init; }
    /// <summary>
    /// HasConsistentCounts wants as many distinct indexes within the batch as this says. For 5
    /// events, 3 accepted, 1 duplicate and 1 rejected at index 4 pass; index 5 would not.
    /// </summary>
    public int RejectedCount { get; private init; }

    /// <summary>Places in the batch.</summary>
    public IReadOnlyList<int> RejectedIndexes { get; private init; } = [];

    /// <summary>
    /// At a status of 400 or above, these codes decide between a retry and giving up the whole
    /// batch.
    /// </summary>
    public bool IsTransientServiceError =>
        !IsSuccess && ErrCode.ToUpperInvariant() is "TRACK_STREAM_BUSY" or "TRACK_STREAM_ERROR" or "VASK_RATE_LIMIT_ERROR";

    public bool IsPermanentValidationError => !IsSuccess && ErrCode.ToUpperInvariant() is "TRACK_REQUEST_INVALID" or "TRACK_NO_VALID_EVENT";

    private JsonObject? RejectedReasons { get; init; }

    /// <summary>Absent when the body is no such reply. A long one takes many frames to read.</summary>
    public static async Task<TelemetryServiceReply?> ParseAsync(string? body)
    {
        if (string.IsNullOrWhiteSpace(body))
            return null;
        try
        {
            return await Background.Run(() => Read(TelemetryJson.ParseReply(body)));
        }
        catch (Exception failure)
        {
            TelemetryLog.Current.Warning("response-parse", "Could not parse the telemetry service response.", failure);
            return null;
        }
    }

    /// <summary>Every event of the batch is accounted for, once.</summary>
    public bool HasConsistentCounts(int batchSize) =>
        (long)AcceptedCount + DuplicateCount + RejectedCount == batchSize && RejectedCount == RejectedIndexes.Count
        && RejectedIndexes.Where(index => index < batchSize).Distinct().Count() == RejectedCount;

    /// <summary>
    /// Gives, for example, "server_rejected:2=too old,5=unspecified", cut to the longest reason.
    /// </summary>
    public string BuildRejectedReason() =>
        $"server_rejected:{string.Join(',', RejectedIndexes.Select(index => $"{index}={ReasonOf(index)}"))}".CutTo(LongestReason);

    private static TelemetryServiceReply? Read(JsonObject written)
    {
        if (TelemetryJson.SuccessOf(written) is not { } isSuccess)
            return null;
        var reply = new TelemetryServiceReply(isSuccess, $"{written["errCode"]}", $"{written["errMsg"]}");
        // A failure needs no counts; they stay 0 and the error code decides.
        if (!isSuccess)
            return reply;
        // A batch never holds more events than the default limit, so a longer list cannot be an
        // answer to one.
        if (TelemetryJson.DataOf(written) is not { } data || data["rejectedIndexes"] is not JsonArray indexes
            || indexes.Count > TelemetryBatchBuilder.DefaultMaxBatchCount)
        {
            return null;
        }
        reply = reply with
        {
            AcceptedCount = NumberOf(data["acceptedCount"]),
            DuplicateCount = NumberOf(data["duplicateCount"]),
            RejectedCount = NumberOf(data["rejectedCount"]),
            RejectedIndexes = [.. indexes.Select(NumberOf)],
            RejectedReasons = data["rejectedReasons"] as JsonObject,
        };
        // Read now, so that a fault in them is one of the parse.
        reply.BuildRejectedReason();
        // A missing or unreadable number has become -1, so the smallest value shows whether any
        // field is bad.
        int[] numbers = [reply.AcceptedCount, reply.DuplicateCount, reply.RejectedCount, .. reply.RejectedIndexes];
        return numbers.Min() >= 0 ? reply : null;
    }

    /// <summary>
    /// Going through text accepts both 3 and "3"; an absent node gives empty text and so -1.
    /// </summary>
    private static int NumberOf(JsonNode? node) => int.TryParse($"{node}", out int number) ? number : -1;

    private string ReasonOf(int index) => $"{RejectedReasons?[$"{index}"]}" is var reason && !string.IsNullOrWhiteSpace(reason)
        ? reason
        : "unspecified";
}
