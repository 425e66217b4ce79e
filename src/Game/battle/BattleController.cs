namespace Game;

/// <summary>Runs the fights of a room as a chain of states.</summary>
public sealed partial class BattleController : GameManagerBase<BattleController>
{
    // TODO: the states wait for the run model and the deck.
    private static readonly GameLocal<MistNumber?> draggingMark = new(() => null);
    private readonly Dictionary<int, KillCurrencyGainPresentation> pendingKillCurrencyPresentations = [];

    public Func<bool, Task>? EnemyAttackAction;
    public NormalEnemyController? currentEnemy;
    public bool isCombatMapActive;

    public static MistNumber? DraggingMark { get => draggingMark.Value; set => draggingMark.Value = value; }
    public bool IsWaitingForPlayer => false;

    public static Task ConsumeEnergyByContainer(int consumeValue) => Task.CompletedTask;
    public BattleState GetCurrentState() => BattleState.Default;
    public NormalEnemyController? getCurrentEnemys() => currentEnemy;
    public void RegisterCombatResolution(Task? resolutionTask) { }
    public Task GenerateMark() => Task.CompletedTask;
    public Task<bool> DealDamageToPlayer(int damage) => Task.FromResult(false);
}
