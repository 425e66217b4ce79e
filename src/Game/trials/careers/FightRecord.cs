namespace Game;

/// <summary>One fight of a <see cref="RunRecord"/>.</summary>
/// <param name="HadFearedItem">The player came to it with something that is meant for a guardian.</param>
public sealed record FightRecord(int Room, EnemyJsonData Enemy, bool HadFearedItem)
{
    private const float NoticeableLoss = 3;

    public int Turns { get; set; }

    public bool IsWon { get; set; }

    /// <summary>How far the player's hit points fell below those that they began it with.</summary>
    public float HealthLost { get; set; }

    /// <summary>What it cost, to order fights from the best to the worst.</summary>
    public (bool IsLost, int Turns, float HealthLost) Toll => (!IsWon, Turns, HealthLost);

    public bool IsWorseThan(FightRecord other) =>
        other.IsWon && (!IsWon || Turns > other.Turns || HealthLost >= other.HealthLost + NoticeableLoss);
}
