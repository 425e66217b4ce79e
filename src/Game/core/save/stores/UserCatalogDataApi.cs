/*
 * Keeps the saved catalog cards in one list, keyed by the oid as text. Upsert and ReplaceAll mark
 * the save for writing; edits made directly to the list or its records do not.
 */
namespace Persistence.TableRepo;

public sealed class UserCatalogData : ISaveObject
{
    public long version;
    public List<UserCatalogEntryDO> entries = [];
}

public abstract class UserCatalogDataApi : SaveStore<UserCatalogData>
{
    public static List<UserCatalogEntryDO> GetAll() => Data.entries;

    public static Dictionary<string, UserCatalogEntryDO> GetMap() => MapOf(GetAll(), record => record.id);

    public static UserCatalogEntryDO? Get(int oid)
    {
        string id = $"{oid}";
        return GetAll().Find(record => record.id == id);
    }

    public static void ReplaceAll(List<UserCatalogEntryDO>? records) => Replace(ref Data.entries, records);

    public static void Upsert(UserCatalogEntryDO record)
    {
        // A record without an id belongs to no card and is dropped silently.
        if (record.id != "")
            Upsert(GetAll(), record, known => known.id == record.id);
    }
}
