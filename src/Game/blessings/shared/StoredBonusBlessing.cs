namespace Game;

/// <summary>Keeps a bonus by which it multiplies every attack. It never falls below what it began with.</summary>
public abstract class StoredBonusBlessing(string key, float initial, float most = float.MaxValue) : HookedBlessing
{
    public float StoredBonus => InRange(GetParam(key, initial));

    public sealed override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(StoredBonus);

    protected sealed override void PrepareParams() => SetParam(key, StoredBonus);

    /// <returns>By how much it has changed.</returns>
    protected float GrowSilently(float step)
    {
        float before = StoredBonus;
        Store(key, InRange(before + step));
        return StoredBonus - before;
    }

    protected Task GrowAsync(float step)
    {
        float grown = GrowSilently(step);
        return MathF.Abs(grown) < Negligible ? Task.CompletedTask : SayStep(grown);
    }

    private float InRange(float bonus) => Math.Clamp(bonus, initial, most);
}
