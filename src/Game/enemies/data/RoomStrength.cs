namespace Game;

/// <summary>The baseline health and the attack value of a room, of which an enemy's rates are percentages.</summary>
public readonly record struct RoomStrength(int Health, int Attack)
{
    private const double HealthGrowthPerRoom = 1.1;

    /// <summary>Of the room that the run is in.</summary>
    public static RoomStrength Current
    {
        get
        {
            GamePlayInfo run = GamePlayInfo.Current;
            return Of(run.GameSaveData.RoomIndex, run.CurrentGameData.EnemyHealthPointParams, run.CurrentGameData.EnemyAttackPointParams);
        }
    }

    /// <summary>
    /// Each list holds a value for each block of seven rooms, and a last one that is added in every room. That may be negative,
    /// which lets a block begin gently and grow fast; still nobody is without life, in whatever room.
    /// </summary>
    public static RoomStrength Of(int roomIndex, IReadOnlyList<int> healthParams, IReadOnlyList<int> attackParams)
    {
        (int block, int step) = Math.DivRem(roomIndex - 1, RoomConfigLoader.RoomsPerZone);
        return new RoomStrength(
            Math.Max(1, (int)(healthParams[^1] + OfBlock(healthParams, block) * Math.Pow(HealthGrowthPerRoom, step))),
            attackParams[^1] + OfBlock(attackParams, block) + step - 1);
    }

    // Rooms beyond the last block are as strong as that block.
    private static int OfBlock(IReadOnlyList<int> values, int block) => values[Math.Clamp(block, 0, Math.Max(0, values.Count - 2))];
}
