namespace Game;

/// <summary>
/// A blessing that listens to the game while it is owned. Its counter and whether it is spent follow from its parameters,
/// so a restart brings both back.
/// </summary>
public abstract class HookedBlessing : BlessingScript
{
    /// <summary>What the bar shows; nothing when none is needed.</summary>
    protected virtual (int Done, int Needed) Progress => default;

    /// <summary>A spent blessing still hears its events, and lets them pass.</summary>
    protected virtual bool IsSpent => false;

    /// <summary>Under this name the deck keeps what this copy adds to marks for a turn.</summary>
    protected string RuntimeSource => $"{GetType().Name}:{InstanceId}";

    // It listens before the first wait: one that is lost during that wait leaves no callback behind.
    public sealed override Task EnableEffect()
    {
        PrepareParams();
        ShowProgress();
        Listen(BlessingHooks.Joining);
        return BeginAsync();
    }

    public sealed override Task DisableEffect()
    {
        Listen(BlessingHooks.Leaving);
        if (MarkDeckService.InstanceOrNull is { } deck)
            deck.ClearRuntimeValueSource(RuntimeSource);
        return EndAsync();
    }

    /// <summary>Writes the parameters down, within their ranges.</summary>
    protected virtual void PrepareParams() { }

    /// <summary>Names the events and its own methods for them, once for both subscribing and unsubscribing.</summary>
    protected virtual void Listen(BlessingHooks on) { }

    /// <summary>Changes what holds while the blessing is owned. Runs again after a restart.</summary>
    protected virtual Task BeginAsync() => Task.CompletedTask;

    /// <summary>Undoes <see cref="BeginAsync"/>.</summary>
    protected virtual Task EndAsync() => Task.CompletedTask;

    protected void Store(string key, int value)
    {
        SetParam(key, value);
        ShowProgress();
    }

    protected void Store(string key, float value)
    {
        SetParam(key, value);
        ShowProgress();
    }

    protected void ShowProgress()
    {
        CounterNumerator = Progress.Done;
        CounterDenominator = Progress.Needed;
        if (IsSpent)
            OwnerBuff?.EnableStatus = false;
    }
}
