namespace Game;

/// <summary>Enemies: the common body, the numbers of the table, and the enemy's own part with its script.</summary>
public sealed partial class GameGenerateManager
{
    private static EnemyLocation Location => Run.CurrentGameData.CurrentLocation;

    public SceneObject? SpawnEnemy(int enemyOId, bool fireGeneratedEvent = false)
    {
        if (EnemyDataLoader.GetEnemyData(enemyOId) is not { } record)
        {
            Log.Error($"Failed to spawn enemy: {enemyOId}");
            return null;
        }

        if (TryCreate(ENEMY_COMMON_PREFAB_PATH, $"Failed to load common enemy prefab: {ENEMY_COMMON_PREFAB_PATH}") is not { } enemy)
            enemy = Templates.Create(ENEMY_COMMON_PREFAB_PATH, BuildBareEnemy);
        NormalEnemyStatus data = enemy.Get<NormalEnemyStatus>()!;
        data.Apply(record);
        InitializeSpecialPrefab(enemy, enemyOId);

        if (fireGeneratedEvent)
            InvokeEnemyGeneratedActionsSafely(data).Forget();
        return enemy;
    }

    public SceneObject? SpawnRandomEnemy(bool fireGeneratedEvent = false) =>
        GameInfoManager.Instance.IsBossRoom() ? SpawnBoss(fireGeneratedEvent) : SpawnNormalEnemy(EnemyCategory.Minion, fireGeneratedEvent);

    /// <summary>0 when no enemy of the category lives in the current land.</summary>
    public static int PickEnemyOid(EnemyCategory category) =>
        EnemiesOf(category) is { Count: > 0 } candidates ? Chance.Rules.Pick(candidates).oid : 0;

    /// <summary>Any enemy of the category that lives in the current land.</summary>
    public SceneObject? SpawnNormalEnemy(EnemyCategory category, bool fireGeneratedEvent = false)
    {
        if (PickEnemyOid(category) is > 0 and var oid)
            return SpawnEnemy(oid, fireGeneratedEvent);
        Log.Error($"No enemy available for category: {category} and location: {Location}");
        return null;
    }

    /// <summary>The boss that was announced for the land, or else any of its bosses.</summary>
    public SceneObject? SpawnBoss(bool fireGeneratedEvent = false) =>
        EnemiesOf(EnemyCategory.Boss).Any(boss => boss.oid == Run.CurrentLocationBossOid)
            ? SpawnEnemy(Run.CurrentLocationBossOid, fireGeneratedEvent)
            : SpawnNormalEnemy(EnemyCategory.Boss, fireGeneratedEvent);

    public Task InvokeEnemyGeneratedActionsSafely(EnemyBasicData? enemyData) =>
        enemyData == null ? Task.CompletedTask : Guard.RunAsync(() => OnEnemyGeneratedActions.InvokeTriggers(enemyData));

    private static IReadOnlyList<EnemyJsonData> EnemiesOf(EnemyCategory category) =>
        EnemyDataLoader.GetEnemyDataByCategoryAndLocation(category, Location);

    private static void InitializeSpecialPrefab(SceneObject enemy, int oid) =>
        TryCreate($"{oid}", $"Failed to load special enemy prefab: oid={oid}, key={oid}", enemy);

    private static void BuildBareEnemy(SceneObject root)
    {
        root.Add<NormalEnemyStatus>();
        root.Add<NormalEnemyController>();
    }
}
