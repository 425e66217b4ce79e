namespace Game;

/// <summary>Starts a buff that lasts for a time. While the same one is running, its time begins anew.</summary>
public class BasicConsumableBuffScript : OperationScript
{
    public int buffPrefabOid;

    public override bool IsOfUse => !BuffManager.Instance.NoteTimed().Exists(running => running.Oid == buffPrefabOid);

    public override Task DoEffectAsync(ItemUseContext context)
    {
        if (AddressableResourceLoader<BasicPropertiesBuff>.Instance.GetResource(buffPrefabOid) is { } buff)
            BuffManager.Instance.AddBuff(buff);
        return Task.CompletedTask;
    }
}
