namespace Game;

/// <summary>Acts exactly once for each copy in the bag, whatever its charges. Using it gives that up for a small lasting gain.</summary>
public abstract class HeldEffectItem : OperationScript
{
    public sealed override Task DoEffectAsync(ItemUseContext context)
    {
        onRemoveEffect();
        return GrantLastingGainAsync();
    }

    public sealed override void onReceiveEffect()
    {
        if (RuntimeItem is not { isHoldEffectOn: false } item)
            return;
        item.isHoldEffectOn = true;
        StartHoldEffect();
    }

    public sealed override void onRemoveEffect()
    {
        if (RuntimeItem is not { isHoldEffectOn: true } item)
            return;
        item.isHoldEffectOn = false;
        EndHoldEffect();
    }

    public sealed override void onRestoreEffect()
    {
        RuntimeItem!.isHoldEffectOn = true;
        ResumeHoldEffect();
    }

    // A copy that outlives its use, as when a blessing gave the charge back, is held again.
    public sealed override Task doAfterEffect()
    {
        if (GamePlayInfo.Current.DungeonInventoryConsumables.Contains(RuntimeItem!))
            onReceiveEffect();
        return Task.CompletedTask;
    }

    protected abstract void StartHoldEffect();

    protected abstract void EndHoldEffect();

    /// <summary>For an effect that the saved numbers of the player do not bring back.</summary>
    protected virtual void ResumeHoldEffect() { }

    protected abstract Task GrantLastingGainAsync();

    /// <summary>What is lost, above what is gained.</summary>
    protected static BuffEffect? CreateTradePopup(BuffEffectType type, string lost, string gained) => CreateItemEffectPopup(
        type, $"{ColorizeItemEffectText(type, lost, isPositiveNum: false)}\n{ColorizeItemEffectText(type, gained)}");
}
