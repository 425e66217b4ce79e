namespace Narrative;

/// <summary>Tells the blackboard which enemy the player meets and in which land, for the conditions of storylets.</summary>
public sealed class NarrativeRunContext : Component
{
    public const string RunCountKey = "run.count";
    public const string EnemyKey = "run.enemy";
    public const string ZoneKey = "run.zone";

    protected override void OnCreated() => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(Note);

    private static Task Note(EnemyBasicData enemy)
    {
        NarrativeDataBlackboard.Instance.Set(EnemyKey, enemy.oid);
        NarrativeDataBlackboard.Instance.Set(ZoneKey, (int)GamePlayInfo.Current.CurrentGameData.CurrentLocation);
        return Task.CompletedTask;
    }
}
