/*
 * Builds the text shown once an option has run. BuildResultLines goes through the operations in
 * order and, for each, prefers the lines written in this session, then a summary from the record,
 * then a note that it did not settle. Random operations are opened into the operations of the
 * branch taken. The session's lines and the record share the same keys, from MainResultKey and
 * SubResultKey, so both must be written under the same one.
 */
namespace Game;

// The lines of the result. An operation that ran before a restart can only be summed up from what was saved.
public sealed partial class EventRoomService
{
    /// <summary>
    /// Three outcomes: none granted, some and all. With 2 of 3 granted the line says ×2 and adds
    /// that the bag was full.
    /// </summary>
    private static string FormatGrantItemResult(int oid, string name, int granted, int requested)
    {
        bool isOrb = IsColorConversionOrb(oid);
        if (granted < 1)
            return isOrb ? $"未获得【{name}】（背包已满）" : $"{name}（背包已满，未获得）";
        return (isOrb ? $"获得【{name}】×{granted}" : $"{name} ×{granted}") + (granted < requested ? "（背包已满，部分未获得）" : "");
    }

    /// <summary>
    /// Gives no count, since only the oid is at hand here; an item that can't be found gets a
    /// general word.
    /// </summary>
    private static string FormatSettledGrantItemResult(int oid) => FindItem(oid)?.ObjectName switch
    {
        null => "道具（已结算）",
        var name => IsColorConversionOrb(oid) ? $"【{name}】（已结算）" : $"{name}（已结算）",
    };

    /// <summary>
    /// Null means that no choice was recorded, so the line says neither taken nor declined.
    /// </summary>
    private static string FormatBuffPickResult(bool? isTaken) => isTaken switch
    {
        true => "已选取恩泽祝福",
        false => "已放弃恩泽祝福选取",
        null => "恩泽祝福选取（已结算）",
    };

    /// <summary>For the kinds that always do just what they say.</summary>
    private static string? NumberLine(EventOpData op) => op.op switch
    {
        EventOps.SpendCrystal => $"水晶 -{op.amount}",
        EventOps.GrantGold => $"金币 +{op.amount}",
        EventOps.EnergyGrant when BattleController.IsMerchantMarkContainerActive() =>
            $"水晶 +{op.amount * BattleController.MerchantCrystalPerEnergy}",
        EventOps.EnergyGrant => $"能量 +{op.amount}",
        EventOps.HealPct => op.amount < 100 ? $"恢复{op.amount}%生命值" : "生命值回满",
        EventOps.MaxHpPct or EventOps.CurrentMaxHpPct => $"生命上限 {op.amount:+0;-0}%",
        _ => null,
    };

    /// <summary>
    /// Used for settled operations without lines from this session. The crystals rolled are not in
    /// the record, so 20 with a maximum of 40 is shown as the range 20~40. A grant names the
    /// recorded item and resolves it again only if none was recorded.
    /// </summary>
    private static string? SummaryLine(EventRoomRuntimeData record, EventOpData op, int key) => op.op switch
    {
        EventOps.GrantCrystal => op.amount < op.amountMax ? $"水晶 +{op.amount}~{op.amountMax}（已结算）" : $"水晶 +{op.amount}",
        EventOps.DelayedReward => "水晶返还（已结算）",
        EventOps.GrantItem => FormatSettledGrantItemResult(record.GetRecordedGrantItemOid(key) ?? ResolveGrantItemOid(record, op)),
        EventOps.SpendItem => $"{FindItem(op.oid)?.ObjectName ?? "道具"} -{op.Times}",
        EventOps.MarkAdjust => "刻印整备（已完成）",
        EventOps.MarkFloor => "低值刻印批量提升（已结算）",
        EventOps.BuffPick => FormatBuffPickResult(record.GetRecordedBuffPickResult(key)),
        EventOps.BuffGrantRandom => "随机恩泽祝福（已结算）",
        EventOps.BuffRerollOwned => "恩泽重铸（已结算）",
        EventOps.BuffTag => "恩泽标签强化（已结算）",
        EventOps.PrayerGrant => "祈愿祝福（已结算）",
        _ => NumberLine(op),
    };

    /// <summary>
    /// Names the kind without an amount, because how much of it took effect is not known here.
    /// </summary>
    private static string UnsettledOpLine(EventOpData op) => op.op switch
    {
        EventOps.SpendCrystal => "水晶消耗",
        EventOps.GrantCrystal => "水晶",
        EventOps.DelayedReward => "水晶返还",
        EventOps.GrantGold => "金币",
        EventOps.SpendItem => "道具消耗",
        EventOps.GrantItem => "道具",
        EventOps.HealPct => "生命恢复",
        EventOps.MaxHpPct or EventOps.CurrentMaxHpPct => "生命上限",
        EventOps.EnergyGrant => "能量",
        EventOps.MarkAdjust => "刻印整备",
        EventOps.MarkFloor => "低值刻印提升",
        EventOps.BuffPick => "恩泽祝福选取",
        EventOps.BuffGrantRandom => "随机恩泽祝福",
        EventOps.BuffRerollOwned => "恩泽重铸",
        EventOps.BuffTag => "恩泽标签",
        EventOps.PrayerGrant => "祈愿祝福",
        EventOps.Random => "随机效果",
        _ => "效果",
    } + "（未结算）";

    private void BuildResultLines(EventRoomRuntimeData record, List<EventOpData> ops)
    {
        // Starting from empty lets the lines be built again without doubling them.
        _resultLines.Clear();
        bool isAllSettled = true;
        foreach ((int index, EventOpData op) in ops.Index())
        {
            // The pointer stops short of the end only when even the salvage has failed.
            bool isSettled = index < record.nextOpIndex && !record.IsResultKeyUnsettled(MainResultKey(index));
            // The &= evaluates its right side even when the flag is already false. With && the
            // lines after the first unsettled operation would be lost.
            isAllSettled &= op.op == EventOps.Random
                ? AppendRandomLines(record, op, index, isSettled)
                : AppendOpLines(record, op, MainResultKey(index), isSettled);
        }
        if (!isAllSettled)
            _resultLines.Add("（部分效果未能结算）");
    }

    /// <returns>Whether all of it counts as settled.</returns>
    private bool AppendRandomLines(EventRoomRuntimeData record, EventOpData random, int index, bool isSettled)
    {
        // The branch taken in this session wins; after a restart it comes from the record. Null
        // means that neither knows it.
        int? branch = _randomBranchTaken.TryGetValue(index, out int taken) ? taken : GetPersistedRandomBranchIndex(record, index, random);
        if (branch is null)
        {
            // Without a branch there is nothing to list, so one line stands for the whole, and a
            // single unsettled key beneath it makes all of it unsettled.
            isSettled &= !SubResultKeysOf(index, random).Any(record.IsResultKeyUnsettled);
            _resultLines.Add(isSettled ? "随机效果（已结算）" : UnsettledOpLine(random));
            return isSettled;
        }

        bool isAllSettled = isSettled;
        foreach ((int subIndex, EventOpData op) in random.branches[branch.Value].ops.Index())
        {
            int key = SubResultKey(index, subIndex);
            // True for what ran before this session. If the session started at operation 2,
            // sub-operation 1, then all of operation 1 and sub-operation 0 of operation 2 ran
            // earlier.
            bool ranEarlier = index < _sessionStartOpIndex || index == _sessionStartOpIndex && subIndex < _sessionStartSubOpIndex;
            // A sub-operation that ran earlier counts as settled even if the random operation as a
            // whole does not, unless its own key is marked unsettled.
            isAllSettled &= AppendOpLines(record, op, key, (isSettled || ranEarlier) && !record.IsResultKeyUnsettled(key));
        }
        return isAllSettled;
    }

    private bool AppendOpLines(EventRoomRuntimeData record, EventOpData op, int key, bool isSettled)
    {
        // Null means that the operation did not run in this session, an empty list that it ran and
        // wrote nothing. The difference matters below: a settled operation with an empty list adds
        // no line, and only null leads to a summary.
        List<string>? written = _opResultLines.GetValueOrDefault(key);
        if (written is [_, ..])
            _resultLines.AddRange(written);
        else if (!isSettled)
            _resultLines.Add(UnsettledOpLine(op));
        else if (written is null && SummaryLine(record, op, key) is { } summary)
            _resultLines.Add(summary);
        // Lines already written are shown even for an unsettled operation, but false is still
        // returned, so the closing note about unsettled effects appears.
        return isSettled;
    }
}
