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

    public abstract bool TrySave(GlobalSave root, string fileName);

    public abstract void Delete(string fileName);
}

/// <summary>Keeps the root in the data folder.</summary>
public sealed class DefaultSaveWrapper : BaseSaveWrapper
{
    public override GlobalSave Load(string fileName) => Serializer.Deserialize(fileName);

    public override bool TrySave(GlobalSave root, string fileName) => Serializer.TrySerialize(root, fileName);

    public override void Delete(string fileName) => Serializer.DeleteFileAtPDP(fileName);
}

/// <summary>Keeps nothing: for games that run without a disk, or must leave no trace on it.</summary>
public sealed class TransientSaveWrapper : BaseSaveWrapper
{
    public override GlobalSave Load(string fileName) => new();

    public override bool TrySave(GlobalSave root, string fileName) => true;

    public override void Delete(string fileName) { }
}
