namespace Game;

/// <summary>A canvas made for one passing panel or dialog. It goes, once, when none of its children is active any more.</summary>
public abstract class CanvasWrapper : Component
{
    private AssetHandle? _releaseHandle;
    private bool _isReleasing;
    private bool _hasHeldChild;

    public void SetReleaseHandle(AssetHandle handle) => _releaseHandle = handle;

    /// <summary>Listens to the panels that it holds by now.</summary>
    public void AddingOptimizerToChildren()
    {
        foreach (TempPanelBase panel in Object.Children.SelectMany(child => child.GetAll<TempPanelBase>()))
        {
            panel.OnStatusChanged -= CheckStatus;
            panel.OnStatusChanged += CheckStatus;
        }

        _hasHeldChild = true;
        CheckStatus();
    }

    public void CheckStatus()
    {
        if (!DeferredAddressablesRelease.IsDeferring && !Object.Children.Any(child => child != null && child.Active))
            Release(nameof(CheckStatus));
    }

    public void ReleaseWrapperImmediate() => Release(nameof(ReleaseWrapperImmediate));

    protected override void OnLateStep()
    {
        if (_hasHeldChild && Object.Children.Count == 0)
            CheckStatus();
    }

    protected override void OnDestroyed() => Release(nameof(OnDestroyed));

    private void Release(string caller)
    {
        if (_isReleasing)
            return;

        _isReleasing = true;
        if (_releaseHandle is { IsValid: true })
            _releaseHandle.ReleaseOrDefer($"{GetType().Name}.{caller}");
        else
            Object.Destroy();
    }
}
