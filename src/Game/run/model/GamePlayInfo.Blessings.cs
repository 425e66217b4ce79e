/*
 * Keeps the blessings of the run in one dictionary for graces and one for divine blessings, and
 * the prayers in a separate queue that takes no slot. The lookups by kind choose the matching
 * dictionary or capacity. Capacity changes go through one setter for each kind, which raises the
 * shared event only on a real change, while the resets write the values without raising it.
 */
namespace KelmoroScript.Model;

// Owned blessings and their slots.
public sealed partial class GamePlayInfo
{
    /// <summary>Raised with the numbers of grace and of divine slots.</summary>
    public static EventTriggerPool<int, int> OnRogueBuffCapacityChangedEvent => listeners.Value.CapacityChanged;

    /// <summary>The graces, then the divine blessings.</summary>
    public IEnumerable<RogueBuffBase> OwnedBuffs => SelectedGraceBuffDict.Values.Concat(SelectedDivineBuffDict.Values);

    /// <summary>
    /// Ids below 1 count as not owned, even if a blessing carries one.
    /// </summary>
    public bool HasOwnedBuffOid(int oid) => oid >= 1 && OwnedBuffs.Any(buff => buff.oId == oid);

    /// <summary>The owned blessings of a kind; null for the kinds that take no slot.</summary>
    public Dictionary<long, RogueBuffBase>? GetRuntimeBuffDict(BuffLogicType kind) => kind switch
    {
        BuffLogicType.GraceBuff => SelectedGraceBuffDict,
        BuffLogicType.DivineBuff => SelectedDivineBuffDict,
        _ => null,
    };

    public int GetBuffCapacity(BuffLogicType kind) => kind switch
    {
        BuffLogicType.GraceBuff => MaxGraceBuffNum,
        BuffLogicType.DivineBuff => MaxDivineBuffNum,
        _ => 0,
    };

    /// <summary>An id that no other blessing of this run has.</summary>
    public long IssueBuffInstanceId()
    {
        // Hands out the current number and stores the following one in the save too: at 7 it
        // returns 7, and both counters become 8.
        long id = NextBuffInstanceId++;
        GameSaveData.NextBuffInstanceId = NextBuffInstanceId;
        return id;
    }

    public Task ChangeGraceBuffCapacityAsync(int delta) => SetGraceBuffCapacityAsync(MaxGraceBuffNum + delta);

    public Task ChangeDivineBuffCapacityAsync(int delta) => SetDivineBuffCapacityAsync(MaxDivineBuffNum + delta);

    /// <summary>Takes grace slots away, but never the last.</summary>
    public Task ReduceBlessingSlotAsync(int reduction) => SetGraceBuffCapacityAsync(Math.Max(1, MaxGraceBuffNum - reduction));

    /// <summary>
    /// Null is skipped, so the result of a record's conversion can be passed on unchecked.
    /// </summary>
    public void RecordPrayerBuff(RogueBuffBase? buff)
    {
        if (buff is not null)
            SelectedPreyerBuffs.Enqueue(buff);
    }

    /// <summary>
    /// Clears first, so that a second call does not double the queue, and keeps the order of the
    /// save.
    /// </summary>
    public void RebuildPrayerBuffHistory()
    {
        SelectedPreyerBuffs.Clear();
        foreach (Buff saved in GameSaveData.SelectedPrayerBuffs)
            RecordPrayerBuff(RogueBuffBase.FromRecord(saved));
    }

    private async Task SetGraceBuffCapacityAsync(int value)
    {
        // An unchanged value returns before the event, so listeners hear of real changes only.
        if (value == MaxGraceBuffNum)
            return;
        MaxGraceBuffNum = value;
        await NotifyRogueBuffCapacityChangedAsync();
    }

    private async Task SetDivineBuffCapacityAsync(int value)
    {
        if (value == MaxDivineBuffNum)
            return;
        MaxDivineBuffNum = value;
        await NotifyRogueBuffCapacityChangedAsync();
    }

    /// <summary>
    /// Stays silent while a fresh run is being prepared; the new capacities are stored all the
    /// same.
    /// </summary>
    private async Task NotifyRogueBuffCapacityChangedAsync()
    {
        if (!GameInfoManager.IsPreparingFreshRunState)
            await OnRogueBuffCapacityChangedEvent.InvokeTriggers(MaxGraceBuffNum, MaxDivineBuffNum);
    }

    /// <summary>
    /// Writes the consumable field and not its property, so the listeners of OnMaxConsumableChanged
    /// are not called.
    /// </summary>
    private void ResetRuntimeSlotCaps()
    {
        maxConsumableNum = DefaultMaxConsumableNum;
        MaxGraceBuffNum = DefaultMaxGraceBuffNum;
        MaxDivineBuffNum = DefaultMaxDivineBuffNum;
    }

    /// <summary>
    /// Restarts the id counter only here and not in the save; Reset creates new save data before it
    /// calls this.
    /// </summary>
    private void ResetBlessings()
    {
        SelectedGraceBuffDict.Clear();
        SelectedDivineBuffDict.Clear();
        SelectedPreyerBuffs.Clear();
        NextBuffInstanceId = 1;
        OpenBuffType = BuffType.DEFAULT;
        OpenBuffLogicType = BuffLogicType.GraceBuff;
        OpenBuffRarity = RogueBuffRarity.Default;
        OpenBuffStrictRarity = false;
        OpenBuffRarityBoost = 0;
        OpenBuffRandNum = DefaultOpenBuffRandNum;
    }
}
