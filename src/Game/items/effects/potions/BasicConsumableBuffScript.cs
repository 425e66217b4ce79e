namespace Game;

/// <summary>Starts a buff that lasts for a time; when it is already running, its time starts again.</summary>
public class BasicConsumableBuffScript : OperationScript
{
    public int buffPrefabOid;

    public override Task DoEffectAsync(ItemUseContext context)
    {
        if (AddressableResourceLoader<BasicPropertiesBuff>.Instance.GetResource(buffPrefabOid) is { } buff)
            BuffManager.Instance.AddBuff(buff);
        return Task.CompletedTask;
    }
}
