namespace Game;

/// <summary>The three winged horses that shield their herder, and the last guardian while the herder lives.</summary>
public static class FlyingHorses
{
    private const float HealthShare = 0.2f;
    private const float FlyingHorseOverflowLayerYOffset = 0.8f;

    private static readonly Vector3[] FlyingHorseSpawnOffsets = [new(-1.6f, 0.25f, 0), new(0, 0.25f, 0), new(1.6f, 0.25f, 0)];

    /// <summary>Horses beyond the first three stand in rows above them.</summary>
    public static Vector3 GetFlyingHorseSpawnOffset(int index)
    {
        (int row, int place) = Math.DivRem(index, FlyingHorseSpawnOffsets.Length);
        return FlyingHorseSpawnOffsets[place] + row * FlyingHorseOverflowLayerYOffset * Vector3.UnitY;
    }

    public static void Summon(EnemyUniqueScriptBase master, Template horse, SceneObject root, ParticleEffect? arrival = null)
    {
        float health = master.Stats.maxHealthPoint * HealthShare;
        for (int index = 0; index < FlyingHorseSpawnOffsets.Length; index++)
            master.Summon(horse, root, root.Position + GetFlyingHorseSpawnOffset(index), health, arrival);
        Log.Info($"[{master.GetType().Name}] 召唤了 {FlyingHorseSpawnOffsets.Length} 个神灵飞马");
    }
}
