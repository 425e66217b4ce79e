namespace Game;

/// <summary>What an item does. Its content entry names the class and fills its public fields.</summary>
[SharedByCopies]
public abstract class OperationScript
{
    // TODO: the popups and the removal of a used mark come with the items' effects.
    public ItemSO? RuntimeItem { get; private set; }

    public void BindRuntimeItem(ItemSO item) => RuntimeItem = item;

    public abstract Task DoEffectAsync(ItemUseContext context);

    public virtual bool CanUse() => true;

    public virtual void onReceiveEffect() { }

    public virtual void onRemoveEffect() { }

    /// <summary>Runs when the charges have been taken.</summary>
    public virtual Task doAfterEffect() => Task.CompletedTask;
}
