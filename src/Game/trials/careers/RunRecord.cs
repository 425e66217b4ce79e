namespace Game;

/// <summary>All that the figures of balance need to know of one run.</summary>
public sealed class RunRecord
{
    public RunReport Report { get; set; } = null!;

    public int BottleOid { get; set; }

    /// <summary>What the player reached for the first time since the run before set out.</summary>
    public IReadOnlyList<string> News { get; set; } = [];

    /// <summary>What lay unspent in the town when it set out.</summary>
    public int Gold { get; set; }

    public int Heat { get; set; }

    /// <summary>Whose chest it began with.</summary>
    public BuffType? FirstGod { get; set; }

    public List<FightRecord> Fights { get; } = [];

    /// <summary>The names of the blessings that it took, each with the room in which it first did.</summary>
    public Dictionary<string, int> Blessings { get; } = [];

    public EnemyJsonData? Killer => !Report.IsWon && Fights is [.., { IsWon: false } last] ? last.Enemy : null;
}
