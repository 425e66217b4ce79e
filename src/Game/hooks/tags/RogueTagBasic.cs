namespace Game;

/// <summary>A tag on an owned blessing. It is saved with the blessing and ends with it.</summary>
public abstract class RogueTagBasic : TagBasic
{
    public RogueBuffBase? OwnerBuff { get; private set; }

    public static RogueTagBasic? CreateByTypeName(string? typeName)
    {
        RogueTagBasic? tag = typeName switch
        {
            nameof(VoidEnergy) => new VoidEnergy(),
            nameof(Golden) => new Golden(),
            nameof(GreatPower) => new GreatPower(),
            nameof(FlowFlush) => new FlowFlush(),
            _ => null,
        };
        if (tag is null)
            Log.Warning($"[RogueTagBasic] 未登记的Tag类型：{typeName}，读档时无法重建");
        return tag;
    }

    public void BindOwner(RogueBuffBase owner) => OwnerBuff = owner;

    public virtual Task receivingEffect() => Task.CompletedTask;

    public virtual Task removingEffect() => Task.CompletedTask;

    /// <summary>After a restart. A tag whose effect is already in the saved values does nothing here.</summary>
    public virtual Task restoreEffect() => receivingEffect();

    public Task GainNormalCrystalAsync(int amount) => CrystalGainPresenter.GainNormalFromBuffAsync(amount, OwnerBuff);

    public Task GainExtraCrystalAsync(int amount) => CrystalGainPresenter.GainExtraFromTagAsync(amount, OwnerBuff);
}
