namespace DungeonInventorySystem;

/// <summary>Who has a say in a gain of crystals: in the order of their blessings, and then of their registration.</summary>
internal sealed class CrystalCallbackList<T> where T : Delegate
{
    private readonly List<CrystalGainCallbackEntry> entries = [];
    private long nextSequence;

    public void Register(T callback, Func<int>? orderProvider, Func<long>? ownerBuffIdProvider)
    {
        if (entries.Exists(entry => entry.Callback.Equals(callback)))
            return;
        entries.Add(new CrystalGainCallbackEntry(callback, orderProvider, ownerBuffIdProvider, nextSequence++));
        Sort();
    }

    public void Unregister(T callback) => entries.RemoveAll(entry => entry.Callback.Equals(callback));

    public void Sort() => entries.Sort((one, other) => one.Place.CompareTo(other.Place));

    /// <summary>The callbacks of one gain. A blessing does not hear of the crystals that it has given itself.</summary>
    public List<T> For(CrystalGainContext gain) =>
        [.. entries.Where(entry => !entry.BelongsTo(gain.SourceBuffInstanceId)).Select(entry => entry.Callback)];

    private sealed record CrystalGainCallbackEntry(
        T Callback, Func<int>? OrderProvider, Func<long>? OwnerBuffIdProvider, long RegistrationSequence)
    {
        public (int Order, long Sequence) Place => (OrderProvider?.Invoke() ?? RogueBuffBase.Unordered, RegistrationSequence);

        public bool BelongsTo(long buffInstanceId) => buffInstanceId > 0 && OwnerBuffIdProvider?.Invoke() == buffInstanceId;
    }
}
