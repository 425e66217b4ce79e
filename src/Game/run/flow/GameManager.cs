namespace KelmoroScript.SceneSystem;

/// <summary>Leads a run from its start through its rooms to its end, and owns the hooks of that way.</summary>
public sealed partial class GameManager : GameManagerBase<GameManager>
{
    public const int FinalRoomIndex = 35;

    public Action<MistNumber>? OnReceiveMistNumberActions;
    public Action<List<RogueBuffBase>>? OnAbandonRogueBuffActions;
    public readonly EventTriggerPool<EnemyBasicData> OnKillEnemyActions = new();

    public readonly EventTriggerPool<MarkEntity> OnMarkChangedActions = new();

    /// <summary>Awaited one by one just before the run starts.</summary>
    public Func<Task>? OnStartGameActions;

    private bool isSettling;

    /// <summary>The blessing that a first run is sure to be offered, by the faction of its chest.</summary>
    public static IReadOnlyDictionary<BuffType, int> InitialRunGuaranteedBuffOids { get; } = new Dictionary<BuffType, int>
    {
        [BuffType.THUNDER] = 530000,
        [BuffType.FIRE] = 530032,
        [BuffType.NOURISH] = 530069,
    };

    /// <summary>Steps all over the game stop early while this holds.</summary>
    public bool IsRunTerminating => isSettling;

    // TODO: these wait for the run model and the deck.
    public void PlayerDeath() => isSettling = true;
    public void AttackEnemy() { }
    public void HandleNormal(MistNumber mark) { }
    public void HandleElectro(MistNumber mark) { }
    public Task HandleBurn(MistNumber mark) => Task.CompletedTask;
    public Task HandleHeal(MistNumber mark) => Task.CompletedTask;
    public Task<int> HandleLucky(MistNumber mark) => Task.FromResult(1);
    public void HandleBlackened(MistNumber mark) { }
    public Task HandleBoomAsync(MistNumber mark) => Task.CompletedTask;
    public Task PlayChangedMarksFeedbackAsync(IReadOnlyList<int> uids) => Task.CompletedTask;
    public Task KillEnemyAsync(NormalEnemyStatus normalEnemyStatus, string enemyType) => Task.CompletedTask;
    public ColorType GetColorType() => ColorType.Yellow;
    public NumberType GetNumberType() => NumberType.Normal;
    public List<NumberType> GetNumberType(ColorType color) => [];
    public NumberEffect GetNumberEffect() => NumberEffect.Default;
    public MarkEntity GetMarkEntity(int index) => new();
    public bool IsBossRoom() => false;
}
