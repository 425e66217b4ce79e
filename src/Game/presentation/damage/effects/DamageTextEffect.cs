namespace Game;

/// <summary>Dresses the damage number while it shows a value of its tier. The number restores its own style afterwards.</summary>
public abstract class DamageTextEffect
{
    protected const float ShortestPeriod = 0.05f;

    public bool Enabled { get; init; } = true;

    public virtual void OnShow(DamageTextEffectContext context) { }

    /// <summary>Its tier is being taken off the label.</summary>
    public virtual void OnClear(DamageTextEffectContext context) { }

    public virtual void ModifyTremble(ref float strength, ref float rotation) { }
}
