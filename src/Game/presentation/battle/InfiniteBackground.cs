/*
 * Loads the ground that fits the current location and type and swaps it in once it is ready.
 * ChangeLocationAsync stores the location and calls ShowBackgroundAsync, which resolves an address
 * through BattleEffectController.GetBackgrounds, loads it and releases the previous handle.
 * Requests may overlap: each raises backgroundLoadVersion and compares its number after every
 * wait, so only the newest takes effect. A superseded call completes normally without having shown
 * its ground.
 */
namespace Game;

/// <summary>The backdrop of the battle: one ground of the current land. The old one stays until the new one stands.</summary>
public sealed class InfiniteBackground : Component
{
    private const string Owner = "InfiniteBackground.ShowBackgroundAsync";

    public string defaultBGAddress = "Background2DBase";

    private AssetHandle<SceneObject>? currentBackgroundHandle;

    /// <summary>A load that is no longer the newest when it ends is dropped.</summary>
    private int backgroundLoadVersion;

    public bool isBossRoom { get; private set; }

    public EnemyLocation currentLocation { get; private set; }

    public BackgroundType currentBackgroundType { get; private set; }

    public string? currentBackgroundAddress => currentBackgroundHandle?.Address;

    public static BackgroundType NormalizeBackgroundType(BackgroundType type) =>
        type == BackgroundType.None ? BackgroundType.Event_Start : type;

    public Task ChangeLocationAsync(EnemyLocation location, bool isBoss, BackgroundType initialType)
    {
        // The location must be set first, because the address is resolved from it.
        currentLocation = location;
        isBossRoom = isBoss;
        return ShowBackgroundAsync(initialType);
    }

    public async Task ShowBackgroundAsync(BackgroundType type)
    {
        type = NormalizeBackgroundType(type);
        if (ResolveBackgroundAddress(type) is not { } address)
        {
            Log.Warning($"{currentLocation}: 没有找到{type}类型的背景，且 defaultBGAddress 为空");
            return;
        }
        // The number rises even when the wanted ground already stands, so that an older load still
        // under way cannot replace it.
        int version = ++backgroundLoadVersion;
        // Both must match: the same type has another address in another location, and several
        // types can share the default address.
        if (type == currentBackgroundType && address == currentBackgroundAddress)
            return;

        await Sprites.SendAheadAsync(address);
        if (version != backgroundLoadVersion)
            return;
        AssetHandle<SceneObject> handle = Assets.Instantiate(address, Object).Recorded(Owner, ResourceLifetimeScope.Scene, Object);
        SceneObject? background = await handle;
        // The instance exists by now, so a superseded load must give back its handle, unlike the
        // earlier check, where nothing was created.
        if (version != backgroundLoadVersion)
        {
            handle.ReleaseBy($"{Owner} superseded");
            return;
        }
        if (background == null)
        {
            Log.Warning($"[InfiniteBackground] {currentLocation}: {type} \"{address}\" could not be loaded");
            handle.ReleaseBy($"{Owner} failed");
            return;
        }
        background.Name = $"{address}_{type}";
        // The old ground is released only here, so a failed or superseded load leaves it standing.
        currentBackgroundHandle?.ReleaseBy($"{Owner} replace old");
        currentBackgroundHandle = handle;
        currentBackgroundType = type;
    }

    public string? ResolveBackgroundAddress(BackgroundType type)
    {
        type = NormalizeBackgroundType(type);
        // Types missing from the table, or an undefined location, lead to the default address, and
        // to null when that is empty.
        if (BattleEffectController.GetBackgrounds(currentLocation).FirstOrDefault(ground => ground.bgType == type) is { } found)
            return found.bgAddress;
        if (defaultBGAddress == "")
            return null;
        Log.Warning($"{currentLocation}: 没有找到{type}类型的背景地址，使用 defaultBGAddress");
        return defaultBGAddress;
    }

    protected override Task OnStartAsync()
    {
        BattleEffectController.Instance.backgroundManager = this;
        // Without a running game the location is Shadow and the room does not count as a boss
        // room.
        return ChangeLocationAsync(
            GamePlayInfo.CurrentOrNull?.CurrentGameData?.CurrentLocation ?? EnemyLocation.Shadow,
            GameInfoManager.InstanceOrNull is { } run && run.IsBossRoom(),
            BackgroundType.Event_Start);
    }

    protected override void OnDestroyed()
    {
        // A load still under way then finds itself outdated and does not install its ground on a
        // destroyed component.
        backgroundLoadVersion++;
        currentBackgroundHandle?.ReleaseBy("InfiniteBackground.OnDestroyed");
        currentBackgroundHandle = null;
        currentBackgroundType = BackgroundType.None;
    }
}
