namespace TriggerPool;

/// <summary>
/// The callbacks of one event. Those with an order provider are sorted at every raise, among the places
/// that such callbacks hold; the others keep the place of their registration.
/// </summary>
public abstract class TriggerList<TTrigger> where TTrigger : Delegate
{
    private readonly List<TriggerEntry> entries = [];

    /// <summary>Whether a blessing listens: their callbacks are those that have an order.</summary>
    public bool HasBlessing => entries.Exists(entry => entry.OrderProvider is not null);

    /// <summary>Adds the callback. One that is already there keeps its place and takes the new provider.</summary>
    public void RegisterTrigger(TTrigger? trigger, Func<int>? orderProvider = null)
    {
        if (trigger is null)
            return;
        int known = entries.FindIndex(entry => entry.Trigger.Equals(trigger));
        if (known >= 0)
            entries[known] = new TriggerEntry(trigger, orderProvider);
        else
            entries.Add(new TriggerEntry(trigger, orderProvider));
    }

    public void UnregisterTrigger(TTrigger? trigger) => entries.RemoveAll(entry => entry.Trigger.Equals(trigger));

    /// <summary>The callbacks of one raise, in order. Registrations made meanwhile count from the next raise on.</summary>
    protected TTrigger[] BuildInvocationSnapshot()
    {
        if (entries.Count == 0)
            return [];
        // OrderBy is stable, so equal orders stay in the order of registration.
        using var sorted = entries.Where(entry => entry.OrderProvider is not null).OrderBy(GetEntryOrder).GetEnumerator();
        var snapshot = new TTrigger[entries.Count];
        for (int i = 0; i < snapshot.Length; i++)
            snapshot[i] = entries[i].OrderProvider is not null && sorted.MoveNext() ? sorted.Current.Trigger : entries[i].Trigger;
        return snapshot;
    }

    private static int GetEntryOrder(TriggerEntry entry)
    {
        try
        {
            return entry.OrderProvider!();
        }
        catch (Exception)
        {
            // A callback whose owner can no longer tell its place goes last.
            return int.MaxValue;
        }
    }

    private readonly record struct TriggerEntry(TTrigger Trigger, Func<int>? OrderProvider);
}
