namespace Narrative;

/// <summary>Tells the blackboard what the conditions of storylets ask about the run: its enemy, land, blessings and speed.</summary>
public sealed class NarrativeRunContext : Component
{
    public const string RunCountKey = "run.count";
    public const string EnemyKey = "run.enemy";
    public const string ZoneKey = "run.zone";
    public const string BlessingsKey = "run.blessings";
    public const string SpeedKey = "run.speed";

    public static void NoteBlessings() => NarrativeDataBlackboard.Instance.Set(BlessingsKey, GamePlayInfo.Current.OwnedBuffs.Count());

    protected override void OnCreated() => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(Note);

    private static Task Note(EnemyBasicData enemy)
    {
        NarrativeDataBlackboard.Instance.Set(EnemyKey, enemy.oid);
        NarrativeDataBlackboard.Instance.Set(ZoneKey, (int)GamePlayInfo.Current.CurrentGameData.CurrentLocation);
        NarrativeDataBlackboard.Instance.Set(SpeedKey, SettingsUIPanelCtrl.LoadSavedAnimSpeed());
        return Task.CompletedTask;
    }
}
