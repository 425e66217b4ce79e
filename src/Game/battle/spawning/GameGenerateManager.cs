namespace Game;

/// <summary>Creates what fills a room: marks, enemies and rewards. A mark or an enemy whose template is missing still plays, without its looks.</summary>
public sealed partial class GameGenerateManager : GameManagerBase<GameGenerateManager>
{
    public const string ENEMY_COMMON_PREFAB_PATH = "EnemyPrefab";
    public const string MarkAddress = "MistNumber";
    private const string RoomSelectAddress = "RoomSelectPanel";
    private const string MarkRewardAddress = "RewardMark";

    /// <summary>Told of each new mark before it gets its values.</summary>
    public Action<MistNumber>? OnBeforeGenerateMistNumberActions;

    /// <summary>Told of each new mark between its values and its look.</summary>
    public Action<MistNumber>? OnGenerateMistNumberActions;
    public readonly EventTriggerPool<EnemyBasicData> OnEnemyGeneratedActions = new();
    public readonly EventTriggerPool<List<MistNumber>> OnGenerateMarkActions = new();

    /// <summary>Keys of items that enemies put among the player's choices: an oid, a blank and a template's name.</summary>
    public readonly HashSet<string> specialChoicePrefabSet = [];
    public readonly HashSet<string> nextChoicePrefabSet = [];

    // TODO: waits for the deck.
    public Task<List<SceneObject>> SpawnMistNumberFromHand(IReadOnlyList<MarkEntity>? handCards) => Task.FromResult<List<SceneObject>>([]);
}
