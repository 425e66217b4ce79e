namespace Game;

/// <summary>The three winged horses that shield their herder, and the last guardian while the herder lives.</summary>
public static class FlyingHorses
{
    private const float HealthShare = 0.2f;

    private static readonly Vector3[] FlyingHorseSpawnOffsets = [new(-1.6f, 0.25f, 0), new(0, 0.25f, 0), new(1.6f, 0.25f, 0)];

    public static void Summon(EnemyUniqueScriptBase master, Template horse, SceneObject root, ParticleEffect? arrival = null)
    {
        foreach (Vector3 offset in FlyingHorseSpawnOffsets)
            master.Summon(horse, root, root.Position + offset, master.Stats.maxHealthPoint * HealthShare, arrival);
        Log.Info($"[{master.GetType().Name}] 召唤了 {FlyingHorseSpawnOffsets.Length} 个神灵飞马");
    }
}
