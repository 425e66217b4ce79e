using static Game.MagicScentEffectType;

namespace Game;

/// <summary>Which scents a player lights first: those whose heat costs them least.</summary>
public static class ScentLore
{
    /// <summary>Each entry turns its scent up by a level.</summary>
    private static readonly MagicScentEffectType[] ladder =
    [
        ShopRefreshPenalty, ShopRefreshPenalty, ShopRefreshPenalty, ShopRefreshPenalty,
        ShopPriceIncrease, ShopPriceIncrease, ShopPriceIncrease, ShopPriceIncrease,
        DeckPollution, MonsterHpBonus, MonsterAtkBonus, PlayerMaxHpPenalty, DeckPollution, DeckPollution, RewardChoicesReduction,
        MonsterHpBonus, EnergyCostIncrease, DeckPollution, MonsterAtkBonus, MonsterHpBonus, PlayerMaxHpPenalty, BlessingSlotReduction,
        MonsterHpBonus, RewardChoicesReduction, MonsterAtkBonus, BlessingSlotReduction, EnergyCostIncrease, PlayerMaxHpPenalty,
        EngravingSlotReduction, PlayerMaxHpPenalty, MonsterAtkBonus, BlessingSlotReduction, EngravingSlotReduction,
    ];

    /// <summary>The level of each scent, by its id, for a heat as near to the wanted one as the ladder comes, and never above it.</summary>
    public static Dictionary<long, int> LevelsFor(int heat)
    {
        List<StaticMagicScentDO> scents = [.. MagicScentService.GetAllStatic()];
        Dictionary<long, int> levels = scents.ToDictionary(scent => scent.oid, _ => 0);
        int left = heat;
        foreach (StaticMagicScentDO scent in ladder.Select(effect => scents.Find(scent => scent.effectType == effect)!))
        {
            int level = levels[scent.oid];
            int more = level < scent.maxLevel ? scent.heatValues![level] - scent.heatValues.ElementAtOrDefault(level - 1) : int.MaxValue;
            if (more > left)
                continue;
            left -= more;
            levels[scent.oid]++;
        }
        return levels;
    }
}
