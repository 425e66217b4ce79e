namespace Game;

/// <summary>Starts a buff that lasts for a time. It is kept while the same buff is running, which would gain nothing by a second.</summary>
public class BasicConsumableBuffScript : OperationScript
{
    public int buffPrefabOid;

    public override string RefusalText => "上一份的劲还没过去";

    public override bool CanUse() => !BuffManager.Instance.NoteTimed().Exists(running => running.Oid == buffPrefabOid);

    public override Task DoEffectAsync(ItemUseContext context)
    {
        if (AddressableResourceLoader<BasicPropertiesBuff>.Instance.GetResource(buffPrefabOid) is { } buff)
            BuffManager.Instance.AddBuff(buff);
        return Task.CompletedTask;
    }
}
