namespace Game;

/// <summary>Raises one of the player's numbers much while it is held, and a little for good when it is used.</summary>
public abstract class HeldStatItem(BuffEffectType raised, float whileHeld, float lasting) : HeldEffectItem
{
    public sealed override BuffEffect? GetReceiveItemEffectPopup() => CreateItemEffectPopup(raised, $"获得效果：\n{Describe(whileHeld)}");

    public sealed override BuffEffect? GetRemoveItemEffectPopup() =>
        CreateItemEffectPopup(raised, $"失去效果：\n{Describe(-whileHeld)}", isPositiveNum: false);

    public sealed override BuffEffect? GetUseItemEffectPopup() =>
        CreateTradePopup(raised, $"失去效果：{Describe(-whileHeld)}", $"获得效果：{Describe(lasting)}");

    protected abstract void Change(float amount);

    /// <summary>The number's name and the amount with its sign.</summary>
    protected abstract string Describe(float amount);

    protected sealed override void StartHoldEffect() => Change(whileHeld);

    protected sealed override void EndHoldEffect() => Change(-whileHeld);

    protected sealed override Task GrantLastingGainAsync()
    {
        Change(lasting);
        return Task.CompletedTask;
    }
}
