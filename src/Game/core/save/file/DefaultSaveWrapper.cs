/*
 * Passes each call on to Serializer, which works on files in the data folder and turns write
 * failures into false.
 */
namespace Persistence.Save;

/// <summary>Keeps the root in the data folder.</summary>
public sealed class DefaultSaveWrapper : BaseSaveWrapper
{
    public override GlobalSave Load(string fileName) => Serializer.Deserialize(fileName);

    public override bool TrySave(GlobalSave root, string fileName) => Serializer.TrySerialize(root, fileName);

    public override void Delete(string fileName) => Serializer.DeleteFileAtPDP(fileName);
}
