namespace Game;

/// <summary>A piece of road: where it begins and ends, and its places.</summary>
public sealed class LandInfo : Component
{
    public SceneObject Starter = null!, Ender = null!;

    /// <summary>The places for marks.</summary>
    public List<SpotInfo> SlotsList = [];
    public List<SpotInfo> EnvironmentTransforms = [];
    public bool isFinalLand;
    public SpotInfo BossEnterPosition = new(), RoomSelectPosition = new();
    public int LandIndex;

    /// <summary>Nothing, and a line in the log, for an object that is no piece of road.</summary>
    public static LandInfo? Of(SceneObject ground)
    {
        LandInfo? land = ground.Get<LandInfo>();
        if (land == null)
            Log.Info("currentLandInfo is not exist");
        return land;
    }
}
