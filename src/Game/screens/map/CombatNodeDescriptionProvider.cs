/*
 * Turns a map node into glossary entries. A reward node is described by the drops of the current
 * room, an enemy node by its enemy's record, its enforcement and its colour. The room is asked for
 * at each use and nothing is kept here, so the answers follow the current room even for a node of
 * an earlier map.
 */
namespace Game;

/// <summary>What a node of the map gives, as cards of the glossary.</summary>
public static class CombatNodeDescriptionProvider
{
    private const string ItemColor = "#B070FF";

    private static readonly Color baseColor = new(1, 0.84f, 0.2f);
    private static readonly Color enforcedColor = new(1, 0.5f, 0);
    private static readonly Color superColor = new(1, 0.25f, 0.25f);

    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();

    /// <summary>
    /// Null when the node has no enemy, that is for an oid of zero or less; callers must expect it.
    /// </summary>
    public static EnemyJsonData? RecordOf(CombatMapNode node) =>
        node.SelectedEnemyOid > 0 ? EnemyDataLoader.GetEnemyData(node.SelectedEnemyOid) : null;

    public static List<ResolvedDropItem> DropsOf(CombatMapNode rewardNode) => rewardNode.RewardChoice == CombatMapRewardChoice.Prayer
        ? GameInfoManager.ConvertToSinglePrayerDrop(Room.DropItems)
        : Room.DropItems;

    /// <summary>
    /// A reward node yields exactly one entry. Another node yields the special item first, then the
    /// rows of drops, and an empty list when it has neither.
    /// </summary>
    public static List<GlossaryEntry> BuildDropEntries(CombatMapNode node)
    {
        if (node.IsRewardNode)
            return [Entry("通关奖励", DescribeReward(node), baseColor)];
        List<GlossaryEntry> entries = [];
        ItemSO? item = SpecialDropOf(node);
        if (item is not null)
            entries.Add(Entry(item.ObjectName, string.IsNullOrEmpty(item.description) ? item.ObjectName : item.description, ItemColor));
        // The rows come from an iterator, so they are gathered first to see whether there are any;
        // without rows the entry is left out.
        if (DropRows(node, item).ToList() is { Count: > 0 } rows)
            entries.Add(new() { displayName = "掉落物", color = baseColor, iconRows = rows, revealPolicy = GlossaryRevealPolicy.Immediate });
        return entries;
    }

    public static List<GlossaryEntry> BuildEnforceEntries(CombatMapNode node)
    {
        // Shows only what the multiplier adds: 1.5 becomes +50%.
        string bonus = $"+{MathF.Round((EnforcementConfig.GetMultiplier(node.Enforcement) - 1) * 100)}%";
        return node.Enforcement switch
        {
            EnforcementLevel.Enforced => [Entry("强化", bonus, enforcedColor)],
            EnforcementLevel.SuperEnforced => [Entry("超强化", bonus, superColor)],
            _ => [],
        };
    }

    /// <summary>
    /// A null or empty reward text falls through to a general sentence, which differs for a trade
    /// room.
    /// </summary>
    private static string DescribeReward(CombatMapNode node) => RoomDescriptionProvider.BuildRewardInfo(DropsOf(node)) switch
    {
        { Length: > 0 } reward => $"通关后获得{reward}。",
        _ => Room.RoomType == RoomType.TRADE ? "前往黑市商店。" : "通关后获得奖励。",
    };

    public static ItemSO? SpecialDropOf(CombatMapNode node)
    {
        // Enforcement goes before colour: the colour is asked only when enforcement gives no drop,
        // so a node has one special item at most. A node without a record counts as colourless.
        bool drops = EnemyExtraDropService.TryGetEnforcementDropOid(node.Enforcement, out int oid)
            || EnemyExtraDropService.TryGetColorDropOid(RecordOf(node)?.enemyColor ?? ColorType.None, out oid);
        return drops ? AddressableResourceLoader<ItemSO>.Instance.GetResource(oid) : null;
    }

    private static IEnumerable<GlossaryIconRow> DropRows(CombatMapNode node, ItemSO? item)
    {
        Sprite crystal = Sprites.Get($"item/{Currencies.CrystalOid}");
        EnemyJsonData? record = RecordOf(node);
        if (record is not null)
        {
            yield return new("奇物水晶", $"x{record.dropCrystalCount}", crystal);
            yield return new("金币", $"x{record.dropGoldCount}", Sprites.Get($"item/{Currencies.GoldOid}"));
        }
        // The item's row takes the place of the bonus row. Extra crystals are listed only for a
        // yellow enemy that is not enforced and has no special item.
        if (item is not null)
            yield return new($"<color={ItemColor}>{item.ObjectName}</color>", "x1", item.imageUI);
        else if (record is { enemyColor: ColorType.Yellow } && node.Enforcement == EnforcementLevel.None)
            yield return new("额外奇物水晶", $"x{EnemyExtraDropService.YellowBonusCrystalAmount}", crystal);
    }

    private static GlossaryEntry Entry(string name, string definition, Color color) =>
        new() { displayName = name, definition = definition, color = color };
}
