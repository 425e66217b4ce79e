/*
 * Saved state of one magic scent, told apart by oid.
 */
namespace Persistence.TableDataObject;

public sealed class UserMagicScentDO
{
    public long oid;
    public bool isUnlocked;
    public int selectedLevel;
}
