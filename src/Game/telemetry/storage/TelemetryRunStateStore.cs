using System.Text.Json;

namespace Tevrane.Telemetry;

/// <summary>Writes the state of the run in the background. A new order replaces one that has not begun.</summary>
public sealed class TelemetryRunStateStore : TelemetryWriterThread
{
    private readonly string statePath;
    private Action? pendingOperation;

    public TelemetryRunStateStore(string statePath)
    {
        this.statePath = statePath;
        Start("Tevrane Telemetry Run State Writer", "run-state-loop", "Telemetry run state writer stopped after an error.");
    }

    protected override int WaitingCount => pendingOperation is null ? 0 : 1;

    /// <summary>Reads on the caller's thread; absent when there is no file or it can't be read.</summary>
    public TelemetryPersistedRunState? Load()
    {
        TelemetryPersistedRunState? state = null;
        if (File.Exists(statePath))
        {
            Warnings.Guard(
                "run-state-load", "Could not restore telemetry run state.",
                () => state = JsonSerializer.Deserialize<TelemetryPersistedRunState>(JsonChecksum.TakeFrom(File.ReadAllBytes(statePath))));
        }
        return state;
    }

    public bool TrySave(TelemetryPersistedRunState state) =>
        TryOrder(() => TelemetryFiles.ReplaceAtomically(statePath, JsonChecksum.AddTo(JsonSerializer.SerializeToUtf8Bytes(state))));

    public bool TryDelete() => TryOrder(() => File.Delete(statePath));

    protected override Action TakeWork()
    {
        Action operation = pendingOperation!;
        pendingOperation = null;
        return () => Warnings.Guard("run-state-write", "Could not persist telemetry run state.", operation);
    }

    private bool TryOrder(Action operation) => TryHandOver(() => pendingOperation = operation);
}
