/*
 * Queues handles and assets until Flush gives them back. The flag only tells callers such as
 * ReleaseOrDefer which way to go; turning it off releases nothing, so the queues wait for Flush.
 */
namespace Game;

/// <summary>Releases that wait while the hub's scene loads.</summary>
public static class DeferredAddressablesRelease
{
    private static readonly GameLocal<Queue<(AssetHandle Handle, string Owner)>> pendingHandles = new(() => []);
    private static readonly GameLocal<Queue<object>> pendingAssets = new(() => []);
    private static readonly GameLocal<bool> isDeferring = new(() => false);

    /// <summary>Set by the load of the hub for as long as it lasts.</summary>
    public static bool IsDeferring
    {
        get => isDeferring.Value;
        set => isDeferring.Value = value;
    }

    public static void EnqueueHandle(AssetHandle handle, string owner)
    {
        if (handle.IsValid)
            pendingHandles.Value.Enqueue((handle, owner));
    }

    public static void EnqueueAsset(object asset) => pendingAssets.Value.Enqueue(asset);

    public static void Flush(string owner)
    {
        // ReleaseBy checks validity again, so a handle that lost it while waiting is passed over.
        // The ledger gets both names, as in "Hub:Popup".
        while (pendingHandles.Value.TryDequeue(out (AssetHandle Handle, string Owner) pending))
            pending.Handle.ReleaseBy($"{owner}:{pending.Owner}");
        while (pendingAssets.Value.TryDequeue(out object? asset))
            Assets.Release(asset);
    }
}
