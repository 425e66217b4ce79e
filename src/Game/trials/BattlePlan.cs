namespace Game;

/// <summary>A fight to be set up by the <see cref="BattleArena"/>.</summary>
public sealed record BattlePlan
{
    /// <summary>From 1 to 35: decides the land and the enemy's strength.</summary>
    public int Room { get; init; } = 1;

    /// <summary>Any minion of the land when absent.</summary>
    public int? EnemyOid { get; init; }
    public EnforcementLevel Enforcement { get; init; }
    public int BottleOid { get; init; } = BattleController.MarkContainerOidStandard;

    /// <summary>The deck; the bottle's own marks when absent. Five or fewer are the hand of every turn.</summary>
    public IReadOnlyList<MarkEntity>? Marks { get; init; }

    // The player's numbers; those of a new player when absent.
    public float? HealthPoints { get; init; }
    public float? AttackPower { get; init; }
    public int? Energy { get; init; }

    /// <summary>Granted in this order, before the enemy comes.</summary>
    public IReadOnlyList<int> Blessings { get; init; } = [];

    /// <summary>Put into the bag before the enemy comes; the bag grows to hold them.</summary>
    public IReadOnlyList<int> Items { get; init; } = [];

    /// <summary>The workshop's recipes that count as completed.</summary>
    public IReadOnlyList<int> Recipes { get; init; } = [];

    /// <summary>Shown in place of the one fight; the start ends when it waits for the player.</summary>
    public CombatMapData? Map { get; init; }

    /// <summary>Fights in the run's real scenes; without views there are only the rules and three unseen slots.</summary>
    public bool HasViews { get; init; } = true;

    /// <summary>Hints and speeches are told, and wait for the player. The opening lessons are never given.</summary>
    public bool HearsStories { get; init; }

    /// <summary>Called when all controllers stand and before the enemy comes: the moment to add hooks.</summary>
    public Action? BeforeFight { get; init; }
}
