/*
 * Handles the steps of a walked run: an enemy for the ground just entered, the clearing of enemies
 * and projectiles, and the way to the final choice, the boss or the next scene. EnterNewLand only
 * creates the enemy and returns it; the list of current enemies changes through AddEnemy and
 * RemoveEnemy.
 */
using Tags;

namespace KelmoroScript.SceneSystem;

/// <summary>For a run that is walked from ground to ground, with an enemy on every third, instead of being chosen on maps.</summary>
public sealed partial class GameManager
{
    public const string ProjectilePoolName = "ProjectilePoolManager";

    private const float CameraReturnSeconds = 0.2f;

    /// <summary>
    /// Grounds 2, 5 and 8 have an enemy; 0, 1, 3 and 4 do not.
    /// </summary>
    public static bool CheckGenerateEnemy(int groundIndex) => groundIndex % 3 == 2;

    /// <returns>The enemy of this ground, if it has one.</returns>
    public SceneObject? EnterNewLand(int groundIndex)
    {
        // The index is checked first, so the template is loaded only for a ground that needs it.
        // Without a template there is no enemy.
        if (!CheckGenerateEnemy(groundIndex)
            || Assets.Load<Template>(RoadEnemy.Address).Recorded("GameManager.EnterNewLand", ResourceLifetimeScope.Scene).Wait()
                is not { } template)
            return null;
        SceneObject enemy = template.Create();
        if (enemy.Get<NormalEnemyStatus>() is { } status)
            status.InitializeEnemy(EnforcementLevel.None);
        return enemy;
    }

    public void AddEnemy(SceneObject enemy) => Run.CurrentEnemies.Add(enemy);

    public void RemoveEnemy(SceneObject enemy) => Run.CurrentEnemies.Remove(enemy);

    public void DeleteAllEnemies()
    {
        int count = 0;
        // The search starts afresh each time, so the loop ends only because a destroyed enemy is
        // no longer found by its tag.
        for (; App.Current.Scenes.FindTagged(EnemyTags.Enemy) is { } enemy; count++)
            enemy.Destroy();
        if (count > 0)
            Log.Info($"已删除{count}个敌人单位");
        else
            Log.Warning("没有找到Tag为Enemy的对象");
    }

    public void DeleteProjectilePool()
    {
        if (App.Current.Scenes.Find(ProjectilePoolName) is { } pool)
            pool.Destroy();
    }

    public void EnterBossScene() => GameInfoManager.Instance.enterBossScene();

    /// <summary>Clears the ground and halts time for the choice at its end.</summary>
    public void EnterFinalLandChoose()
    {
        DeleteAllEnemies();
        DeleteProjectilePool();
        GameInfoManager.Instance.setIsInFinalLand(true);
        if (App.Current.Scenes.Find<PlayerCamera>() is { } camera)
            camera.MoveCamera(null, CameraReturnSeconds);
        Time.Scale = 0;
    }

    public void SelectNextRoom(RoomInfoSO roomInfoSo, bool isDiffucultyUp)
    {
        GameInfoManager.Instance.resetRoomList();
        GameInfoManager.Instance.loadNextScene();
    }

    public void SettleCurrentRoom(RoomInfoSO roomInfoSo) => SelectNextRoom(roomInfoSo, isDiffucultyUp: false);
}
