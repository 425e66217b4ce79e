namespace DungeonInventorySystem;

/// <summary>Who has a say in a gain of crystals: in the order of their blessings, and then of their registration.</summary>
internal sealed class CrystalCallbackList<T> where T : Delegate
{
    private List<CrystalGainCallbackEntry> entries = [];
    private long nextSequence;

    public void Register(T callback, Func<int>? orderProvider, Func<long>? ownerBuffIdProvider)
    {
        if (entries.Exists(entry => entry.Callback.Equals(callback)))
            return;
        entries.Add(new CrystalGainCallbackEntry(callback, orderProvider, ownerBuffIdProvider, nextSequence++));
        Sort();
    }

    public void Unregister(T callback) => entries.RemoveAll(entry => entry.Callback.Equals(callback));

    public void Sort() => entries = [.. entries.OrderBy(entry => entry.ResolveOrder()).ThenBy(entry => entry.RegistrationSequence)];

    /// <summary>The callbacks of one gain. A blessing does not hear of the crystals that it has given itself.</summary>
    public List<T> For(CrystalGainContext gain) =>
        [.. entries.Where(entry => !entry.BelongsTo(gain.SourceBuffInstanceId)).Select(entry => entry.Callback)];

    private sealed record CrystalGainCallbackEntry(
        T Callback, Func<int>? OrderProvider, Func<long>? OwnerBuffIdProvider, long RegistrationSequence)
    {
        public int ResolveOrder() => Ask(OrderProvider, "order", RogueBuffBase.Unordered);

        public bool BelongsTo(long buffInstanceId) => buffInstanceId > 0 && Ask(OwnerBuffIdProvider, "owner", 0) == buffInstanceId;

        private static TAnswer Ask<TAnswer>(Func<TAnswer>? provider, string subject, TAnswer fallback)
        {
            try
            {
                return provider is null ? fallback : provider();
            }
            catch (Exception failure)
            {
                Log.Warning($"[DungeonInventoryManager] Failed to resolve crystal callback {subject}: {failure.Message}");
                return fallback;
            }
        }
    }
}
