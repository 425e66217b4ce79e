/*
 * Lowers the player's maximum health on dungeon entry, then brings current health back within it.
 */
namespace HourGlassSpace;

/// <summary>The player loses a share of the basic maximum health.</summary>
public sealed class PlayerMaxHpPenaltyHandler : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.OnDungeonEntry;

    public MagicScentEffectType EffectType => MagicScentEffectType.PlayerMaxHpPenalty;

    public async Task ApplyOnEntry(float effectValue)
    {
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        // The value is a share, so 0.2 is passed on as -0.2.
        player.ModifyMaxHealthPoints(-effectValue);
        // The difference is negative here: 80 health under a maximum of 60 changes by -20.
        if (player.healthPoints > player.maxHealthPoints)
            await player.ModifyHealthPoints(player.maxHealthPoints - player.healthPoints);
        player.NormalizeHealthPointsToWholeValues();
        Log.Info($"[魔香] 凋零之香: 玩家最大HP -{effectValue * 100:F0}%, 最大生命值获得量 -{effectValue * 100:F0}%");
    }
}
