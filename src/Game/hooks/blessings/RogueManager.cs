namespace RogueFramework;

/// <summary>Every blessing that the player gains or loses passes through here. What is owned stands in the run and in its save.</summary>
public sealed partial class RogueManager : GameManagerBase<RogueManager>
{
    /// <summary>
    /// Raised for a lasting blessing before it has its slot, for a prayer after it has acted. A listener that fails does not
    /// cost the player the blessing.
    /// </summary>
    public readonly EventTriggerPool<RogueBuffBase> ReceiveBuffAction = new();

    /// <summary>Raised while the blessing is still owned.</summary>
    public readonly EventTriggerPool<RogueBuffBase> LostBuffAction = new();

    /// <summary>They have been gained and wait for their listeners; what a listener brings must not take their slots.</summary>
    private readonly List<RogueBuffBase> arriving = [];

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static GameSaveData Save => Run.GameSaveData;

    public bool CanAddRogueBuff(RogueBuffBase? buff) =>
        buff is not null && (Run.GetRuntimeBuffDict(buff.rogueLogicType) is null || HasFreeSlot(buff));

    /// <summary>Grants a blessing. A prayer acts at once; a lasting one that finds no free slot becomes crystals.</summary>
    /// <param name="startPos">Where in the world its flight to the bar begins.</param>
    /// <param name="isSwap">Another was given up for it, whose place it gets even on a bar that holds more than its capacity.</param>
    public async Task<RogueBuffAddResult> AddRogueBuff(
        RogueBuffBase? buff, bool allowDuplicate = false, Vector3? startPos = null, bool isSwap = false)
    {
        if (buff is null)
            return RogueBuffAddResult.Invalid;
        if (!allowDuplicate && IsOwned(buff))
            return RogueBuffAddResult.DuplicateOwned;
        SetUp(buff);
        CatalogService.Unlock(buff.oId);

        if (buff.rogueLogicType == BuffLogicType.PrayerBuff)
        {
            if (allowDuplicate || !TrySkipDuplicatePrayerApply(buff))
                await PrayAsync(buff);
            return RogueBuffAddResult.Added;
        }

        if (!isSwap && !HasFreeSlot(buff))
        {
            await ConvertToCrystalsAsync(buff, startPos);
            return RogueBuffAddResult.SlotFullConverted;
        }
        arriving.Add(buff);
        await ReceiveBuffAction.InvokeTriggersSafely(buff);
        arriving.Remove(buff);
        addSelectBuffToGameInfo(buff);
        AchievementTrigger.OnBuffAcquired(buff);
        await ShowAsOwnedAsync(buff, startPos);
        return RogueBuffAddResult.Added;
    }

    /// <summary>A grant that is over at once: no reveal, no event, and no crystals when it finds no slot.</summary>
    public bool AddExtraRogueBuff(RogueBuffBase? buff)
    {
        if (buff is null || IsOwned(buff))
            return false;
        SetUp(buff);
        if (buff.rogueLogicType == BuffLogicType.PrayerBuff)
        {
            if (TrySkipDuplicatePrayerApply(buff))
                return true;
            buff.OnApplyEffect().Forget();
            RecordPrayer(buff);
            return true;
        }
        if (!HasFreeSlot(buff))
            return false;
        addSelectBuffToGameInfo(buff);
        ShowAsOwnedAsync(buff, null).Forget();
        return true;
    }

    /// <summary>Puts a saved blessing back into its slot. It may get a new id, which its record must then take over.</summary>
    public bool RestoreRogueBuff(RogueBuffBase? buff)
    {
        if (buff is null)
            return false;
        GiveOwnId(buff);
        Save.NextBuffInstanceId = Run.NextBuffInstanceId;
        if (buff.RuntimeOrder == RogueBuffBase.Unordered)
            buff.RuntimeOrder = GetNextBuffOrderIndex(buff.rogueLogicType);
        Own(buff);
        ShowAsOwnedAsync(buff, null).Forget();
        return true;
    }

    /// <summary>Takes the blessing away at once. The task is that of the listeners.</summary>
    public Task removeRogueBuff(RogueBuffBase? buff)
    {
        if (buff is null)
            return Task.CompletedTask;
        Task lost = LostBuffAction.InvokeTriggersSafely(buff);
        BuffManager.Instance.RemoveBuff(buff);
        OwnedLike(buff).Remove(buff.InstanceId);
        Save.GetSavedBuffList(buff.rogueLogicType)
            ?.RemoveAll(record => buff.InstanceId > 0 ? record.InstanceId == buff.InstanceId : record.Oid == buff.oId);
        NormalizeBuffOrderForType(buff.rogueLogicType);

        if (RogueBuffDisplayPanel.Instance is { } bar)
            Guard.Run(bar.RemoveBuffSlot, buff.InstanceId);
        if (SystemTagManager.InstanceOrNull is { } systemTags)
            systemTags.OnBuffRemoved(buff.oId);
        foreach ((long id, RogueBuffBase left) in OwnedLike(buff))
            Log.Info($"Key: {id}, Value: {left.ObjectName}");
        return lost;
    }

    /// <summary>The owned blessings of a kind, in the player's order.</summary>
    public List<RogueBuffBase> getRogueBuffList(BuffLogicType kind) =>
        [.. (Run.GetRuntimeBuffDict(kind) ?? []).Values.OrderBy(buff => buff.RuntimeOrder).ThenBy(buff => buff.InstanceId)];

    /// <summary>The gods of the owned blessings of a kind, the one with the most first.</summary>
    public List<(BuffType Faction, int Count, Sprite? Icon)> GetOrderedBuffCountsWithSprites(BuffLogicType kind) =>
    [
        .. getRogueBuffList(kind).CountBy(buff => buff.rogueType).OrderByDescending(faction => faction.Value)
            .Select(faction => (faction.Key, faction.Value, AddressableSpriteLoader.Instance.GetSprite(faction.Key.GetPhotoPath()))),
    ];

    /// <summary>Empty for the kinds that take no slot.</summary>
    private static Dictionary<long, RogueBuffBase> OwnedLike(RogueBuffBase buff) => Run.GetRuntimeBuffDict(buff.rogueLogicType) ?? [];

    private bool HasFreeSlot(RogueBuffBase buff) =>
        OwnedLike(buff).Count + arriving.Count(other => other.rogueLogicType == buff.rogueLogicType)
            < Run.GetBuffCapacity(buff.rogueLogicType);

    private static bool IsOwned(RogueBuffBase buff) => OwnedLike(buff).Values.Any(owned => owned.oId == buff.oId);

    private static void SetUp(RogueBuffBase buff)
    {
        GiveOwnId(buff);
        buff.ResetRuntimeState();
        buff.InitialRogueBuff();
    }

    // A damaged file may have given its id to another.
    private static void GiveOwnId(RogueBuffBase buff)
    {
        if (buff.InstanceId <= 0 || Run.OwnedBuffs.Any(owned => owned.InstanceId == buff.InstanceId))
            buff.InstanceId = Run.IssueBuffInstanceId();
    }

    private async Task PrayAsync(RogueBuffBase prayer)
    {
        await Guard.RunAsync(() => PrayerRevealController.ShowAsync(prayer));
        await prayer.OnApplyEffect();
        RecordPrayer(prayer);
        await ReceiveBuffAction.InvokeTriggersSafely(prayer);
    }

    private static void RecordPrayer(RogueBuffBase prayer)
    {
        Save.SelectedPrayerBuffs.Add(prayer.CreateBuffInfo());
        Run.RecordPrayerBuff(prayer);
    }

    /// <summary>True when this very copy has acted before, as one that is granted again after a restart has.</summary>
    private static bool TrySkipDuplicatePrayerApply(RogueBuffBase prayer)
    {
        if (Save.SelectedPrayerBuffs.Find(record => record.InstanceId == prayer.InstanceId) is not { } applied)
            return false;
        if (applied.BuffParam is not null)
            prayer.RestoreRogueBuff(applied.BuffParam);
        if (Run.SelectedPreyerBuffs.All(known => known.InstanceId != prayer.InstanceId))
            Run.RecordPrayerBuff(prayer);
        return true;
    }

    private static async Task ConvertToCrystalsAsync(RogueBuffBase buff, Vector3? startPos)
    {
        await (startPos is { } from
            ? CrystalGainPresenter.GainNormalFromWorldAsync(buff.crysTalValue, from, 1)
            : CrystalGainPresenter.GainNormalWithoutAnimationAsync(buff.crysTalValue, CrystalGainSourceKind.Buff));
        UiPresentTool.showSystemToast($"祝福已满，转换为{buff.crysTalValue}水晶", 3, 1.5f).Forget();
    }

    private static void addSelectBuffToGameInfo(RogueBuffBase buff)
    {
        buff.RuntimeOrder = GetNextBuffOrderIndex(buff.rogueLogicType);
        Own(buff);
        Save.GetSavedBuffList(buff.rogueLogicType)?.Add(buff.CreateBuffInfo());
        NormalizeBuffOrderForType(buff.rogueLogicType);
    }

    private static void Own(RogueBuffBase buff)
    {
        OwnedLike(buff).Add(buff.InstanceId, buff);
        BuffManager.Instance.AddBuff(buff);
    }

    // The tags learn of it first, so that what it unlocks does not wait for the bar's animation.
    private static async Task ShowAsOwnedAsync(RogueBuffBase buff, Vector3? startPos)
    {
        if (SystemTagManager.InstanceOrNull is { } systemTags)
            systemTags.OnBuffObtained(buff.oId);
        if (RogueBuffDisplayPanel.Instance is { } bar)
            await Guard.RunAsync(() => bar.AddBuffSlot(buff, startPos));
    }
}
