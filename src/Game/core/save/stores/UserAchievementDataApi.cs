/*
 * Keeps the saved achievements in one list with one record per id. The map is built anew on each
 * call but shares the live records, so a change made through it still needs SaveDelay.
 */
namespace Persistence.TableRepo;

public sealed class UserAchievementData : ISaveObject
{
    public long version;
    public List<UserAchievementDO> achievements = [];
}

public abstract class UserAchievementDataApi : SaveStore<UserAchievementData>
{
    public static List<UserAchievementDO> GetAll() => Data.achievements;

    public static Dictionary<string, UserAchievementDO> GetMap() => MapOf(GetAll(), record => record.id);

    public static void ReplaceAll(List<UserAchievementDO>? records) => Replace(ref Data.achievements, records);

    public static void Upsert(UserAchievementDO record) => Upsert(GetAll(), record, known => known.id == record.id);
}
