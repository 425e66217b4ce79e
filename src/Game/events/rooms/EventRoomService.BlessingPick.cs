namespace Game;

// The operation in which the player chooses a blessing. The end of its claim moves the pointer on and saves.
public sealed partial class EventRoomService
{
    private const string FamilyMostHeld = "MOST_HELD";

    /// <param name="buffSelected">Whether a blessing was taken; absent when that is not known.</param>
    public void OnEventBuffClaimCompleted(bool? buffSelected)
    {
        if (CurrentRecord is not { phase: EventRoomRuntimeData.PhaseExecuting } record)
            return;
        if (buffSelected is { } isTaken)
            record.RecordBuffPickResult(record.CurrentResultKey, isTaken);
        _opResultLines[record.CurrentResultKey] = [FormatBuffPickResult(buffSelected)];
        record.Advance();
        record.pendingBuffType = -1;
    }

    private static BuffType? GetWantedFamily(string? name)
    {
        if (FamilyMostHeld.Equals(name, StringComparison.OrdinalIgnoreCase))
            return OwnedFamilies().GroupBy(family => family).MaxBy(held => held.Count())?.Key;
        BuffType? named = Named<BuffType>(name);
        if (named is null && !string.IsNullOrEmpty(name))
            Log.Warning($"[EventRoomService] Unknown buff family '{name}'; falling back to default roll.");
        return named;
    }

    private static void CancelBuffClaim()
    {
        if (RewardManager.InstanceOrNull is { } rewards)
            rewards.CancelEventBuffClaim();
    }

    /// <summary>Tags the blessing that a finished choice has brought, also when the game was closed in between.</summary>
    /// <returns>What it has done, in the player's words.</returns>
    private static async Task<string?> SettleOwedTagAsync(EventRoomRuntimeData record)
    {
        if (record is not { pendingBuffType: < 0, owedTag: { Length: > 0 } name, buffIdsBeforePick: { } before })
            return null;
        record.ForgetOwedTag();
        if (OwnedGraceBuffs().FindLast(buff => !before.Contains(buff.InstanceId)) is not { } picked)
            return null;
        if (RogueTagBasic.CreateByTypeName(name) is not { } tag)
        {
            Log.Warning($"[EventRoomService] Unknown tagPicked '{name}'; skipped.");
            return null;
        }
        using (GameSaveData.SuppressAutoCheckpoints())
            await picked.AddTagEffect(tag);
        if (!IsContextGone(record))
            SaveProgress();
        return FormatTagResult(picked, name);
    }

    private async Task RunBuffPickAsync(EventRoomRuntimeData record, EventOpData op)
    {
        int key = record.CurrentResultKey;
        if (record.pendingBuffType < 0)
            record.pendingBuffType = (int)(GetStandIn(record, op) ?? ResolvePickBuffType(op));
        var family = (BuffType)record.pendingBuffType;
        if (!string.IsNullOrEmpty(op.tagPicked))
        {
            record.owedTag = op.tagPicked;
            record.buffIdsBeforePick = OwnedGraceBuffs().ConvertAll(buff => buff.InstanceId);
        }

        RewardManager.Instance.BeginEventBuffClaim(family);
        HidePanelContent();
        await Flow.OpenBuffSelectItemForEvent(family, ParseRarity(op.rarity), op.strict, op.rarityBoost / 100f);
        if (IsContextGone(record))
        {
            CancelBuffClaim();
            return;
        }

        if (record.CurrentResultKey == key)
        {
            Log.Warning("[EventRoomService] BUFF_PICK closed without claim completion; cancelling claim and advancing op pointer.");
            CancelBuffClaim();
            record.MarkResultKeyUnsettled(key);
            record.Advance();
            record.pendingBuffType = -1;
            record.ForgetOwedTag();
            SaveProgress();
        }
        if (await SettleOwedTagAsync(record) is { } line)
            _opResultLines[key].Add(line);
        // A choice that the new blessing opens must not be taken for the next claim of this event.
        await WaitForChoicesAsync();
    }
}
