namespace Components.ScriptObject.AbstractModel;

/// <summary>What a spirit does at the start of a run, by its level.</summary>
[SharedByCopies]
public abstract class SpiritEffectScript
{
    // TODO: the four tiers and their place among the run's start actions come with the spirits' effects.
    public int ActiveSpiritLevel { get; private set; }

    public void ActiveSpiritEffect(int level, SpiritSO.SpiritType type, int oid, string name) => ActiveSpiritLevel = level;

    public void DeactiveSpiritEffect(int level, SpiritSO.SpiritType type) => OnSpiritDeactivated();

    protected virtual void OnSpiritDeactivated() { }
}
