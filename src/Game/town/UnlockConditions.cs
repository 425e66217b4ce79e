namespace Game;

/// <summary>What has to be done before a recipe or a good is offered. A count below 1 or an empty id asks for nothing.</summary>
/// <param name="ZoneCleared">The land whose guardian has to be beaten, counted from 1.</param>
public sealed record UnlockConditions(int KillCount, string PrerequisiteRecipe, int ZoneCleared)
{
    /// <summary>The kills of all runs.</summary>
    public static int TotalKillCount
    {
        get => CommonMapDataApi.GetNumber(GameManager.TotalKillCountKey);
        set => CommonMapDataApi.Store(GameManager.TotalKillCountKey, value);
    }

    public bool AreMet =>
        TotalKillCount >= KillCount && (PrerequisiteRecipe == "" || AlchemyWorkshopManager.IsCompleted(PrerequisiteRecipe))
        && IsZoneCleared;

    private bool IsZoneCleared => ZoneCleared < 1
        || AchievementIds.ZoneClearAchievementIds.TryGetValue((EnemyLocation)(ZoneCleared - 1), out string? id)
            && AchievementTrigger.IsUnlocked(id);

    public static UnlockConditions? Read(TownRow row) => row.Exists
        ? new UnlockConditions(row["killCount"].Integer ?? 0, row["prerequisiteRecipe"].Text ?? "", row["zoneCleared"].Integer ?? 0)
        : null;
}
