namespace Game;

/// <summary>Reads the player's stored stats on the way into the town. Nothing waits for them.</summary>
public sealed class MyRoomLoadScript : LoadScriptBase
{
    public override void DoLoadOnAwake() => Log.Info("[剧情点]进入我的房间");

    public override Task DoLoad()
    {
        PlayerStatusLocalService.QueryPlayerStatus().Forget();
        return Task.CompletedTask;
    }
}
