namespace Game;

public readonly record struct DamageTextEffectContext(DamageTextDisplayController Owner, Label Text, float Damage);
