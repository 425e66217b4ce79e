namespace Game;

/// <summary>Uses of the catalog that are written into the <see cref="ResourceLifetimeRegistry"/> as they happen.</summary>
public static class RecordedHandles
{
    public static T Recorded<T>(this T handle, string owner, ResourceLifetimeScope scope, SceneObject? context = null) where T : AssetHandle
    {
        ResourceLifetimeRegistry.RegisterCatalogLoad(handle, owner, scope, context);
        return handle;
    }

    /// <summary>Does nothing to a handle that is no longer valid.</summary>
    public static void ReleaseBy(this AssetHandle handle, string owner)
    {
        if (!handle.IsValid)
            return;
        ResourceLifetimeRegistry.MarkReleased(handle, owner);
        handle.Release();
    }

    /// <summary>Releases a handle; while the hub loads, the release waits until its scene stands.</summary>
    public static void ReleaseOrDefer(this AssetHandle handle, string owner)
    {
        if (DeferredAddressablesRelease.IsDeferring)
            DeferredAddressablesRelease.EnqueueHandle(handle, owner);
        else
            handle.ReleaseBy(owner);
    }
}
