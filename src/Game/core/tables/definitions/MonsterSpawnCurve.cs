namespace Components.ScriptObject.DungeonSO;

/// <summary>When the waves of a dungeon come and how large they are.</summary>
public abstract class MonsterSpawnCurve
{
    public abstract float CalculateSpawnTime(int waveIndex);

    public abstract int CalculateSpawnCount(int waveIndex);
}
