namespace Game;

/// <summary>What a <see cref="DamageTrial"/> did to which file, and what went wrong afterwards.</summary>
public sealed record DamageResult(ulong Seed, DataFile File, string Damage, IReadOnlyList<string> Faults);

/// <summary>The kinds of files in the data folder.</summary>
public enum DataFile
{
    Save,
    Run,
    Preferences,
    Telemetry,
}
