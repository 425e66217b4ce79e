/*
 * Drives the upload of queued events, one batch for each call of UploadOnce. A snapshot of the
 * queue goes through the batch builder and the transport, and ApplyResult sorts the reply into
 * settle, reject or retry. Settled and rejected events leave through the disk writer; if it
 * refuses, the batch is retried too. RetryAttempt and NextAttemptSeconds hold the backoff that
 * CanAttemptNow checks.
 */
namespace Tevrane.Telemetry;

/// <summary>
/// Sends one batch at a time. An event leaves the queue only when the collector has answered for it; after any other outcome the
/// next attempt waits, longer each time.
/// </summary>
public sealed class TelemetryUploadWorker(
    TelemetryPersistentQueue queue, TelemetryDiskWriter diskWriter, ITelemetryTransport transport, ITelemetryClock clock)
{
    /// <summary>
    /// Share by which a delay may differ either way: 30 seconds becomes 24 to 36.
    /// </summary>
    private const double Jitter = 0.2;

    /// <summary>
    /// Indexed by RetryAttempt; from the fifth failure in a row on, the last entry is used.
    /// </summary>
    private static readonly double[] RetryDelaysSeconds = [5, 15, 30, 60, 300];

    /// <summary>
    /// Uses the default limits, on which the reply parser's cap on rejected indexes also rests.
    /// </summary>
    private readonly TelemetryBatchBuilder batchBuilder = new(clock);

    public bool IsUploading { get; private set; }
    public int RetryAttempt { get; private set; }
    public double NextAttemptSeconds { get; private set; }

    public bool CanAttemptNow =>
        !IsUploading && queue.Count > 0 && !diskWriter.HasPendingMutations && clock.RealtimeSeconds >= NextAttemptSeconds;

    private TelemetryHealthState Health => queue.HealthState;

    public async Task<TelemetryUploadDisposition> UploadOnce()
    {
        if (!CanAttemptNow || !queue.TrySnapshot(out IReadOnlyList<TelemetryEventRecord> queued))
            return TelemetryUploadDisposition.NoWork;
        TelemetryBatch batch = batchBuilder.Build(queued);
        // An event too large to send would stand first in each later batch as well, so it is set
        // aside without a request.
        if (batch.OversizedEvent is { } oversized)
            return Quarantine([oversized], "event_exceeds_128kb_batch_limit");
        if (batch.Envelope is not { } envelope)
            return TelemetryUploadDisposition.NoWork;

        // Set before the first await, so that a call made meanwhile ends as NoWork.
        IsUploading = true;
        Health.RecordUploadBatch();
        try
        {
            // Awaited inside the try, so that a failure while sending or applying schedules a
            // retry and IsUploading holds until the result is applied.
            return await ApplyResult(batch.Events, await transport.Send(batch.Json, envelope.IdentityContextId));
        }
        catch (Exception failure)
        {
            TelemetryLog.Current.Warning("transport-run", "Telemetry transport failed while sending.", failure);
            return ScheduleRetry();
        }
        finally
        {
            IsUploading = false;
        }
    }

    private async Task<TelemetryUploadDisposition> ApplyResult(IReadOnlyList<TelemetryEventRecord> events, HttpReply result)
    {
        // The network or the server is at fault, not the events, so the body is not even read.
        if (result is { Error: HttpError.Connection or HttpError.Timeout } or { Status: 0 or 408 or 429 or >= 500 })
            return ScheduleRetry();
        TelemetryServiceReply? reply = await TelemetryServiceReply.ParseAsync(result.Body);
        // The other 4xx answers are final unless the body names a transient error: sending the
        // same bytes again would not help.
        if (result.Status >= 400)
        {
            string said = result.Body.Or(result.Message ?? "").CutTo(TelemetryServiceReply.LongestReason);
            return reply is { IsTransientServiceError: true } ? ScheduleRetry() : RejectAll(events, $"http_{result.Status}: {said}");
        }
        if (reply is { IsPermanentValidationError: true })
            return RejectAll(events, $"{reply.ErrCode}: {reply.ErrMessage.CutTo(TelemetryServiceReply.LongestReason)}");
        // An unreadable reply, another error code or counts that do not add up prove nothing about
        // the events, so they stay queued.
        return reply is { IsSuccess: true } && reply.HasConsistentCounts(events.Count) ? Settle(events, reply) : ScheduleRetry();
    }

    private TelemetryUploadDisposition Settle(IReadOnlyList<TelemetryEventRecord> events, TelemetryServiceReply reply)
    {
        Health.RecordServerResult(reply.AcceptedCount, reply.DuplicateCount, reply.RejectedCount);
        // Indexes count from 0 in the order sent: [0, 2] of four events rejects the first and
        // third, and completes the others.
        List<TelemetryEventRecord> rejected = [.. events.Where((_, index) => reply.RejectedIndexes.Contains(index))];
        List<TelemetryEventRecord> completed = [.. events.Except(rejected)];
        // If the quarantine fails, completion is not tried, and the batch waits for a retry.
        if (!diskWriter.TryQuarantine(rejected, reply.BuildRejectedReason()) || !diskWriter.TryComplete(completed))
            return ScheduleRetry();
        Health.RecordCompleted(completed.Count);
        ResetBackoff();
        return rejected.Count == 0 ? TelemetryUploadDisposition.Completed : TelemetryUploadDisposition.Quarantined;
    }

    private TelemetryUploadDisposition RejectAll(IReadOnlyList<TelemetryEventRecord> events, string reason)
    {
        Health.RecordServerResult(0, 0, events.Count);
        return Quarantine(events, reason);
    }

    private TelemetryUploadDisposition Quarantine(IReadOnlyList<TelemetryEventRecord> events, string reason)
    {
        if (!diskWriter.TryQuarantine(events, reason))
            return ScheduleRetry();
        ResetBackoff();
        return TelemetryUploadDisposition.Quarantined;
    }

    // The jitter comes from no source of the game: a seed must give the same run whether or not anything is sent.
    private TelemetryUploadDisposition ScheduleRetry()
    {
        Health.RecordRetryBatch();
        double delay = RetryDelaysSeconds[Math.Min(RetryAttempt, RetryDelaysSeconds.Length - 1)];
        NextAttemptSeconds = clock.RealtimeSeconds + delay * (1 - Jitter + 2 * Jitter * Random.Shared.NextDouble());
        // Stops at 5, one past the last index, which the Math.Min above brings back to the last
        // delay.
        RetryAttempt = Math.Min(RetryAttempt + 1, RetryDelaysSeconds.Length);
        return TelemetryUploadDisposition.Retry;
    }

    /// <summary>
    /// Zero lies in the past of the clock, so the next batch may go at once.
    /// </summary>
    private void ResetBackoff()
    {
        RetryAttempt = 0;
        NextAttemptSeconds = 0;
    }
}
