namespace Game;

/// <summary>Creates what fills a room: marks, enemies and rewards. Marks and enemies play even without their templates.</summary>
public sealed partial class GameGenerateManager : GameManagerBase<GameGenerateManager>
{
    public const string ENEMY_COMMON_PREFAB_PATH = EnemyTemplates.Common;
    public const string MarkAddress = "MistNumber";
    public const string MarkRewardAddress = "RewardMark";
    private const string RoomSelectAddress = RoomSelectController.Address;

    /// <summary>Told of each new mark before it gets its values.</summary>
    public Action<MistNumber>? OnBeforeGenerateMistNumberActions;

    /// <summary>Told of each new mark between its values and its look.</summary>
    public Action<MistNumber>? OnGenerateMistNumberActions;
    public readonly EventTriggerPool<EnemyBasicData> OnEnemyGeneratedActions = new();
    public readonly EventTriggerPool<List<MistNumber>> OnGenerateMarkActions = new();

    /// <summary>Keys of items that enemies put among the player's choices: an oid, a blank and a template's name.</summary>
    public readonly HashSet<string> specialChoicePrefabSet = [];
    public readonly HashSet<string> nextChoicePrefabSet = [];

    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>Loads what every room needs; the catalog keeps it for the rest of the game.</summary>
    public Task LoadCommonPrefab()
    {
        Load(MarkAddress, "mist number");
        Load(RoomSelectAddress, "room select");
        for (DropType type = DropType.BUFF; type <= DropType.MATERIAL; type++)
            Load(RewardAddressOf(type), "reward");
        return Task.CompletedTask;

        static void Load(string address, string kind)
        {
            if (Assets.Get<Template>(address) is null)
                Log.Error($"Failed to load {kind} prefab: {address}");
        }
    }

    /// <summary>One object for each mark, in the hand's order.</summary>
    public Task<List<SceneObject>> SpawnMistNumberFromHand(IReadOnlyList<MarkEntity>? handCards)
    {
        List<SceneObject> marks = [.. handCards?.Select(SpawnMarkObject).Select(PutIntoHand) ?? []];
        if (handCards is null)
            Log.Warning("[GameGenerateManager] 手牌数据为空，跳过刻印UI生成。");
        else if (marks.Count == 0)
            Log.Info("[GameGenerateManager] 本回合没有可生成的刻印UI。");
        else
            Log.Info($"[GameGenerateManager] 使用新牌组系统生成 {marks.Count} 个刻印UI（MistNumber预制体）");
        return Task.FromResult(marks);
    }

    public void AddSpecialChoicePrefab(string prefabPath) => specialChoicePrefabSet.Add(prefabPath);

    public void RemoveSpecialChoicePrefab(string prefabPath) => specialChoicePrefabSet.Remove(prefabPath);

    public void AddNextMustDropChoicePrefab(string prefabPath) => nextChoicePrefabSet.Add(prefabPath);

    public void RemoveNextMustDropChoicePrefab(string prefabPath) => nextChoicePrefabSet.Remove(prefabPath);

    private static SceneObject PutIntoHand(SceneObject spawned)
    {
        if (MarkDeckUIController.InstanceOrNull is { } deckView)
            spawned.SetParent(deckView.Container, keepPlace: false);
        return spawned;
    }

    private SceneObject SpawnMarkObject(MarkEntity card, int index)
    {
        if (TryCreate(MarkAddress, $"[GameGenerateManager] Failed to load mist number prefab: {MarkAddress}") is not { } spawned)
            spawned = Templates.Create(MarkAddress, BuildBareMark);
        spawned.Name = $"MistNumber-{index}";
        Fill(spawned.Get<MistNumber>()!, card, index);
        return spawned;
    }

    private static void BuildBareMark(SceneObject root)
    {
        root.Add<MistNumber>();
        DraggableMarkCtrl.Build(root);
    }

    private void Fill(MistNumber mark, MarkEntity card, int index)
    {
        Guard.Run(OnBeforeGenerateMistNumberActions, mark);
        mark.TakeValues(card, index);
        if (Run.MarkHideProbability > 0 && Chance.Rules.Chance(Run.MarkHideProbability))
            mark.isVisible = false;
        Guard.Run(OnGenerateMistNumberActions, mark);
        mark.ShowValues();
    }

    /// <summary>Nothing, and the complaint in the log, when the template is missing or cannot be built.</summary>
    private static SceneObject? TryCreate(string address, string complaint, SceneObject? parent = null)
    {
        SceneObject? created = null;
        if (Assets.Exists<Template>(address))
            Guard.Run(() => created = Assets.Get<Template>(address)?.Create(parent));
        if (created == null)
            Log.Error(complaint);
        return created;
    }
}
