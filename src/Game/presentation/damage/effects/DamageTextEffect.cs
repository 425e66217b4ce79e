namespace Game;

/// <summary>Dresses the damage number while it shows a value of its tier. The number takes all of it off again by itself.</summary>
public abstract class DamageTextEffect
{
    public virtual void OnShow(DamageTextEffectContext context) { }

    public virtual void ModifyTremble(ref float strength, ref float rotation) { }
}
