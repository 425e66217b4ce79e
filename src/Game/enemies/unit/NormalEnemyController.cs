namespace Game;

/// <summary>
/// One enemy unit in a battle, and the one surface through which the game touches it. Its numbers and its view stand on the same
/// object; the script that decides its skills stands below it and answers the five hooks.
/// </summary>
public sealed partial class NormalEnemyController : Component
{
    /// <summary>The pause after each hop of a chained hit.</summary>
    public const int ChainBlinkGateMs = 360;

    private static readonly GameLocal<Action<NormalEnemyController, float>?> anyEnemyDamaged = new(() => null);

    [NotCopied] public Func<Task> PrepareAction = () => Task.CompletedTask;
    [NotCopied] public Func<Task> AntiSelectAction = () => Task.CompletedTask;
    [NotCopied] public Func<Task> CleanOnDeathAction = () => Task.CompletedTask;

    /// <summary>After a hit, with the damage that landed.</summary>
    [NotCopied] public Func<float, Task> OnAttackAction = _ => Task.CompletedTask;

    /// <summary>Rewrites the damage of a hit while the armour is broken.</summary>
    [NotCopied] public Func<float, Task<float>> BreakArmorAction = Task.FromResult;

    /// <summary>The child that the player chose to hit first.</summary>
    public SubChildEnemy? SelectedChild;

    private readonly HashSet<Task> pendingChildHitPresentationTasks = [];
    private bool hasHitPresentationSinceLastEnemyAction;

    /// <summary>Set only while a hit of the player is taken off the hit points, so that the view shows that hit with its weight.</summary>
    private DamageImpactTier? pendingPlayerDamageImpactTier;

    /// <summary>Damage has landed on a unit or on its children.</summary>
    public static event Action<NormalEnemyController, float> OnAnyEnemyDamaged
    {
        add => anyEnemyDamaged.Value += value;
        remove => anyEnemyDamaged.Value -= value;
    }

    public EnemyStatus currentStatus { get; set; } = EnemyStatus.Attack;

    public OrderedDictionary<EnemyStatusType, EnemyDescription> CurrentStatusDict { get; } = [];

    public EnemyActionType CurrentActionType { get; set; } = EnemyActionType.Attack;

    /// <summary>The damage that the intent shows.</summary>
    public int CurrentDamage { get; set; }

    /// <summary>What the info panel shows.</summary>
    public List<EnemyDescription> EnemyDescriptions { get; } = [];

    /// <summary>The living summoned units, oldest first.</summary>
    public List<SubChildEnemy> ChildEnemys { get; } = [];

    public NormalEnemyStatus BasicData { get; private set; } = null!;

    /// <summary>There from <see cref="InitUniqueScript"/> on.</summary>
    public EnemyUniqueScriptBase UniqueScript { get; private set; } = null!;

    /// <summary>The view; the unit fights as well without one.</summary>
    public RunningEnemySlotUICtrl? EnemyEffect => Object.Get<RunningEnemySlotUICtrl>();

    /// <summary>Binds view and script. A unit that brought no script fights with the plain one.</summary>
    public async Task InitUniqueScript()
    {
        UniqueScript = Object.GetInChildren<EnemyUniqueScriptBase>(includeInactive: true) is { } own
            ? own
            : new SceneObject("PlainScript", Object).Add<EnemyUniqueScriptBase>();
        if (EnemyEffect is { } view)
        {
            view.InitUI(BasicData.enemyColor, BasicData.enemyName, BasicData.chainCount, BasicData.maxHealthPoint, BasicData.healthPoint,
                BasicData.currentArmor, CurrentStatusDict, EnemyDescriptions, CurrentActionType, CurrentDamage,
                BasicData.initialEnforcementLevel);
            if (view.spriteRenderer != null)
                view.spriteRenderer.Object.GetOrAdd<ParentEnemyTapTarget>().Bind(this);
        }
        BasicData.OnHealthPointChanged += HandleHealthPointChanged;
        BasicData.OnCurrentArmorChanged += HandleArmorChanged;
        BasicData.OnEnemyColorChanged += HandleEnemyColorChanged;
        CatalogService.MarkDiscovered(BasicData.oid);
        await UniqueScript.SetController(this);
    }

    /// <summary>The prepare step: attacks are placed and the player's hand is drawn.</summary>
    public Task BeforeSelectedLogic() => PrepareAction();

    /// <summary>The attack step.</summary>
    public Task AfterSelectLogic() => AntiSelectAction();

    /// <summary>Passes an item's named action on to the script, which ignores names that it does not know.</summary>
    public async Task SpecialAction(string name, params object[] args)
    {
        foreach (Func<string, object[], Task> handler in UniqueScript.SpecialAction?.GetInvocationList() ?? [])
            await handler(name, args);
    }

    /// <summary>Waits until the hits since its last action have been shown; false when there were none.</summary>
    public async Task<bool> WaitForHitPresentationsBeforeEnemyActionAsync()
    {
        if (!hasHitPresentationSinceLastEnemyAction)
            return false;
        hasHitPresentationSinceLastEnemyAction = false;
        List<Task> hits = [.. pendingChildHitPresentationTasks];
        pendingChildHitPresentationTasks.Clear();
        if (EnemyEffect is { } view)
            hits.Add(view.WaitForHitPresentationCompleteAsync());
        await Task.WhenAll(hits);
        return true;
    }

    protected override void OnCreated() => BasicData = Object.GetOrAdd<NormalEnemyStatus>();

    protected override void OnDisabled()
    {
        BasicData.OnHealthPointChanged -= HandleHealthPointChanged;
        BasicData.OnCurrentArmorChanged -= HandleArmorChanged;
        BasicData.OnEnemyColorChanged -= HandleEnemyColorChanged;
        hasHitPresentationSinceLastEnemyAction = false;
        pendingPlayerDamageImpactTier = null;
        pendingChildHitPresentationTasks.Clear();
    }

    private void HandleHealthPointChanged(float maxHp, float finalHp, float changeValue)
    {
        if (EnemyEffect is { } view)
            view.SyncHP(maxHp, finalHp, changeValue, pendingPlayerDamageImpactTier ?? DamageImpactTier.Tier1);
    }

    private void HandleArmorChanged(float armor)
    {
        if (EnemyEffect is { } view)
            view.SyncArmor(armor);
    }

    private void HandleEnemyColorChanged(ColorType color)
    {
        if (EnemyEffect is { } view)
            view.SyncColor(color);
        SyncConditions();
    }
}
