/*
 * Answers the questions asked before an option may run. IsOptionUnlockedEffective decides whether
 * it is open, RefusalOf whether it can be paid and its items received, and CanExecuteOption joins
 * both with the state of the room. Unlock conditions come down to one comparison: CountFor turns
 * the condition into a number, which must reach Required. The answers are worked out anew at each
 * call from the run, the player and the save, so none may be kept across a change.
 */
namespace Game;

// Whether an option is unlocked, seen, affordable and receivable. Nothing here changes the run.
public sealed partial class EventRoomService
{
    private const string BagIsFull = "背包已满，无法获得更多物品";

    /// <summary>
    /// Before a RogueManager exists this is an empty list, so callers can count without a null
    /// check.
    /// </summary>
    public static List<RogueBuffBase> OwnedGraceBuffs() =>
        RogueManager.InstanceOrNull is { } blessings ? blessings.getRogueBuffList(BuffLogicType.GraceBuff) : [];

    /// <summary>
    /// A missing option or one without a condition counts as unlocked, since IsUnlockSatisfied
    /// takes null as met.
    /// </summary>
    public static bool IsOptionUnlocked(EventOptionDefinition? option) => IsUnlockSatisfied(option?.unlock);

    /// <summary>
    /// The null arm must come first, as the later arms read the condition. AnyOf calls back into
    /// this method for its parts and is not met when its list is empty. Attack is compared here and
    /// not in CountFor because its threshold can differ by land.
    /// </summary>
    public static bool IsUnlockSatisfied(EventUnlockData? unlock) => unlock?.type switch
    {
        _ when unlock is null => true,
        EventConditions.AnyOf => unlock.anyOf.Exists(IsUnlockSatisfied),
        EventConditions.AttackGte => Player.attackPower >= ResolveZoneScaledAmount(unlock.amounts, unlock.Required),
        _ => CountFor(unlock) >= unlock.Required,
    };

    /// <summary>
    /// The single family and the list are merged, so data may use either or both. Names that don't
    /// parse are dropped, and a repeated one counts once.
    /// </summary>
    public static HashSet<BuffType> ParseUnlockFamilies(EventUnlockData unlock) =>
        [.. unlock.families.Prepend(unlock.family).Select(Named<BuffType>).OfType<BuffType>()];

    /// <summary>Where every option is locked, the first that is not hidden counts as unlocked.</summary>
    public static bool IsOptionUnlockedEffective(EventDefinition? definition, int index)
    {
        // An index outside the list, or no definition at all, ends here as locked.
        if (definition?.options.ElementAtOrDefault(index) is not { } option)
            return false;
        // The fallback keeps an event from having no open option. With three locked options of
        // which the first is hidden, index 1 opens; if all are hidden, FindIndex gives -1 and Max
        // turns it into 0. A single option that is truly unlocked switches the fallback off for
        // the others.
        return IsOptionUnlocked(option)
            || index == Math.Max(0, definition.options.FindIndex(one => !one.IsHidden))
            && !definition.options.Exists(other => other != option && IsOptionUnlocked(other));
    }

    /// <summary>
    /// A hidden option appears once it counts as unlocked, so the fallback can reveal one too.
    /// </summary>
    public static bool IsOptionVisible(EventDefinition? definition, int index) =>
        definition?.options.ElementAtOrDefault(index) is { } option && (!option.IsHidden || IsOptionUnlockedEffective(definition, index));

    /// <summary>
    /// Reads the option's own list; a cost inside a random branch is not part of the price.
    /// </summary>
    public static int GetOptionCrystalCost(EventOptionDefinition option) => OpsOf(option, EventOps.SpendCrystal).Sum(op => op.amount);

    public static bool CanAffordCrystals(EventOptionDefinition option) => Run.CrystalCount >= GetOptionCrystalCost(option);

    /// <summary>
    /// Costs are grouped by item before comparing. Two operations that take 2 and 1 of the same
    /// item need 3 in the bag, though each alone would pass with 2. The amounts held are summed
    /// over all stacks.
    /// </summary>
    public static bool CanAffordItems(EventOptionDefinition option) => OpsOf(option, EventOps.SpendItem).GroupBy(op => op.oid)
        .All(spent => HeldItems(spent.Key).Sum(item => item.collapseNum) >= spent.Sum(op => op.Times));

    public static bool CanAffordOption(EventOptionDefinition option) => CanAffordCrystals(option) && CanAffordItems(option);

    /// <summary>Only an option that costs something is refused for a full bag.</summary>
    public static bool CanReceiveGrantedItems(EventOptionDefinition option) =>
        !option.ops.Exists(op => op.op is EventOps.SpendCrystal or EventOps.SpendItem) || HasSlotsFor(option.ops);

    /// <summary>What the player would hear on choosing an option that can't be paid or received.</summary>
    public static string? RefusalOf(EventOptionDefinition option)
    {
        // The order sets which reason is heard when several apply: crystals, then items, then the
        // bag. Null means that nothing stands in the way.
        if (!CanAffordCrystals(option))
            return "水晶不足";
        if (!CanAffordItems(option))
            return "所需道具不足";
        return CanReceiveGrantedItems(option) ? null : BagIsFull;
    }

    public static bool HasAnyPlayableOption(EventDefinition definition) =>
        definition.options.Index().Any(one => IsOptionUnlockedEffective(definition, one.Index) && RefusalOf(one.Item) is null);

    /// <summary>The entry of the land that the run is in; the last one serves all later lands.</summary>
    public static int ResolveZoneScaledAmount(List<int>? amounts, int fallback) =>
        amounts is [_, ..] ? amounts[Math.Clamp((int)GetCurrentZone(), 0, amounts.Count - 1)] : fallback;

    /// <returns>Null for a condition that counts no kills.</returns>
    public static (int Current, int Required)? GetZoneKillProgress(EventUnlockData? unlock) =>
        unlock is { type: EventConditions.ZoneEliteKills or EventConditions.ZoneEnforcedKills }
            ? (Math.Min(CountFor(unlock), unlock.Required), unlock.Required) : null;

    /// <summary>
    /// Choosing is refused while an execution belongs to the current event context, and outside the
    /// choosing phase. Those refusals and a locked option are silent; the toast is for an option
    /// that is open but can't be paid or received.
    /// </summary>
    public bool CanExecuteOption(int index, bool showFailureToast)
    {
        if (IsEventContextCurrent(_executing) || CurrentRecord is not { phase: EventRoomRuntimeData.PhaseChoosing }
            || GetCurrentEventDefinition() is not { } definition || !IsOptionUnlockedEffective(definition, index))
            return false;
        // The index is in range here, because the unlock check above is false for any other.
        string? refusal = RefusalOf(definition.options[index]);
        if (refusal is not null && showFailureToast)
            UiPresentTool.showSystemToast(refusal).Forget();
        return refusal is null;
    }

    private static bool HasSlotsFor(List<EventOpData> ops)
    {
        // A bag over its limit counts as having no free slot. Other items need one slot per copy,
        // so granting 3 with 2 slots free fails, while a list that grants nothing needs 0 and
        // passes even with a full bag.
        int freeSlots = Math.Max(0, Run.MaxConsumableNum - Run.DungeonInventoryConsumables.Count);
        return freeSlots >= ops.Where(op => op.op == EventOps.GrantItem).Sum(SlotsFor);

        // Shop orbs share one slot, however many they are.
        static int SlotsFor(EventOpData op) =>
            op.oid != ItemSO.ShopOrbOid || SelectsColorMost(op) ? op.Times : HeldItems(op.oid).Count > 0 ? 0 : 1;
    }

    /// <summary>The operations of an option, with those of all their branches.</summary>
    private static IEnumerable<EventOpData> AllOpsOf(EventOptionDefinition option) =>
        option.ops.SelectMany(op => op.branches.SelectMany(branch => branch.ops).Prepend(op));

    /// <summary>
    /// Looks at the top level only; AllOpsOf is the one that also enters branches.
    /// </summary>
    private static IEnumerable<EventOpData> OpsOf(EventOptionDefinition option, string kind) => option.ops.Where(op => op.op == kind);

    private static List<ItemSO> HeldItems(int oid) => Run.DungeonInventoryConsumables.FindAll(item => item.oId == oid);

    /// <summary>How much the player has of what the condition asks for.</summary>
    private static int CountFor(EventUnlockData unlock)
    {
        List<MarkEntity> marks = Run.RunMarkEntities;
        // A bomb or a filthy mark has neither a value nor a colour of its own.
        List<MarkEntity> numbered = marks.FindAll(MarkModificationPolicy.CanModify);
        // For MarkValueCount, amount is the highest value that still counts and Required is how
        // many such marks are needed. BuffFamilyCount counts blessings, so two of one listed
        // family give 2, where BuffFamilyDistinct would give 1.
        return unlock.type switch
        {
            EventConditions.CrystalGte => Run.CrystalCount,
            EventConditions.MarkCount => marks.Count,
            EventConditions.MarkValueCount => numbered.Count(mark => mark.markNumber <= unlock.amount),
            EventConditions.MarkColorCount => MostAlike(numbered.Select(mark => mark.colorType).Where(color => color != ColorType.None)),
            EventConditions.MarkNumberType => Named<NumberType>(unlock.effect) is { } type
                ? marks.Count(mark => mark.numberType.Contains(type))
                : None($"Unknown mark number type '{unlock.effect}' in unlock condition."),
            EventConditions.MarkEffect => Named<NumberEffect>(unlock.effect) is { } effect
                ? marks.Count(mark => mark.numberEffect == effect)
                : None($"Unknown mark effect '{unlock.effect}' in unlock condition."),
            EventConditions.BuffFamilyCount => OwnedFamilies().Count(ParseUnlockFamilies(unlock).Contains),
            EventConditions.BuffFamilyDistinct => OwnedFamilies().Distinct().Count(),
            EventConditions.BuffFamilySame => MostAlike(OwnedFamilies()),
            EventConditions.TaggedBuffCount => OwnedGraceBuffs().Count(buff => buff.tags.Count > 0),
            EventConditions.ZoneEliteKills => KillsInZone(Save.KilledEliteEnemies),
            EventConditions.ZoneEnforcedKills => KillsInZone(Save.KilledEnforcedEnemies),
            _ => None($"Unknown unlock type '{unlock.type}'; option stays locked."),
        };

        // Bad data is logged and counts as 0 instead of stopping the event.
        static int None(string fault)
        {
            Log.Warning($"[EventRoomService] {fault}");
            return 0;
        }
    }

    private static IEnumerable<BuffType> OwnedFamilies() => OwnedGraceBuffs().Select(buff => buff.rogueType);

    /// <summary>
    /// The size of the largest group of equals: red, red, blue gives 2. DefaultIfEmpty supplies a
    /// 0, without which Max would throw on an empty sequence.
    /// </summary>
    private static int MostAlike<T>(IEnumerable<T> things) where T : notnull =>
        things.CountBy(thing => thing).Select(alike => alike.Value).DefaultIfEmpty().Max();

    /// <summary>
    /// Kills made in other zones don't count, so progress is judged by the current zone alone.
    /// </summary>
    private static int KillsInZone(List<KilledEnemyData> kills) =>
        kills.Where(kill => kill.location == GetCurrentZone()).Sum(kill => kill.count);
}
