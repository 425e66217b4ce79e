namespace KelmoroUIFrameWork;

/// <summary>
/// The loaded templates of one kind, "Panel" or "Dialog". Whoever asks for a template that is on its way shares that load.
/// </summary>
internal sealed class TemplateCache(string kind)
{
    private readonly Dictionary<string, AssetHandle<Template>> handles = [];

    public IReadOnlyCollection<string> Names => handles.Keys;

    private string Owner => $"GlobalUIManager.Ensure{kind}PrefabLoaded";

    /// <summary>Null when the load fails, or when the template is released before it has arrived.</summary>
    public async Task<Template?> Load(string name)
    {
        if (!handles.TryGetValue(name, out AssetHandle<Template>? handle))
        {
            handles[name] = handle = Assets.Load<Template>(name);
            ResourceLifetimeRegistry.RegisterCatalogLoad(handle, Owner, ResourceLifetimeScope.Feature);
        }

        Template? template = await handle;
        if (handles.GetValueOrDefault(name) != handle)
            return null;

        if (template is null)
        {
            Log.Error($"{kind}:{name}, load failed");
            Release(name, $"{Owner} failed");
        }

        return template;
    }

    public void Release(string name, string owner)
    {
        if (handles.Remove(name, out AssetHandle<Template>? handle))
            handle.ReleaseBy(owner);
    }
}
