namespace Game;

/// <summary>The bar of the owned blessings.</summary>
public sealed class RogueBuffDisplayPanel : Component
{
    // TODO: comes with the blessing bar.
    /// <summary>Null while the bar is not shown.</summary>
    public static RogueBuffDisplayPanel? Instance => null;

    public Task AddBuffSlot(RogueBuffBase buff, Vector3? flyStartPos = null) => Task.CompletedTask;

    public void RemoveBuffSlot(long instanceId) { }

    /// <summary>While this is set, new blessings wait to burst in from there.</summary>
    public Vector3? PrayerBurstOrigin { get; set; }

    public Task FlushPrayerBurstAsync() => Task.CompletedTask;

    public Vector3? GetBuffSlotPosition(long buffInstanceId) => null;

    public Task PlaySlotEffectAsync(long buffInstanceId, BuffEffect buffEffect) => Task.CompletedTask;

    public Task PlaySlotEffectSequentialAsync(long buffInstanceId, BuffEffect first, BuffEffect second) => Task.CompletedTask;

    public Task PlaySlotEffectFullAsync(long buffInstanceId, BuffEffect effect) => Task.CompletedTask;

    public void RefreshSellButtons(bool animated) { }
}
