/*
 * Decides where SaveController reads, writes and deletes the root; DefaultSaveWrapper serves until
 * another is set.
 */
namespace Persistence.Save;

/// <summary>Where the root is kept.</summary>
public abstract class BaseSaveWrapper
{
    private static readonly GameLocal<BaseSaveWrapper> active = new(() => new DefaultSaveWrapper());

    public static BaseSaveWrapper ActiveWrapper
    {
        get => active.Value;
        set => active.Value = value;
    }

    public abstract GlobalSave Load(string fileName);

    /// <summary>
    /// On false, SaveController leaves the write pending.
    /// </summary>
    public abstract bool TrySave(GlobalSave root, string fileName);

    public abstract void Delete(string fileName);
}
