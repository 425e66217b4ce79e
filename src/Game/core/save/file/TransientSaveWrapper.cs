namespace Persistence.Save;

/// <summary>Keeps nothing: for games that run without a disk, or must leave no trace on it.</summary>
public sealed class TransientSaveWrapper : BaseSaveWrapper
{
    public override GlobalSave Load(string fileName) => new();

    public override bool TrySave(GlobalSave root, string fileName) => true;

    public override void Delete(string fileName) { }
}
