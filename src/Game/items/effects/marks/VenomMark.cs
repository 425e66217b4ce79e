namespace Game;

/// <summary>A mark that hurts when it is settled, and then gives its place in the run to a weaker one.</summary>
public abstract class VenomMark(float harm, int? weakerOid) : OperationScript
{
    public override async Task DoEffectAsync(ItemUseContext context)
    {
        if (harm > 0)
            await Player.ModifyHealthPoints(-harm);
        MarkLifecycleResult removal = await PermanentlyRemoveSourceAsync(context, MarkLifecycleReason.Consumable);
        if (removal.Succeeded && weakerOid is { } oid && AddressableResourceLoader<ItemSO>.Instance.GetResource(oid) is { } weaker)
            GameManager.Instance.AddToGameContainer(weaker);
    }
}
