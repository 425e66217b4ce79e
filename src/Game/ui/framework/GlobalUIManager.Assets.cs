/*
 * Holds what the interface has loaded: templates preloaded by label, a cache each for panel and
 * dialog templates, colours, and the canvases kept for panels. The opening methods ask here for a
 * template, and a load that is done or under way is shared instead of being started twice. Panel
 * templates and canvases are given back by name, and only while the panel is not in use. Dialog
 * templates go in bulk when a scene unloads or the app quits, except the persistent ones.
 */
namespace KelmoroUIFrameWork;

/// <summary>Loading and releasing templates, colours and pictures.</summary>
public sealed partial class GlobalUIManager
{
    /// <summary>
    /// A template preloaded by label wins over the cache. Otherwise the cache loads it, and gives
    /// null when the load fails or the template is released before it arrives.
    /// </summary>
    public async Task<Template?> EnsurePanelPrefabLoaded(string name) =>
        _preloadedTemplates.GetValueOrDefault(name) ?? await _panelTemplates.Load(name);

    public Task<Template?> EnsureDialogPrefabLoaded(string name) => _dialogTemplates.Load(name);

    /// <summary>
    /// An empty name counts as nothing to do, so callers need not check for it.
    /// </summary>
    public Task PreloadPanel(string name) => name == "" ? Task.CompletedTask : EnsurePanelPrefabLoaded(name);

    /// <summary>Does nothing while the panel is open or opening.</summary>
    public void ReleasePanelPrefab(string name)
    {
        if (!IsInUse(name))
            _panelTemplates.Release(name, "GlobalUIManager.ReleasePanelPrefab");
    }

    /// <summary>Does nothing while the panel is open or opening.</summary>
    public void ReleasePanelWrapper(string name)
    {
        if (!IsInUse(name))
            DropWrapperOf(name);
    }

    public void ReleaseAllDialogPrefabs()
    {
        // The names are copied first, because each release removes an entry from the dictionary
        // behind Names.
        foreach (string name in _dialogTemplates.Names.Except(_persistentDialogPrefabs).ToArray())
            _dialogTemplates.Release(name, "GlobalUIManager.ReleaseAllDialogPrefabs");
    }

    public void ReleaseManagedAddressableHandles()
    {
        ClearColorSettings();
        ReleaseAllDialogPrefabs();
    }

    /// <summary>Preloads the panel templates of a label. They stay loaded when the caller releases the handle.</summary>
    public AssetHandle<IReadOnlyList<Template>>? LoadAllAsync(string label)
    {
        if (label == "")
        {
            Log.Error("Invalid label!");
            return null;
        }

        // The entry stays after the load is done, until ClearUnusedAssets removes it. A second
        // call for the label therefore gets the same handle, finished or not, and takes no further
        // hold on it.
        if (_activeHandles.TryGetValue(label, out AssetHandle<IReadOnlyList<Template>>? handle))
        {
            Log.Warning($"Label {label} is already loading.");
            return handle;
        }

        // Templates are filed under their own names, not under the label. Where two share a name,
        // the first to arrive stays.
        handle = Assets.LoadAll<Template>(label, template => _preloadedTemplates.TryAdd(template.Name, template));
        ResourceLifetimeRegistry.RegisterCatalogLoad(handle, "GlobalUIManager.LoadAllAsync", ResourceLifetimeScope.AppGlobal);
        // This is the manager's own hold on the handle, given back in ClearUnusedAssets.
        handle.Acquire();
        ResourceLifetimeRegistry.MarkAcquired(handle, "GlobalUIManager.LoadAllAsync Acquire");
        return _activeHandles[label] = handle;
    }

    /// <summary>Releases what <see cref="LoadAllAsync"/> holds.</summary>
    public void ClearUnusedAssets()
    {
        // A label that equals the name of a registered panel is kept. The copy allows entries to
        // be removed inside the loop.
        foreach (string label in _activeHandles.Keys.Except(_panels.Keys).ToArray())
        {
            AssetHandle<IReadOnlyList<Template>> handle = _activeHandles[label];
            // The names go before the handle is released, so that EnsurePanelPrefabLoaded cannot
            // hand out a released template. A load without a result has nothing to remove.
            foreach (Template template in handle.Result ?? [])
                _preloadedTemplates.Remove(template.Name);

            _activeHandles.Remove(label);
            handle.ReleaseBy("GlobalUIManager.ClearUnusedAssets");
        }
    }

    public Sprite? GetUIImage(string address)
    {
        Sprite? sprite = AddressableSpriteLoader.Instance.GetSprite(address);
        if (sprite is null)
            Log.Error($"加载失败: {address}");

        return sprite;
    }

    /// <summary>Calls back with null when the colours cannot be loaded.</summary>
    public void LoadColorSetting(string settingName, Action<ColorSetting?> onComplete)
    {
        if (settingName == "")
        {
            Log.Error("ColorSetting name is null or empty.");
            onComplete(null);
            return;
        }

        // Callers asking for the same colours share one handle, but each gets its own callback.
        if (!_colorSettingHandles.TryGetValue(settingName, out AssetHandle<ColorSetting>? handle))
        {
            _colorSettingHandles[settingName] = handle = Assets.Load<ColorSetting>(settingName);
            ResourceLifetimeRegistry.RegisterCatalogLoad(handle, "GlobalUIManager.LoadColorSetting", ResourceLifetimeScope.AppGlobal);
        }

        handle.WhenDone(done =>
        {
            // Remove succeeds only for the first callback to get here, so a failure with several
            // callers waiting is logged and released once. With the entry gone, the next request
            // tries the load again.
            if (!done.Succeeded && _colorSettingHandles.Remove(settingName))
            {
                Log.Error($"{settingName}, load failed");
                done.ReleaseBy("GlobalUIManager.LoadColorSetting failed");
            }

            onComplete(done.Result);
        });
    }

    public void ClearColorSettings()
    {
        foreach (AssetHandle handle in _colorSettingHandles.Values)
            handle.ReleaseBy("GlobalUIManager.ClearColorSettings");

        _colorSettingHandles.Clear();
        // These colours came from one of the handles just released, so they must not be used any
        // longer.
        colorSetting = null;
    }

    private void DropWrapperOf(string name)
    {
        // Taking the handle out of the dictionary first means that a second call finds nothing and
        // cannot release it twice.
        if (_panelWrapperHandles.Remove(name, out AssetHandle? handle))
            handle.ReleaseBy("GlobalUIManager.ReleasePanelWrapper");
    }

    private void OnSceneUnloadedReleaseDialogs(Scene scene)
    {
        if (scene.Name != PerRoomReloadedSceneName)
            ReleaseAllDialogPrefabs();
    }

    private async Task OnSceneLoadedPrewarmDialogs()
    {
        // Runs after each scene load. Templates that are still cached are simply returned, and
        // names without a template are skipped, so no load failure is logged for them.
        foreach (string name in _persistentDialogPrefabs.Where(Assets.Exists<Template>))
            await EnsureDialogPrefabLoaded(name);
    }
}
