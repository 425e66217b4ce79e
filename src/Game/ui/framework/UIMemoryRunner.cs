using System.Collections;

namespace Game;

/// <summary>Frees what closed panels held: their own things a frame later, all the rest when a stall would not be seen.</summary>
public sealed class UIMemoryRunner : GameManagerBase<UIMemoryRunner>
{
    public const float IdleDelaySeconds = 0.75f;

    private readonly Queue<PendingRelease> _pendingReleases = [];
    private Routine? _unload;

    /// <summary>Made when it is first asked for.</summary>
    public static new UIMemoryRunner Instance =>
        InstanceOrNull is { } runner ? runner : new SceneObject("[UIMemoryRunner]").Add<UIMemoryRunner>();

    /// <param name="iconKeys">One reference to each of these sprites is given back.</param>
    public void SchedulePanelCleanup(string panelName, IReadOnlyList<string>? iconKeys = null, bool requestGlobalUnload = true)
    {
        _pendingReleases.Enqueue(new PendingRelease(panelName, iconKeys ?? [], requestGlobalUnload));
        if (_pendingReleases.Count == 1)
            StartRoutine(Drain());
    }

    /// <summary>Each request begins the wait for quiet anew.</summary>
    public void RequestUnload()
    {
        _unload?.Stop();
        _unload = StartRoutine(UnloadWhenQuiet());
    }

    public bool GatesClear() =>
        UITransitionManager.InstanceOrNull is not { IsTransitioning: true }
        && RingRotationManager.InstanceOrNull is not { IsAnimating: true }
        && !GlobalUIManager.Instance.IsAnyPanelOpening;

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.KeepAcrossScenes();
    }

    private IEnumerator Drain()
    {
        yield return null;
        while (_pendingReleases.TryDequeue(out PendingRelease release))
        {
            foreach (string icon in release.IconKeys)
                AddressableSpriteLoader.Instance.Release(icon);

            GlobalUIManager.Instance.ReleasePanelWrapper(release.PanelName);
            GlobalUIManager.Instance.ReleasePanelPrefab(release.PanelName);
            if (release.ContributesToUnload)
                RequestUnload();
        }
    }

    private IEnumerator UnloadWhenQuiet()
    {
        yield return Wait.UnscaledSeconds(IdleDelaySeconds);
        while (!GatesClear())
            yield return null;

        AddressableSpriteLoader.Instance.TrimUnowned();
        App.Current.Device.CollectGarbage();
        App.Current.Screen.ReleaseUnused();
        RuntimeMemoryProbe.Log("UIMemoryRunner debounced unload");
    }

    private readonly record struct PendingRelease(string PanelName, IReadOnlyList<string> IconKeys, bool ContributesToUnload);
}
