/*
 * Turns a room's parameters into the text of its description. BuildDescription picks a sentence by
 * room type and fits in the rewards, which BuildRewardInfo joins from one phrase per drop. A part
 * with nothing to say becomes an empty string, so callers can append it without testing.
 */
namespace Game;

/// <summary>Says in a sentence what a room holds and pays.</summary>
public static class RoomDescriptionProvider
{
    /// <summary>
    /// The share is a fraction: 0.3 reads as 30%.
    /// </summary>
    private static string Heal => $"恢复 {RewardManager.HealShare * 100:0}% 生命值";

    public static string BuildDescription(RoomSelectParam? param)
    {
        if (param is null)
            return "";
        string reward = BuildRewardInfo(param.ResolvedDrops);
        // Shops and events do not mention the drops, and a type without a sentence falls back to
        // the room's display name.
        return param.RoomType switch
        {
            RoomType.NORMAL => $"迎战{param.NormalEnemyCount}名敌人。{Earned()}",
            RoomType.DUAL_CHALLENGE => $"迎战{param.NormalEnemyCount}名敌人与{param.EliteEnemyCount}名精英。{Earned()}",
            RoomType.ELITE_CHALLENGE => $"迎战{param.EliteEnemyCount}名精英。{Earned(BuildRarityClause(param.RarityBoostPercent))}",
            RoomType.TRADE => "黑市商店，无需战斗。可在此购物，整备后再前进。",
            RoomType.WORKSHOP => $"无需战斗。{Given("，")}离开时{Heal}。",
            RoomType.SPRING => $"无需战斗。{Given("。")}",
            RoomType.LEGENDARY => $"本区域专属特殊遭遇。{Earned()}",
            RoomType.BOSS => $"区域首领，击败即可通关本区域。{Earned()}",
            RoomType.EVENT => "未知的遭遇，无需战斗。抵达后做出你的抉择。",
            _ => param.DisplayName ?? "",
        };

        // Without a reward the whole sentence goes, and the rarity clause with it.
        string Earned(string clause = "") => reward == "" ? "" : $"通关后获得{reward}{clause}。";
        // The caller picks the punctuation, since a workshop's sentence runs on to its heal while
        // a spring's ends there.
        string Given(string stop) => reward == "" ? "" : reward + stop;
    }

    /// <summary>
    /// Empty phrases are dropped before joining, so no joiner is left dangling; null drops give an
    /// empty string.
    /// </summary>
    public static string BuildRewardInfo(IEnumerable<ResolvedDropItem>? drops) =>
        string.Join('与', (drops ?? []).Select(BuildDropPhrase).Where(phrase => phrase != ""));

    /// <param name="rarityBoostPercent">0.25 is 25 percent.</param>
    public static string BuildRarityClause(float rarityBoostPercent) =>
        rarityBoostPercent > 0 ? $"，祝福品质提升 {MathF.Round(rarityBoostPercent * 100)}%" : "";

    /// <summary>
    /// A null drop has no type and so lands in the last case.
    /// </summary>
    public static string BuildDropPhrase(ResolvedDropItem? drop) => drop?.Type switch
    {
        DropType.BUFF => $"一个{Of(drop.BuffType)}祝福",
        DropType.PRAYER_BUFF => $"一个{Of(drop.BuffType)}祈愿祝福",
        DropType.GOLD => $"{RewardManager.CurrencyAmount} 金币",
        DropType.CRYSTAL => $"{RewardManager.CurrencyAmount} 奇物水晶",
        DropType.MARK_ADJUST => "可整备你的刻印牌组",
        DropType.HEAL => Heal,
        DropType.MATERIAL => "炼金材料",
        _ => "",
    };

    /// <summary>
    /// A god without a name leaves out the possessive too, and the phrase speaks of just a
    /// blessing.
    /// </summary>
    private static string Of(BuffType god) => RunningPanelCtrl.GetBuffTypeName(god) is { Length: > 0 } name ? $"{name}的" : "";
}
