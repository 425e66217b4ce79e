using static BuffSystem.BuffLogicType;

namespace Game;

// A run lacks the gods who were left out at the hatch, and may have taken all that another had to give. Who gives in their
// place is settled when the event opens: the option says so before it is paid, and what it says comes.
public sealed partial class EventRoomService
{
    /// <summary>The god whose blessings the operation offers or grants.</summary>
    private static BuffType GiverOf(EventRoomRuntimeData record, EventOpData op) =>
        GetStandIn(record, op) ?? (IsWantedGodAble(op) ? GetWantedFamily(op.family)!.Value : RollGiver(op));

    private static BuffType? GetStandIn(EventRoomRuntimeData? record, EventOpData op) =>
        string.IsNullOrEmpty(op.family) ? null : record?.GetStandIn(StandInKey(op));

    private static BuffType RollGiver(EventOpData op)
    {
        List<BuffType> unable = [.. Enum.GetValues<BuffType>().Where(god => god != BuffType.DEFAULT && !CanGive(god, op))];
        return IsPrayer(op) ? GameInfoManager.Instance.GetPrayerBuffType(unable) : GameInfoManager.Instance.GetBuffType(unable);
    }

    private static bool IsWantedGodAble(EventOpData op) => GetWantedFamily(op.family) is { } wanted && CanGive(wanted, op);

    private static bool CanGive(BuffType god, EventOpData op)
    {
        RogueBuffRarity rarity = ParseRarity(op.rarity);
        return Flow.HasSelectableBuffForRequest(god, IsPrayer(op) ? PrayerBuff : GraceBuff, rarity, rarity, op.strict);
    }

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
                || GetStandIn(record, op) is not null || IsWantedGodAble(op))
                continue;
            record.RecordStandIn(StandInKey(op), RollGiver(op));
            hasChanged = true;
        }
        return hasChanged;
    }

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
