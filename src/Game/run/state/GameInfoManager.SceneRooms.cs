/*
 * Swaps the forest content and the boss scene on top of the dungeon. loadNextScene and
 * enterBossScene return at once, while the loading runs on unawaited.
 */
namespace KelmoroScript.SceneSystem;

// Rooms that are scenes of their own, loaded on top of the dungeon.
public sealed partial class GameInfoManager
{
    public void EnterNewRoom()
    {
        if (PlayerMoveController.InstanceOrNull is { } move)
            move.resetlineIndex();
        if (PlayerMotionController.InstanceOrNull is { } motion)
            motion.RecoverToNormalMove();
        Run.IsInFinalLand = false;
        Time.Scale = 1;
    }

    public void loadNextScene() => ReloadContentAsync().Forget();

    public void enterBossScene() => EnterBossSceneAsync().Forget();

    /// <summary>There is nothing to reset: each room draws its own cards.</summary>
    public void resetRoomList()
    {
    }

    private async Task ReloadContentAsync()
    {
        UnloadContent();
        await LoadScene(SceneName.ForestContentScene, onTop: true);
        // Comes last, so movement and time scale are reset once the new content has loaded.
        EnterNewRoom();
    }

    private static async Task EnterBossSceneAsync()
    {
        if (BossManager.InstanceOrNull is not { } boss)
            throw new InvalidOperationException("Nobody would lead a fight in the boss scene; the room stays as it is.");
        await LoadScene(SceneName.BossScene, onTop: true);
        // The content goes only after the boss scene is in, so a failed load leaves the room
        // standing.
        UnloadContent();
        await boss.initalBossBattle();
    }

    private static void UnloadContent()
    {
        // Does nothing when no content scene is loaded.
        if (App.Current.Scenes.Loaded.FirstOrDefault(scene => scene.Name == nameof(SceneName.ForestContentScene)) is { } content)
            App.Current.Scenes.Unload(content);
    }
}
