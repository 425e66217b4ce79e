/*
 * Saved progress of one achievement; its unlock moment is stored as ticks, and the date property
 * converts them and stays out of the JSON.
 */
using System.Text.Json.Serialization;

namespace Persistence.TableDataObject;

public sealed class UserAchievementDO
{
    public string id = "";
    public int currentStep;
    public bool isUnlocked;
    public bool isRewardReceived;
    public long unlockedAtUtcTicks;
    public List<string> unlockedKeys = [];

    [JsonIgnore]
    public DateTime? unlockedAt
    {
        get => UserDataTimestamp.FromUtcTicks(unlockedAtUtcTicks);
        set => unlockedAtUtcTicks = UserDataTimestamp.ToUtcTicks(value);
    }
}
