namespace HourGlassSpace;

public enum MagicScentEffectTiming { OnEnemyGenerated = 0, OnDungeonEntry = 1, OnPlayerAction = 2, Passive = 3 }

/// <summary>What one kind of scent does. It keeps no state, so one serves every run.</summary>
public interface IMagicScentEffectHandler
{
    MagicScentEffectTiming Timing { get; }

    MagicScentEffectType EffectType { get; }

    void ApplyToEnemy(EnemyBasicData enemy, float effectValue) { }

    Task ApplyOnEntry(float effectValue) => Task.CompletedTask;
}
