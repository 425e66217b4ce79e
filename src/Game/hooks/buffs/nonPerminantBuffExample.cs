/*
 * Writes a line to the log at the steps of a buff's life and changes nothing in the game, so the
 * order in which the hooks run can be read there. It keeps no state, and its task hooks return
 * finished tasks.
 */
namespace BuffSystem;

/// <summary>Shows the life of a buff in the log.</summary>
public sealed class nonPerminantBuffExample : BuffBase
{
    public override bool OnBuffStart()
    {
        Log.Info("NonPermanentBuffExample started.");
        return true;
    }

    public override bool OnBuffGain()
    {
        Log.Info("NonPermanentBuffExample gained.");
        return true;
    }

    public override void OnBuffPause() => Log.Info("NonPermanentBuffExample paused.");

    public override void OnBuffResume() => Log.Info("NonPermanentBuffExample resumed.");

    /// <summary>
    /// The one hook here that logs nothing, so an enable leaves no trace.
    /// </summary>
    public override Task OnBuffEnable() => Task.CompletedTask;

    /// <summary>
    /// A disable appears in the log as "removed".
    /// </summary>
    public override Task OnBuffDisable()
    {
        Log.Info("NonPermanentBuffExample removed.");
        return Task.CompletedTask;
    }

    public override void OnBuffDestroy() => Log.Info("NonPermanentBuffExample destroyed.");

    public override Task OnApplyEffect()
    {
        Log.Info("NonPermanentBuffExample applied effect.");
        return Task.CompletedTask;
    }

    public override void OnBuffTick() => Log.Info("NonPermanentBuffExample tick.");
}
