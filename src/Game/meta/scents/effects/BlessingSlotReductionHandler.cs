/*
 * Takes blessing slots from the current run on entry, and again when a saved run is loaded,
 * through the registry's ApplyRestoreSafeOnEntry.
 */
namespace HourGlassSpace;

/// <summary>Fewer blessings can be held.</summary>
public sealed class BlessingSlotReductionHandler : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.OnDungeonEntry;

    public MagicScentEffectType EffectType => MagicScentEffectType.BlessingSlotReduction;

    public async Task ApplyOnEntry(float effectValue)
    {
        // The cast drops the fraction: 2.9 takes 2 slots.
        await GamePlayInfo.Current.ReduceBlessingSlotAsync((int)effectValue);
        Log.Info($"[魔香] 剥离之香: 祝福槽位 -{(int)effectValue}");
    }
}
