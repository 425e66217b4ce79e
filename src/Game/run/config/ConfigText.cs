namespace Game;

/// <summary>A configuration is a text of the catalog that is read once and not held.</summary>
public static class ConfigText
{
    /// <summary>Null when the catalog can't give it.</summary>
    public static async Task<string?> LoadAsync(string address)
    {
        AssetHandle<string> handle = Assets.Load<string>(address);
        string? text = await handle;
        handle.Release();
        return text;
    }
}
