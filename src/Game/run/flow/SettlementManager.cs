namespace KelmoroScript.SceneSystem;

/// <summary>Holds the result of the run for the screen that shows it, and leads away from there.</summary>
public sealed class SettlementManager : GameManagerBase<SettlementManager>
{
    public SettleResult finalSettleResult = new();

    /// <summary>Clears the settled run away, in memory and on disk. A failure reaches the caller.</summary>
    public static async Task ResetRunAsync()
    {
        await GameInfoManager.Instance.PrepareFreshRunStateAsync();
        GamePlayInfo.Current.GameSaveData.SaveToDisk();
    }

    public static void ReturnToTown()
    {
        CameraDirector.AwaitGreeting();
        GameInfoManager.Instance.LoadMyRoomScene();
    }
}
