namespace CatalogSystem;

public sealed record CatalogUnlockedEvent(CatalogEntryData Data);

/// <summary>A card of the collection in the state that it had when it was asked for.</summary>
public sealed class CatalogEntryData(StaticCatalogEntryDO row, CatalogEntryState state)
{
    public int oid => row.oid;

    public CatalogEntryState state { get; } = state;

    /// <summary>Made when it is first read, so that meeting an enemy in a fight loads no picture.</summary>
    public CatalogEntryInfo entry => field ??= CatalogInfoLoader.BuildEntryInfo(row);
}
