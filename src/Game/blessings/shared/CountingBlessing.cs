namespace Game;

/// <summary>Counts something, and pays once for each time that the count reaches the threshold.</summary>
public abstract class CountingBlessing(string key, int threshold) : HookedBlessing
{
    /// <summary>A run may be saved between two rewards of one event; a damaged count must not pay for hours.</summary>
    private const int MostRewardsOwed = 10;

    protected virtual int Count
    {
        get => GetParam(key, 0);
        set => Store(key, value);
    }

    protected sealed override (int Done, int Needed) Progress => (Count, threshold);

    /// <summary>The end of its description.</summary>
    protected string Standing => $"当前：{OutOf(Count, threshold)}";

    protected override void PrepareParams() => Count = Math.Clamp(Count, 0, MostRewardsOwed * threshold);

    protected abstract Task RewardAsync();

    // The count drops before each reward: one that fails is not paid again, and one that raises the same event finds it lowered.
    protected async Task CountAsync(int more = 1)
    {
        Count = int.CreateSaturating((long)Count + more);
        while (Count >= threshold)
        {
            Count -= threshold;
            await RewardAsync();
        }
    }
}
