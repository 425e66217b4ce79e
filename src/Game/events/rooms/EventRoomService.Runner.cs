/*
 * Carries a committed option from its saved position to its result. RunOpsAsync reads the position
 * from the record, has RunStepAsync hand each operation to the runner for its kind, then resolves
 * the event and shows the result. An exception goes to RecoverAsync, which runs what it can of the
 * rest, so that the event still gets resolved. IsContextGone is asked again after waits, because
 * the run or the room may have changed meanwhile.
 */
namespace Game;

// Runs the chosen option one operation at a time. After a restart an operation runs again from its start, or never again.
public sealed partial class EventRoomService
{
    private const int KeysPerOperation = 100;

    /// <summary>
    /// Operation 2 has key 200, and its sub-operations 0 and 1 have 201 and 202. A sub-operation
    /// index above 98 would run into the keys of the next operation.
    /// </summary>
    public static int MainResultKey(int opIndex) => opIndex * KeysPerOperation;

    public static int SubResultKey(int opIndex, int subOpIndex) => MainResultKey(opIndex) + subOpIndex + 1;

    private static void SaveProgress() => Save.SaveRunCheckpoint(RunCheckpointReason.EventOpExecuted);

    /// <summary>What an operation has granted may open choices of its own.</summary>
    private static async Task WaitForChoicesAsync()
    {
        await MistNumberOperatePanelBaseCtrl.WaitForAllAsync();
        if (GameManager.InstanceOrNull is { } flow)
            await flow.WaitForPendingBuffSelectionsAsync();
    }

    private async Task RunOpsAsync(CurrentRoomData room)
    {
        if (room.EventRuntime is not { } record || GetChosenOption(record) is not { } option)
        {
            Log.Error("[EventRoomService] RunOpsAsync with invalid runtime/option; resolving event to avoid soft-lock.");
            if (room.EventRuntime is { } damaged)
                Resolve(damaged);
            await ProceedAsync();
            return;
        }

        // While this record is current, OpenOrResumeEventAsync returns early on it and starts no
        // second run.
        _executing = record;
        BeginSession(record.nextOpIndex, record.nextSubOpIndex);
        try
        {
            await SettleOwedTagAsync(record);
            // Nothing is counted up here: the step has to advance the record, or the same
            // operation would run again.
            while (record.nextOpIndex < option.ops.Count && !IsContextGone(record))
                await RunStepAsync(record, option.ops[record.nextOpIndex]);
            await WaitForChoicesAsync();
        }
        catch (Exception failure)
        {
            await RecoverAsync(record, option.ops, failure);
        }
        // A reset or a run of another record may have changed the field during the waits, and that
        // value must stay.
        if (_executing == record)
            _executing = null;

        if (IsContextGone(record))
            return;
        // Saved as resolved before the result is shown, so that a restart takes up the result and
        // not the operations.
        Resolve(record);
        await ShowResultAsync(record, option);
    }

    private Task RunStepAsync(EventRoomRuntimeData record, EventOpData op) => op.op switch
    {
        EventOps.Random => RunRandomOpAsync(record, op),
        EventOps.BuffPick => RunBuffPickAsync(record, op),
        EventOps.MarkAdjust => RunMarkAdjustAsync(record, op),
        _ => RunSimpleOpAsync(record, op),
    };

    private async Task RunSimpleOpAsync(EventRoomRuntimeData record, EventOpData op)
    {
        // Read before Advance, since the key belongs to the position that is being left.
        int key = record.CurrentResultKey;
        // Moved first: should anything save while the operation runs, a restart must not run it once more.
        record.Advance();
        try
        {
            using (GameSaveData.SuppressAutoCheckpoints())
            {
                await ExecuteSimpleOpAsync(record, op, key);
                await WaitForChoicesAsync();
            }
        }
        catch
        {
            record.MarkResultKeyUnsettled(key);
            throw;
        }
        // Comes after the using block, so the checkpoint is written once the choices are done and
        // the suppression has ended.
        if (!IsContextGone(record))
            SaveProgress();
    }

    /// <summary>
    /// Catches what the salvage throws, so that RunOpsAsync still reaches its own context check and
    /// Resolve.
    /// </summary>
    private async Task RecoverAsync(EventRoomRuntimeData record, List<EventOpData> ops, Exception failure)
    {
        if (IsContextGone(record))
        {
            Log.Warning($"[EventRoomService] Event op failed after context teardown; aborting without save. {failure}");
            return;
        }

        Log.Error($"[EventRoomService] Event op execution failed; salvaging remaining ops and resolving to avoid soft-lock. {failure}");
        try
        {
            await SalvageRemainingOpsAsync(record, ops);
        }
        catch (Exception second)
        {
            Log.Error($"[EventRoomService] Event op salvage failed; resolving anyway. {second}");
        }
        if (IsContextGone(record))
            Log.Warning("[EventRoomService] Event context torn down during salvage; aborting without save.");
    }

    /// <summary>Runs those of the remaining operations that neither ask nor branch; the others stay unsettled.</summary>
    private async Task SalvageRemainingOpsAsync(EventRoomRuntimeData record, List<EventOpData> ops)
    {
        record.ForgetOpenOperation();
        CancelBuffClaim();
        // Past the last operation ElementAtOrDefault gives null, which ends the loop.
        while (ops.ElementAtOrDefault(record.nextOpIndex) is { } op)
        {
            if (IsContextGone(record))
            {
                Log.Warning("[EventRoomService] Event context gone mid-salvage; stopping.");
                return;
            }
            if (op.op is EventOps.Random or EventOps.BuffPick or EventOps.MarkAdjust)
            {
                record.MarkResultKeyUnsettled(record.CurrentResultKey);
                record.Advance();
                continue;
            }
            try
            {
                await RunSimpleOpAsync(record, op);
            }
            catch (Exception failure)
            {
                Log.Error($"[EventRoomService] Salvage of op '{op.op}' failed; marked unsettled. {failure}");
                // RunSimpleOpAsync advanced the record before the operation threw, so the loop
                // goes on to the next one. It also skipped its own save, which is made up for
                // here.
                if (!IsContextGone(record))
                    SaveProgress();
            }
        }
    }
}
