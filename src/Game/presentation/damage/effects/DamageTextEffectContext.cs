namespace Game;

/// <param name="SpeedMultiplier">The speed setting, for what runs on real time; scaled time follows it by itself.</param>
public readonly record struct DamageTextEffectContext(DamageTextDisplayController Owner, Label Text, float Damage, float SpeedMultiplier);
