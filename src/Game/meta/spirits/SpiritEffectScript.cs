namespace Components.ScriptObject.AbstractModel;

/// <summary>What a spirit does at the start of a run: one tier for each of the levels 1, 3, 6 and 9 that it has reached.</summary>
[SharedByCopies]
public abstract partial class SpiritEffectScript
{
    private static readonly GameLocal<bool> isRestoredRun = new(() => false);

    private readonly List<(int Level, Func<Task> Handler)> handlers = [];

    /// <summary>What a spirit gives once is already in a run that was restored.</summary>
    public static bool IsRestoredRun => isRestoredRun.Value;

    public int ActiveSpiritLevel { get; private set; }

    private (int Level, string Name, Func<Task> Effect)[] Tiers =>
        [(1, "Basic", DoBasicEffect), (3, "Level3", DoThreeLevelEffect), (6, "Level6", DoSixLevelEffect), (9, "Level9", DoNineLevelEffect)];

    public static void SetRestoredRun(bool isRestored) => isRestoredRun.Value = isRestored;

    /// <summary>Appends its tiers to the run's start actions, lowest first.</summary>
    public void ActiveSpiritEffect(int spiritLevel, int spiritOid, string spiritName)
    {
        ActiveSpiritLevel = spiritLevel;
        handlers.Clear();
        foreach ((int level, string tier, Func<Task> effect) in Tiers.Where(tier => tier.Level <= spiritLevel))
        {
            Func<Task> handler = CreateSafeStartEffectHandler(tier, spiritOid, spiritName, spiritLevel, effect);
            handlers.Add((level, handler));
            GameManager.Instance.OnStartGameActions += handler;
        }
    }

    public void DeactiveSpiritEffect(int spiritLevel)
    {
        if (GameManager.InstanceOrNull is { } flow)
        {
            foreach ((_, Func<Task> handler) in handlers.Where(tier => tier.Level <= Math.Max(1, spiritLevel)))
                flow.OnStartGameActions -= handler;
        }
        OnSpiritDeactivated();
    }

    protected virtual void OnSpiritDeactivated() { }

    protected virtual Task DoBasicEffect() => Task.CompletedTask;

    protected virtual Task DoThreeLevelEffect() => Task.CompletedTask;

    protected virtual Task DoSixLevelEffect() => Task.CompletedTask;

    protected virtual Task DoNineLevelEffect() => Task.CompletedTask;

    private Func<Task> CreateSafeStartEffectHandler(string tier, int oid, string name, int level, Func<Task> effect) => async () =>
    {
        try
        {
            // The run may have been left during an earlier tier.
            if (GameManager.InstanceOrNull != null)
                await effect();
        }
        catch (Exception failure)
        {
            Log.Error($"[SpiritEffect] OnStartGame effect failed. spiritOid={oid}, spiritName={name}, level={level}, tier={tier}, "
                + $"script={GetType().Name}, error={failure}");
        }
    };
}
