using static BuffSystem.BuffLogicType;

namespace Game;

// A run lacks the gods who were left out at the hatch, and may have taken all that another had to give. Who gives in their
// place is settled when the event opens: the option says so before it is paid, and what it says comes.
public sealed partial class EventRoomService
{
    /// <summary>Some of their prayers take from the player, who has not asked for them.</summary>
    private static readonly IReadOnlyList<BuffType> TakingGods = [BuffType.CHAOS, BuffType.FIRE, BuffType.SPACE];

    /// <summary>The god whose blessings a choice offers.</summary>
    public static BuffType ResolvePickBuffType(EventOpData op)
    {
        if (GetWantedFamily(op.family) is not { } wanted)
            return RollGiver(op);
        if (CanGive(wanted, op))
            return wanted;
        Log.Info($"[EventRoomService] Family '{wanted}' has no selectable buffs this run; falling back to default roll.");
        return RollGiver(op);
    }

    /// <summary>The god who is asked for a prayer; any of them for none.</summary>
    public static BuffType ResolvePrayerBuffType(EventOpData op)
    {
        if (string.IsNullOrEmpty(op.family))
            return BuffType.DEFAULT;
        if (Named<BuffType>(op.family) is { } wanted)
            return wanted;
        Log.Warning($"[EventRoomService] Unknown prayer family '{op.family}'; falling back to random prayer.");
        return BuffType.DEFAULT;
    }

    private static BuffType? GetStandIn(EventRoomRuntimeData? record, EventOpData op) =>
        string.IsNullOrEmpty(op.family) ? null : record?.GetStandIn(StandInKey(op));

    /// <summary>One who still has what the option promises, as long as there is any.</summary>
    private static BuffType RollGiver(EventOpData op)
    {
        List<BuffType> able = GodsWho(god => HasPromised(god, op)) is [_, ..] keeping ? keeping : GodsWho(god => CanGive(god, op));
        if (IsPrayer(op) && able.Except(TakingGods).ToList() is [_, ..] gentle)
            able = gentle;
        List<BuffType> unable = GodsWho(god => !able.Contains(god));
        return IsPrayer(op) ? GameInfoManager.Instance.GetPrayerBuffType(unable) : GameInfoManager.Instance.GetBuffType(unable);
    }

    private static List<BuffType> GodsWho(Func<BuffType, bool> does) =>
        [.. Enum.GetValues<BuffType>().Where(god => god != BuffType.DEFAULT && does(god))];

    private static bool IsWantedGodAble(EventOpData op) => GetWantedFamily(op.family) is { } wanted && CanGive(wanted, op);

    private static bool CanGive(BuffType god, EventOpData op)
    {
        RogueBuffRarity rarity = ParseRarity(op.rarity);
        return Flow.HasSelectableBuffForRequest(god, IsPrayer(op) ? PrayerBuff : GraceBuff, rarity, rarity, op.strict);
    }

    /// <summary>Whether the god can give without falling back to a lower rarity.</summary>
    private static bool HasPromised(BuffType god, EventOpData op) =>
        Flow.HasSelectableBuffForRequest(god, IsPrayer(op) ? PrayerBuff : GraceBuff, ParseRarity(op.rarity), strictRarity: true);

    private static bool IsPrayer(EventOpData op) => op.op == EventOps.PrayerGrant;

    /// <summary>The same for all that an event gives of one god.</summary>
    private static int StandInKey(EventOpData op) => 2 * (int)(GetWantedFamily(op.family) ?? BuffType.DEFAULT) + (IsPrayer(op) ? 1 : 0);

    /// <returns>Whether the record has changed.</returns>
    private static bool EnsureStandIns(EventRoomRuntimeData record, EventDefinition definition)
    {
        bool hasChanged = false;
        foreach (EventOpData op in definition.options.SelectMany(AllOpsOf))
        {
            if (op.op is not (EventOps.BuffPick or EventOps.PrayerGrant) || string.IsNullOrEmpty(op.family)
                || GetStandIn(record, op) is not null || IsWantedGodAble(op) || !CanAnyGive(op))
                continue;
            record.RecordStandIn(StandInKey(op), IsPrayer(op) ? RollGiver(op) : ResolvePickBuffType(op));
            hasChanged = true;
        }
        return hasChanged;
    }

    private static bool CanAnyGive(EventOpData op) => GodsWho(god => CanGive(god, op)).Count > 0;

    /// <summary>Whether the god who gives, or whoever may, has only lower rarities left than the one that is promised.</summary>
    private static bool IsPromisedRarityGone(EventOpData op) =>
        (GetStandIn(CurrentRecord, op) ?? GetWantedFamily(op.family)) is { } giver
            ? !HasPromised(giver, op)
            : GodsWho(god => HasPromised(god, op)).Count == 0;

    private static string? TellStandIn(EventOpData op)
    {
        if (GetStandIn(CurrentRecord, op) is not { } giver)
            return null;
        string reason = GetWantedFamily(op.family) is not { } wanted ? "你还没有恩泽祝福"
            : IsInRun(wanted) ? $"{RunningPanelCtrl.GetBuffTypeName(wanted)}已没有可给的祝福"
            : $"这一局没有{RunningPanelCtrl.GetBuffTypeName(wanted)}";
        return $"{reason}，由{RunningPanelCtrl.GetBuffTypeName(giver)}赐福";
    }

    private static bool IsInRun(BuffType god) => Save.SelectedBuffTypes.Contains(god);
}
