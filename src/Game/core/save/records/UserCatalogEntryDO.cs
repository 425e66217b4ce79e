/*
 * Saved state of one catalog card; the unlock date is computed from the stored ticks and is not
 * written to JSON itself.
 */
using System.Text.Json.Serialization;

namespace Persistence.TableDataObject;

public sealed record UserCatalogEntryDO
{
    /// <summary>The oid as text.</summary>
    public string id = "";
    public CatalogEntryState state;
    public long unlockedAtUtcTicks;

    [JsonIgnore]
    public DateTime? unlockedAt
    {
        get => UserDataTimestamp.FromUtcTicks(unlockedAtUtcTicks);
        set => unlockedAtUtcTicks = UserDataTimestamp.ToUtcTicks(value);
    }
}
