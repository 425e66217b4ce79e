namespace HourGlassSpace;

/// <summary>Marks of filth are mixed into the bottle.</summary>
public sealed class DeckPollutionHandler : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.OnDungeonEntry;

    public MagicScentEffectType EffectType => MagicScentEffectType.DeckPollution;

    public async Task ApplyOnEntry(float effectValue)
    {
        const int FilthOid = 220015;
        if (AddressableResourceLoader<ItemSO>.Instance.GetResource(FilthOid) is not { } filth)
        {
            Log.Error($"[MagicScent] DeckPollution: item {FilthOid} not found");
            return;
        }
        await GameManager.Instance.AddToGameContainerBatchAsync(filth, (int)effectValue);
        Log.Info($"[魔香] 污秽之香: 添加 {(int)effectValue} 张[污秽]卡");
    }
}
