/*
 * Saved state of one spirit; the unlock date is a view of the stored ticks, which alone go into
 * the JSON.
 */
using System.Text.Json.Serialization;

namespace Persistence.TableDataObject;

public sealed class UserSpiritDO
{
    public long oid;
    public bool isUnlocked;
    public int level;
    public long unlockedAtUtcTicks;
    public bool isSelected;

    [JsonIgnore]
    public DateTime? unlockedAt
    {
        get => UserDataTimestamp.FromUtcTicks(unlockedAtUtcTicks);
        set => unlockedAtUtcTicks = UserDataTimestamp.ToUtcTicks(value);
    }
}
