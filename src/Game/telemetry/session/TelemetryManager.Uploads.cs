/*
 * Decides on each frame whether to start an upload, and binds the session to a signed-in player.
 * StartUploadIfWanted starts UploadAsync when the timer, a requested flush or a full batch calls
 * for it and CanUpload agrees. BindIdentity closes the upload gate and starts
 * BindWithRetriesAsync; FinishBinding opens the gate again and requests a flush. Events carry the
 * identityContextId that was current when they were queued, which ties them to one binding.
 */
using static Tevrane.Telemetry.TelemetryUploadDisposition;

namespace Tevrane.Telemetry;

// When batches go out, and under whose identity.
public sealed partial class TelemetryManager
{
    /// <summary>Reading the preferences and asking for the network is too dear for every frame.</summary>
    private const double LookAtSettingsIntervalSeconds = 1;

    /// <summary>
    /// Waits before the second, third and fourth attempt, so a binding makes at most four attempts
    /// with 22 seconds of waiting between them.
    /// </summary>
    private static readonly double[] IdentityRetryDelaysSeconds = [2, 5, 15];

    public bool IsIdentityBound => IsInitialized && identityState.IsBound;

    /// <summary>
    /// The order matters: a valid token counts as bound whatever the gate says. Without one,
    /// "waiting" lasts through the grace period after the start unless a binding has been completed
    /// or cleared before.
    /// </summary>
    public string IdentityStatus =>
        !IsInitialized ? "guest"
        : IsIdentityBound ? "bound"
        : identityUploadGate.IsBindingInProgress ? "binding"
        : identityUploadGate.IsWaitingForResolution(Now, isIdentityBound: false) ? "waiting"
        : "guest";

    /// <summary>
    /// IsInitialized comes first, because the worker and the gate do not exist before StartUp. The
    /// value of maySend can be about a second old.
    /// </summary>
    private bool CanUpload => IsInitialized && maySend && uploadWorker.CanAttemptNow && identityUploadGate.CanUpload(Now, IsIdentityBound);

    /// <summary>Asks for an upload as soon as one is allowed.</summary>
    public void RequestFlush() => flushRequested = true;

    public void BindIdentity(string clientId, AccessToken accessToken)
    {
        // Cancels an earlier binding and drops its token. This opens the gate for a moment, but no
        // upload starts in between, since FinishBinding only sets a flag.
        ClearIdentity();
        identityContextId = TelemetryTexts.NewId();
        identityUploadGate.BeginBinding();
        runningBinding = new CancellationTokenSource();
        BindWithRetriesAsync(clientId, accessToken, runningBinding.Token).Forget();
    }

    public void ClearIdentity()
    {
        // Cancelled before the gate is set, so that the old retry loop leaves alone a gate that
        // may soon belong to the next binding.
        runningBinding?.Cancel();
        identityState.Clear();
        identityContextId = "";
        FinishBinding();
    }

    private static bool MaySend() =>
        PrivacyConsentManager.HasAcceptedCurrentVersion() && TelemetryRuntimePolicy.IsSendingAllowed && TelemetryRuntimePolicy.IsReachable;

    private void StartUploadIfWanted()
    {
        if (IsDue(ref nextLookAtSettingsSeconds, LookAtSettingsIntervalSeconds))
        {
            bool couldSend = maySend;
            maySend = MaySend();
            // When sending becomes possible, after the network returns for example, what has
            // gathered goes out without waiting for the timer.
            flushRequested |= maySend && !couldSend;
        }
        // Read before the early return, so the timer moves on even when no upload can start. A
        // requested flush, in contrast, stays set until one does.
        bool isDue = IsDue(ref nextUploadCheckSeconds, UploadCheckIntervalSeconds);
        if (uploadLoopRunning || !CanUpload)
            return;
        if (isDue || flushRequested || queue.Count + diskWriter.PendingCount >= ImmediateUploadThreshold)
        {
            flushRequested = false;
            UploadAsync().Forget();
        }
    }

    private async Task UploadAsync()
    {
        // Set before the first await, so a later frame cannot start a second loop.
        uploadLoopRunning = true;
        try
        {
            // Goes on while batches are settled, and waits each time for pending queue changes, so
            // that the next batch is not read from an outdated queue. Any other outcome leaves the
            // rest for a later check. The test of IsInitialized ends the wait at shutdown.
            while (CanUpload && await uploadWorker.UploadOnce() is Completed or Quarantined)
                await Time.Until(() => !IsInitialized || !diskWriter.HasPendingMutations);
        }
        catch (Exception failure)
        {
            warnings.Warning("upload", "Telemetry upload failed without affecting gameplay.", failure);
        }
        uploadLoopRunning = false;
    }

    private async Task BindWithRetriesAsync(string clientId, AccessToken accessToken, CancellationToken cancel)
    {
        for (int retry = 0; await TryBindAsync(clientId, accessToken, cancel) == TelemetryIdentityBindOutcome.TransientFailure; retry++)
        {
            if (retry == IdentityRetryDelaysSeconds.Length)
            {
                warnings.Warning("identity-retry-exhausted", "Identity binding retries were exhausted; telemetry continues as guest.");
                break;
            }
            await Time.After(IdentityRetryDelaysSeconds[retry] * 1000);
            // The delay itself does not watch the token, so a cancel during it takes effect here,
            // before another attempt.
            if (cancel.IsCancellationRequested)
                break;
        }
        // Whoever cancels a binding sets the gate.
        if (!cancel.IsCancellationRequested)
            FinishBinding();
    }

    private async Task<TelemetryIdentityBindOutcome> TryBindAsync(string clientId, AccessToken accessToken, CancellationToken cancel)
    {
        try
        {
            var binder = new TelemetryIdentityBinder(identityState, RequestTimeoutSeconds);
            // The context id is read from the field at each attempt. It still belongs to this
            // binding, because a cancelled loop makes no further attempt.
            return await binder.Bind(identity.DeviceId, sessionId, identityContextId, clientId, accessToken, cancel);
        }
        catch (Exception failure)
        {
            // Any exception counts as temporary and leads to a retry; only an outcome returned by
            // the binder can end the loop early.
            warnings.Warning("identity-bind", "Identity binding failed temporarily; retrying.", failure);
            return TelemetryIdentityBindOutcome.TransientFailure;
        }
    }

    private void FinishBinding()
    {
        identityUploadGate.CompleteBinding();
        runningBinding = null;
        RequestFlush();
    }
}
