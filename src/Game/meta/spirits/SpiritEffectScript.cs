namespace Components.ScriptObject.AbstractModel;

/// <summary>What a spirit does at the start of a run, by its level.</summary>
[SharedByCopies]
public abstract class SpiritEffectScript
{
    // TODO: the four tiers and their place among the run's start actions come with the spirits' effects.
    private static readonly GameLocal<bool> isRestoredRun = new(() => false);

    public int ActiveSpiritLevel { get; private set; }

    /// <summary>What a spirit gives once is already in a run that was restored.</summary>
    protected static bool IsRestoredRun => isRestoredRun.Value;

    public static void SetRestoredRun(bool isRestored) => isRestoredRun.Value = isRestored;

    public void ActiveSpiritEffect(int level, SpiritSO.SpiritType type, int oid, string name) => ActiveSpiritLevel = level;

    public void DeactiveSpiritEffect(int level, SpiritSO.SpiritType type) => OnSpiritDeactivated();

    protected virtual void OnSpiritDeactivated() { }
}
