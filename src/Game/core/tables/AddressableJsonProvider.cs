/*
 * Loads a text by its logical name, releases the handle once the text is in hand, and throws if
 * there was none.
 */
namespace Persistence;

/// <summary>Takes a table's text from the catalog.</summary>
public sealed class AddressableJsonProvider : IJsonProvider
{
    public async Task<string> LoadJsonAsync(string logicalName)
    {
        AssetHandle<string> load = Assets.Load<string>(logicalName);
        string? text = await load;
        load.Release();
        return text ?? throw new FileNotFoundException($"The catalog has no text {logicalName}");
    }
}
