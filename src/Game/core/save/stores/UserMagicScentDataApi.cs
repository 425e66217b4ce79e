/*
 * Keeps the saved magic scents in one list, keyed by oid. Upsert swaps the whole record in its
 * place or appends it, and ReplaceAll takes null as an empty list.
 */
namespace Persistence.TableRepo;

public sealed class UserMagicScentData : ISaveObject
{
    public long version;
    public List<UserMagicScentDO> scents = [];
}

public abstract class UserMagicScentDataApi : SaveStore<UserMagicScentData>
{
    public static List<UserMagicScentDO> GetAll() => Data.scents;

    public static Dictionary<long, UserMagicScentDO> GetMap() => MapOf(GetAll(), record => record.oid);

    public static void ReplaceAll(List<UserMagicScentDO>? records) => Replace(ref Data.scents, records);

    public static void Upsert(UserMagicScentDO record) => Upsert(GetAll(), record, known => known.oid == record.oid);
}
