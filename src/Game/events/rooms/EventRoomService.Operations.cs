/*
 * Carries out the operations that need no choice from the player. ExecuteSimpleOpAsync opens a
 * list of result lines under the operation's key, ExecuteOnceAsync picks the method for the kind,
 * and the line that comes back is added to the list. Plain number changes end in
 * ChangeNumberAsync, which takes its wording from NumberLine. What can't be carried out is logged
 * or told in the line and doesn't throw, so the operations after it still run.
 */
namespace Game;

// The operations that ask the player nothing. Each answers with what it has done, in the player's words.
public sealed partial class EventRoomService
{
    private const int SmallConsolation = 20;

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    /// <summary>
    /// Null for an unknown oid; callers handle that case themselves.
    /// </summary>
    private static ItemSO? FindItem(int oid) => AddressableResourceLoader<ItemSO>.Instance.GetResource(oid);

    private static Task GainCrystalsAsync(int amount) =>
        CrystalGainPresenter.GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.World);

    private static async Task<string> PayAsync(string reason, int crystals)
    {
        await GainCrystalsAsync(crystals);
        return $"{reason}：水晶 +{crystals}";
    }

    private async Task ExecuteSimpleOpAsync(EventRoomRuntimeData record, EventOpData op, int key)
    {
        // Stored before anything runs, so an operation that throws leaves an empty list and not
        // lines from an earlier attempt.
        List<string> lines = _opResultLines[key] = [];
        // Just these two kinds are repeated here. Item operations read Times themselves, so
        // repeating them as well would turn a grant of 3 into 9.
        int times = op.op is EventOps.BuffGrantRandom or EventOps.BuffTag ? op.Times : 1;
        for (int time = 0; time < times; time++)
        {
            if (await ExecuteOnceAsync(record, op, key) is { } line)
                lines.Add(line);
        }
    }

    private static async Task<string?> ExecuteOnceAsync(EventRoomRuntimeData record, EventOpData op, int key) => op.op switch
    {
        EventOps.GrantCrystal => await GrantCrystalsAsync(op),
        EventOps.DelayedReward => await GrantDelayedRewardAsync(op.amount),
        EventOps.SpendItem => await SpendItemAsync(op),
        EventOps.GrantItem => await GrantItemAsync(record, op, key),
        EventOps.MarkFloor => await RaiseLowMarksAsync(FloorOf(op)),
        EventOps.BuffGrantRandom => await GrantRandomBuffAsync(op),
        EventOps.BuffRerollOwned => await RerollOwnedBuffAsync(op),
        EventOps.BuffTag => await TagOwnedBuffAsync(op),
        EventOps.PrayerGrant => await GrantPrayerAsync(record, op),
        _ => await ChangeNumberAsync(op),
    };

    /// <summary>
    /// Also the catch-all for kinds that ExecuteOnceAsync doesn't name. An unknown one is logged,
    /// changes nothing and gets null from NumberLine, so no line is shown for it.
    /// </summary>
    private static async Task<string?> ChangeNumberAsync(EventOpData op)
    {
        switch (op.op)
        {
            case EventOps.SpendCrystal:
                Bag.LostCrystal(op.amount);
                break;
            case EventOps.GrantGold:
                Flow.ObtainGold(op.amount);
                break;
            case EventOps.HealPct:
                // A share of maximum health: 30 with a maximum of 200 heals 60. A negative amount
                // is raised to 0, so this can't hurt the player.
                await Player.ModifyHealthPoints(Player.maxHealthPoints * Math.Max(0, op.amount) / 100);
                break;
            case EventOps.MaxHpPct:
                // Takes a fraction, so 25 is passed as 0.25. CurrentMaxHpPct below passes points
                // instead: 10 with a maximum of 80 gives 8. Both then bring health back to whole
                // values.
                Player.ModifyMaxHealthPoints(op.amount / 100f);
                Player.NormalizeHealthPointsToWholeValues();
                break;
            case EventOps.CurrentMaxHpPct:
                Player.ModifyMaxHealthPointsFlat(Player.maxHealthPoints * op.amount / 100);
                Player.NormalizeHealthPointsToWholeValues();
                break;
            case EventOps.EnergyGrant:
                await BattleController.RecoverEnergyByContainer(op.amount);
                break;
            default:
                Log.Warning($"[EventRoomService] Unknown event op '{op.op}'; skipped.");
                break;
        }
        return NumberLine(op);
    }

    private static async Task<string> GrantCrystalsAsync(EventOpData op)
    {
        // Rolls only when amountMax is above amount; with 30 and 0 the grant is a fixed 30.
        int amount = op.amountMax > op.amount ? Chance.Rules.Range(op.amount, op.amountMax + 1) : op.amount;
        await GainCrystalsAsync(amount);
        return $"水晶 +{amount}";
    }

    private static async Task<string> GrantDelayedRewardAsync(int amount)
    {
        // There is no next zone to pay in, so the reward is given now.
        if (IsInLastLand)
            return await PayAsync("已是最后一区，立即返还", amount);
        // Added to what is already pending, so several delayed rewards pile up.
        Save.PendingNextZoneCrystals += amount;
        return $"下一区开始时返还 {amount} 奇物水晶";
    }

    private static async Task<string> SpendItemAsync(EventOpData op)
    {
        List<ItemSO> stacks = HeldItems(op.oid);
        // Checked again at execution, because earlier operations may have used the items since the
        // choice. With too few, nothing is taken at all.
        if (stacks.Sum(item => item.collapseNum) < op.Times)
        {
            Log.Warning($"[EventRoomService] SPEND_ITEM {op.oid} not affordable at execution; skipped.");
            return "道具消耗失败";
        }

        int remaining = op.Times;
        // Goes from stack to stack until the cost is met: 4 from stacks of 2 and 3 takes 2 and
        // then 2. HeldItems returns a list of its own, so a stack leaving the bag doesn't disturb
        // the loop.
        foreach (ItemSO stack in stacks)
        {
            int taken = Math.Min(stack.collapseNum, remaining);
            if (taken > 0)
                await Bag.ConsumeItemSilently(stack, taken);
            remaining -= taken;
        }
        // Shop orbs are shown as a number on the battle screen, other items in slots of the bag
        // panel, which may not exist.
        if (op.oid == ItemSO.ShopOrbOid)
            BattleViews.OnScreen(screen => screen.SetShopOrbNum());
        else if (DungeonInventoryPanel.Instance is { } panel)
            panel.RefreshItemSlotByOid(op.oid);
        return $"{stacks[0].ObjectName} -{op.Times}";
    }

    private static async Task<string> GrantItemAsync(EventRoomRuntimeData record, EventOpData op, int key)
    {
        int oid = ResolveGrantItemOid(record, op);
        // Recorded before the item is granted, so that a summary after a restart can name it.
        record.RecordGrantItemOid(key, oid);
        if (FindItem(oid) is not { } item)
        {
            Log.Warning($"[EventRoomService] GRANT_ITEM unknown oid {oid}; skipped.");
            return "道具（未获得）";
        }

        int granted = 0;
        // Granted one by one so that a bag that fills up midway still keeps the first ones: with 3
        // asked and room for 2, granted ends at 2 and the line says that part is missing.
        for (int time = 0; time < op.Times; time++)
        {
            if (await Bag.ObtainItemByOid(oid, 1))
                granted++;
        }
        return FormatGrantItemResult(oid, item.ObjectName, granted, op.Times);
    }

    /// <summary>
    /// The item shown on the card comes first, so the player gets what was promised. It is worked
    /// out now only if no preview was stored.
    /// </summary>
    private static int ResolveGrantItemOid(EventRoomRuntimeData record, EventOpData op) =>
        SelectsColorMost(op) ? GetStoredOptionPreviewItemOid(record, GetChosenOption(record)) ?? ResolveColorMostItemOid() : op.oid;

    /// <summary>The value to which low marks are raised.</summary>
    private static int FloorOf(EventOpData op) => ResolveZoneScaledAmount(op.amounts, op.amount);

    /// <summary>
    /// Strictly below the threshold: with 5, a mark of 3 is raised and a mark of 5 is left. The
    /// caveat uses the same list, so it warns exactly when there is nothing to raise.
    /// </summary>
    private static List<MarkEntity> LowMarks(int threshold) =>
        Run.RunMarkEntities.FindAll(mark => mark.markNumber < threshold && MarkModificationPolicy.CanModify(mark));

    private static async Task<string> RaiseLowMarksAsync(int threshold)
    {
        int raised = 0;
        foreach (MarkEntity mark in LowMarks(threshold))
        {
            // Counts only the changes that went through, so the line may name fewer marks than
            // were found.
            if (await Flow.ChangeMarkEntity(mark.uid, record => record.markNumber = threshold))
                raised++;
        }
        return raised < 1 ? "没有低于阈值的刻印" : $"{raised}个低值刻印提升至{threshold}";
    }
}
