namespace Persistence;

/// <summary>Takes a table's text from the catalog if it is there, else from a file in a folder of the content.</summary>
public sealed class DefaultJsonProvider(string relativeFolder = "") : IJsonProvider
{
    public async Task<string> LoadJsonAsync(string logicalName)
    {
        if (Assets.Exists<string>(logicalName))
            return await new AddressableJsonProvider().LoadJsonAsync(logicalName);
        string path = Path.Combine(relativeFolder, logicalName.EndsWith(".json") ? logicalName : $"{logicalName}.json");
        try
        {
            return ContentFiles.Text(path);
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
        {
            throw new FileNotFoundException($"LoadJsonAsync failed: {path} => {failure.Message}", failure);
        }
    }
}
