/*
 * On dungeon entry, looks up the filth item by its id and adds as many of it to the run's
 * container as the effect value says.
 */
namespace HourGlassSpace;

/// <summary>Marks of filth are mixed into the bottle.</summary>
public sealed class DeckPollutionHandler : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.OnDungeonEntry;

    public MagicScentEffectType EffectType => MagicScentEffectType.DeckPollution;

    public async Task ApplyOnEntry(float effectValue)
    {
        // Without the item the scent does nothing, and the entry goes on.
        if (AddressableResourceLoader<ItemSO>.Instance.GetResource(WeaponSlotUICtrl.FilthyMarkOid) is not { } filth)
        {
            Log.Error($"[MagicScent] DeckPollution: item {WeaponSlotUICtrl.FilthyMarkOid} not found");
            return;
        }
        // The fraction is dropped, so 3.7 adds 3.
        await GameManager.Instance.AddToGameContainerBatchAsync(filth, (int)effectValue);
        Log.Info($"[魔香] 污秽之香: 添加 {(int)effectValue} 张[污秽]卡");
    }
}
