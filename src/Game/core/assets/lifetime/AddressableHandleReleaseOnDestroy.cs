namespace Game;

/// <summary>Releases a handle when its object goes, and at most once in its life.</summary>
public sealed class AddressableHandleReleaseOnDestroy : Component
{
    [NotCopied] private AssetHandle? handle;
    private string owner = "";
    private bool isReleased;

    /// <summary>For an asset's handle and an instance's alike.</summary>
    public void SetHandle(AssetHandle held, string heldBy)
    {
        handle = held;
        owner = heldBy;
    }

    public void Release()
    {
        if (isReleased || handle is not { IsValid: true })
            return;
        isReleased = true;
        handle.ReleaseOrDefer(owner);
    }

    protected override void OnDestroyed() => Release();
}
