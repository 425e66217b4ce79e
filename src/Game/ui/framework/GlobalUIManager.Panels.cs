/*
 * Opens, focuses and closes panels, and keeps the register that allows one panel per name. A name
 * passes from free to opening, in _openingPanels, and then to open, in _panels; IsInUse looks at
 * both. The public methods choose or make a canvas and refuse a name in use, then OpenPanel loads,
 * creates and registers the panel. Canvases made for a single panel come from OpenWrapped, which
 * releases them when the panel is refused or fails to open.
 */
namespace KelmoroUIFrameWork;

/// <summary>Opening and closing panels.</summary>
public sealed partial class GlobalUIManager
{
    public Task<BasePanel?> OpenPanelWithCameraCanvas(string name) => OpenPanelWithTargetCanvas(name, CanvasCamera);

    public Task<BasePanel?> OpenPanelWithOverlayCanvas(string name) => OpenPanelWithTargetCanvas(name, CanvasOverlay);

    public Task<BasePanel?> OpenOrFocusPanelWithCameraCanvas(string name) => OpenOrFocusPanelWithTargetCanvas(name, CanvasCamera);

    public Task<BasePanel?> OpenOrFocusPanelWithOverlayCanvas(string name) => OpenOrFocusPanelWithTargetCanvas(name, CanvasOverlay);

    /// <summary>Opens a panel on the main canvas.</summary>
    public async Task<BasePanel?> OpenPanelByPath(string name) =>
        IsRefused(name, ",is open") ? null : await OpenPanel(name, UIRoot, NoProbe);

    public async Task<BasePanel?> OpenPanelWithTargetCanvas(string name, SceneObject? targetCanvas)
    {
        Action<string> probe = ProbeOf(name);
        probe("start");
        // Nothing is awaited between this check and the moment OpenPanel reserves the name, so two
        // calls in a row cannot both pass.
        if (IsMissing(targetCanvas, "panel", name) || IsRefused(name, " is already open"))
            return null;

        return await OpenPanel(name, targetCanvas, probe);
    }

    /// <summary>Brings an open panel to the front of the canvas; opens one that is not open.</summary>
    public async Task<BasePanel?> OpenOrFocusPanelWithTargetCanvas(string name, SceneObject? targetCanvas)
    {
        if (IsMissing(targetCanvas, "panel", name))
            return null;

        // A registered panel that has been destroyed counts as not open, and a new one takes its
        // place below.
        if (_panels.TryGetValue(name, out BasePanel? panel) && panel != null)
        {
            // The panel may have been opened on another canvas, so it is moved before it goes to
            // the front.
            panel.Object.SetParent(targetCanvas, keepPlace: false);
            panel.SetActive(true);
            panel.Object.SiblingIndex = int.MaxValue;
            // The panel's OpenPanel is not run again here, so the new view is reported to
            // telemetry directly.
            Telemetry.BeginView(name, panel.InstanceId, "refocus");
            return panel;
        }

        // A panel still on its way can be neither focused nor opened twice. The caller gets null
        // and does not wait for the other opening.
        if (!_openingPanels.Contains(name))
            return await OpenPanelWithTargetCanvas(name, targetCanvas);

        Log.Warning($"Panel:{name} is opening");
        return null;
    }

    public Task<BasePanel?> OpenPanelWithHighestCanvas(string name) =>
        OpenWrapped(HighestCanvasController.Address, _ => OpenPanelByPath(name), (panel, wrapper, handle) =>
        {
            panel.Object.SetParent(wrapper.Object, keepPlace: false);
            // A canvas kept from an earlier panel of this name is released before the new handle
            // is stored. In the other order the new canvas would be released, and without this
            // step the old handle would be lost.
            DropWrapperOf(name);
            // A passing panel tells when it goes, so its wrapper can hold the handle itself. For
            // any other panel the handle stays here until ReleasePanelWrapper is called with its
            // name.
            if (panel is TempPanelBase)
                wrapper.SetReleaseHandle(handle);
            else
                _panelWrapperHandles[name] = handle;
        });

    public async Task<BasePanel?> OpenPanelWithSettlementCanvas(string name)
    {
        Action<string> probe = ProbeOf(name);
        probe("start");
        // Here the panel is created directly on the new canvas and needs no move. The handle goes
        // to a component on that canvas, so that it is released when the canvas is destroyed.
        BasePanel? panel = await OpenWrapped(LowestCanvasController.SettlementAddress, OpenOn, (_, wrapper, handle) =>
            wrapper.Object.Add<AddressableHandleReleaseOnDestroy>().SetHandle(
                handle, "GlobalUIManager.OpenPanelWithSettlementCanvas wrapper destroyed"));
        probe("end");
        return panel;

        Task<BasePanel?> OpenOn(SceneObject wrapper)
        {
            probe("after SettlementCanvas instantiate");
            probe("before OpenPanelWithTargetCanvas");
            return OpenPanelWithTargetCanvas(name, wrapper);
        }
    }

    /// <summary>Opens a panel on the canvas of the stories, which lies above all others and outlasts scenes.</summary>
    public async Task<BasePanel?> OpenPanelWithNarrativeCanvas(string name)
    {
        // A canvas still loading is shared by all who wait for it. A new one is made only when
        // there was none, the load gave nothing, or the canvas has since been destroyed.
        if (_narrativeCanvas is null || _narrativeCanvas.IsDone && _narrativeCanvas.Result == null)
        {
            _narrativeCanvas = Assets.Instantiate(NarrativeCanvasAddress);
            ResourceLifetimeRegistry.RegisterCatalogLoad(
                _narrativeCanvas, "GlobalUIManager.OpenPanelWithNarrativeCanvas wrapper", ResourceLifetimeScope.AppGlobal);
        }

        SceneObject? canvas = await _narrativeCanvas;
        if (canvas == null)
        {
            Log.Error("NarrativeCanvas load failed");
            return null;
        }

        canvas.KeepAcrossScenes();
        return await OpenPanelWithTargetCanvas(name, canvas);
    }

    /// <summary>
    /// True means that the panel was registered and told to close. The entry is not removed here;
    /// that is left to Unregister.
    /// </summary>
    public bool ClosePanel(string name)
    {
        if (!_panels.TryGetValue(name, out BasePanel? panel))
        {
            Log.Error($"shopPanel:{name}, is not open");
            return false;
        }

        panel.ClosePanel();
        return true;
    }

    /// <summary>Forgets all panels without closing them.</summary>
    public void ClearPanelDic()
    {
        Telemetry.EndAllViews("panel_registry_cleared");
        // The names are free at once, though the old panels may still exist. Unregister copes with
        // their late leaving.
        _panels.Clear();
    }

    /// <summary>The name may belong to the panel's successor by now, which stays.</summary>
    internal void Unregister(string name, BasePanel panel)
    {
        // If panel A was replaced by B under the same name, a late call for A finds B and changes
        // nothing. Comparing references also works for a panel that is already destroyed.
        if (ReferenceEquals(_panels.GetValueOrDefault(name), panel))
            _panels.Remove(name);
    }

    private bool IsInUse(string name) => _openingPanels.Contains(name) || _panels.GetValueOrDefault(name) != null;

    private bool IsRefused(string name, string reason)
    {
        if (!IsInUse(name))
            return false;

        Log.Error($"Panel:{name}{reason}");
        return true;
    }

    private async Task<BasePanel?> OpenPanel(string name, SceneObject? canvas, Action<string> probe)
    {
        // Reserves the name before the first await. While it is listed, its template and wrapper
        // are not released, and UIMemoryRunner puts off its unload.
        _openingPanels.Add(name);
        try
        {
            if (Instantiate(await EnsurePanelPrefabLoaded(name), canvas, probe) is not { } instance)
                return null;

            if (instance.Get<BasePanel>() is not { } panel)
            {
                Log.Error($"Panel:{name} has no BasePanel");
                // The instance is in no register, so nobody else could remove it.
                instance.Destroy();
                return null;
            }

            // Registered before the finally block gives up the reservation, so there is no moment
            // at which the name looks free.
            Register(name, panel);
            probe("after OpenPanel");
            return panel;
        }
        finally
        {
            _openingPanels.Remove(name);
        }
    }

    private void Register(string name, BasePanel panel)
    {
        // Comes before OpenPanel so that code run while the panel opens already finds it by name.
        // If opening throws, the entry and the instance are both removed and the caller gets the
        // exception.
        _panels[name] = panel;
        try
        {
            panel.OpenPanel(name);
        }
        catch
        {
            Unregister(name, panel);
            panel.Object.Destroy();
            throw;
        }
    }
}
