namespace CatalogSystem;

/// <summary>Moves the cards of the collection forward; one that is unlocked stays so.</summary>
public static class CatalogService
{
    // TODO: merged entries, the notice of an unlock and the achievements that follow come with the collection's screen.
    public static void Unlock(int oid) => Advance(oid, CatalogEntryState.Unlocked);

    public static void MarkDiscovered(int oid) => Advance(oid, CatalogEntryState.Locked);

    private static void Advance(int oid, CatalogEntryState target)
    {
        if (!DataMgr.CatalogEntry.TryGet(oid, out StaticCatalogEntryDO? card))
            return;
        UserCatalogEntryDO record = UserCatalogDataApi.Get(oid)
            ?? new UserCatalogEntryDO { id = $"{oid}", state = card.initiallyVisible ? CatalogEntryState.Locked : CatalogEntryState.Unknown };
        if (record.state == target || record.state == CatalogEntryState.Unlocked)
            return;
        record.state = target;
        if (target == CatalogEntryState.Unlocked)
            record.unlockedAt ??= Time.UtcNow;
        UserCatalogDataApi.Upsert(record);
    }
}
