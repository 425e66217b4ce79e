/*
 * Holds up to three blessings together with the number of rerolls that led to them. GetOrCreate
 * takes up an offer that already exists or rolls a new one, and Reroll returns a new object rather
 * than changing this one. New offers and rerolls pass through Save, which keeps them with the open
 * claim or the first chest, so that they can be restored later. What may be rolled follows from
 * the request in GamePlayInfo, or from all selected gods when the offer is mixed. The Track
 * methods report what became of the offer.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>The blessings of which the player may take one, for the choice that is being shown.</summary>
public sealed class BlessingOffer
{
    public const int MaxOfferChoiceCount = 3;

    /// <summary>
    /// Repeats after the first roll, so a reroll makes at most eleven.
    /// </summary>
    private const int MostRepeatedRolls = 10;

    /// <summary>
    /// Made anew for each object, so a restored or rerolled offer reports under another id than the
    /// one before it.
    /// </summary>
    private readonly string offerId = Guid.NewGuid().ToString("N");
    private readonly string source;

    private BlessingOffer(List<RogueBuffBase> buffs, int rerollCount, string source)
    {
        if (buffs.Count > MaxOfferChoiceCount)
            Log.Warning($"[ChooseBuff] Offer contained {buffs.Count} choices; limiting it to {MaxOfferChoiceCount} visible slots.");
        Buffs = [.. buffs.Take(MaxOfferChoiceCount)];
        RerollCount = rerollCount;
        this.source = source;
    }

    /// <summary>
    /// Holds the claim that the choice belongs to. Null for the choice of an item or a blessing, which must leave alone whatever
    /// claim happens to be open.
    /// </summary>
    public static RewardManager? Claim =>
        Flow.CurrentSelectionOrigin is BuffSelectionOrigin.CombatReward or BuffSelectionOrigin.EventReward
            ? RewardManager.InstanceOrNull
            : null;

    public IReadOnlyList<RogueBuffBase> Buffs { get; }

    public int RerollCount { get; }

    /// <summary>In orbs.</summary>
    public int RerollCost => RerollCount + 1;

    /// <summary>Whether a reroll could show a blessing that is not in sight.</summary>
    public bool HasOthers => GodsOfRequest.Any(god => Flow.HasSelectableBuffForRequest(
        god, KindOfRequest, Run.OpenBuffRarity, maxRarity: Run.OpenBuffRarity, Run.OpenBuffStrictRarity, Shown));

    /// <summary>
    /// Blessings are compared by oId, so two instances of the same blessing count as one.
    /// </summary>
    private IReadOnlySet<int> Shown => Buffs.Select(OidOf).ToHashSet();

    /// <summary>
    /// The flag of the room counts only while a reward claim is being served; Claim is tested first
    /// for that reason.
    /// </summary>
    private static bool IsMixed =>
        Claim != null && GameInfoManager.Instance.getCurrentRoomInfo().RewardSelectionRuntime.isRandomMixedOffer;

    /// <summary>
    /// A mixed offer, or a request for the default type, draws on all gods that the run has
    /// selected; otherwise only the requested one is asked.
    /// </summary>
    private static IEnumerable<BuffType> GodsOfRequest =>
        IsMixed || Run.OpenBuffType == BuffType.DEFAULT ? Run.GameSaveData.SelectedBuffTypes : [Run.OpenBuffType];

    private static BuffLogicType KindOfRequest => IsMixed ? BuffLogicType.DefaultBuff : Run.OpenBuffLogicType;

    private static GameManager Flow => GameManager.Instance;
    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>
    /// 3 less 1 gives 2, 1 less 1 still gives 1, and 5 less 0 is cut to 3.
    /// </summary>
    public static int CalculateOfferChoiceCount(int configuredCount, int reduction) =>
        Math.Clamp(configuredCount - reduction, 1, MaxOfferChoiceCount);

    /// <summary>The offer of a reroll, or else the one that was saved for the claim, or else a new one.</summary>
    public static BlessingOffer GetOrCreate()
    {
        // The order matters: a pending reroll is newer than anything saved, and must not be
        // replaced by the older cards.
        if (Flow.PendingRerollOffer is { } rerolled)
            return rerolled;
        // A chest that holds no cards yet doesn't match the list pattern, and falls through to a
        // new roll.
        if (Flow.IsInitialRunBuffSelection && Run.GameSaveData.FirstChest is { } chest && chest.GetOfferedBuffs() is [_, ..] kept)
            return Restore(kept, chest.buffRerollCount);
        return Claim is { } rewards && rewards.TryRestorePendingBuffOffer(out List<RogueBuffBase> saved, out int rerollCount)
            ? Restore(saved, rerollCount)
            : Save(RollOfferBuffs(), rerollCount: 0, "generated");
    }

    /// <summary>Who pays for other blessings gets at least one, unless there are none.</summary>
    public BlessingOffer Reroll()
    {
        IReadOnlySet<int> shown = Shown;
        List<RogueBuffBase> next = RollOfferBuffs();
        // One new card is enough. With 1, 2, 3 in sight, a roll of 3, 1, 2 is repeated and 1, 2, 7
        // is kept. An empty roll counts as nothing new and is repeated as well.
        for (int repeat = 0; repeat < MostRepeatedRolls && shown.IsSupersetOf(next.Select(OidOf)); repeat++)
            next = RollOfferBuffs();
        // What is too rare to be rolled by then comes all the same.
        if (shown.IsSupersetOf(next.Select(OidOf)) && PickOther(shown) is { } other)
            next = [other, .. next.Skip(1)];
        // The raised count is saved with the cards, so the price of the next reroll survives a
        // restore.
        return Save(next, RerollCount + 1, "reroll");
    }

    public void EmitBuffOffer() => Track("buff_offer", () => new() { ["source"] = source });

    public void TrackBuffPicked(RogueBuffBase buff, string how) => Track("buff_picked", () => new()
    {
        ["picked_oid"] = buff.oId,
        ["picked_instance_id"] = buff.InstanceId,
        ["picked_rarity"] = $"{buff.buffRarity}",
        ["picked_type"] = $"{buff.rogueType}",
        ["picked_logic_type"] = $"{buff.rogueLogicType}",
        ["source"] = how,
    });

    public void TrackBuffAbandoned(string reason, int reward) =>
        Track("buff_abandoned", () => new() { ["end_reason"] = reason, ["crystal_reward"] = reward });

    /// <summary>
    /// Goes past Track, because it describes an owned blessing that was sold and not the cards on
    /// offer.
    /// </summary>
    public void TrackBuffSold(RogueBuffBase sold, int price) => Telemetry.TrackDescribed("buff_sold", () => new()
    {
        ["offer_id"] = offerId,
        ["sold_oid"] = sold.oId,
        ["sold_instance_id"] = sold.InstanceId,
        ["sell_price"] = price,
        ["sale_context"] = "reward_swap",
    });

    private static int OidOf(RogueBuffBase buff) => buff.oId;

    private static bool IsOwned(RogueBuffBase buff) => Run.HasOwnedBuffOid(buff.oId);

    /// <summary>The cards stay as they were, but for one that has come another way since: another takes its place for good.</summary>
    private static BlessingOffer Restore(List<RogueBuffBase> saved, int rerollCount)
    {
        // Nothing has changed, so what is stored can stay and no new save is needed.
        if (!saved.Exists(IsOwned))
            return new BlessingOffer(saved, rerollCount, "restored");
        // Starts with all saved cards, the owned ones included, and grows with each replacement,
        // so no blessing is offered twice.
        HashSet<int> shown = [.. saved.Select(OidOf)];
        List<RogueBuffBase> buffs = [];
        foreach (RogueBuffBase buff in saved)
        {
            // If 5 of the cards 4, 5, 6 is owned by now and 7 is found for it, the offer becomes
            // 4, 7, 6. If nothing is found the card is dropped, leaving 4, 6.
            if ((IsOwned(buff) ? PickInPlaceOf(buff, shown) : buff) is not { } card)
                continue;
            buffs.Add(card);
            shown.Add(card.oId);
        }
        return Save(buffs, rerollCount, "restored");
    }

    /// <summary>
    /// Looks first for the faction, kind and rarity of the lost card, and only then for whatever
    /// the request allows.
    /// </summary>
    private static RogueBuffBase? PickInPlaceOf(RogueBuffBase owned, IReadOnlySet<int> shown) =>
        Flow.GetBuffObject(
            owned.rogueType, owned.rogueLogicType, owned.buffRarity, shown, maxRarity: Run.OpenBuffRarity, Run.OpenBuffStrictRarity)
        ?? PickOther(shown);

    /// <summary>
    /// Evaluated lazily: the gods are asked in turn, and the first blessing found ends the search.
    /// Null when none has any left.
    /// </summary>
    private static RogueBuffBase? PickOther(IReadOnlySet<int> shown) => GodsOfRequest
        .Select(god => Flow.GetBuffObject(
            god, KindOfRequest, Run.OpenBuffRarity, shown, maxRarity: Run.OpenBuffRarity, Run.OpenBuffStrictRarity))
        .FirstOrDefault(other => other is not null);

    /// <summary>
    /// A claim takes precedence over the first chest; with neither, the offer lives only in the
    /// returned object. What the claim stores is offer.Buffs, already cut to the visible slots.
    /// </summary>
    private static BlessingOffer Save(List<RogueBuffBase> buffs, int rerollCount, string source)
    {
        var offer = new BlessingOffer(buffs, rerollCount, source);
        if (Claim is { } rewards)
            rewards.SavePendingBuffOffer(offer.Buffs, rerollCount);
        else if (Flow.IsInitialRunBuffSelection)
            GameManager.KeepFirstChest(offer);
        return offer;
    }

    private static List<RogueBuffBase> RollOfferBuffs()
    {
        int reduction = Flow.ShouldApplyMagicScentRewardChoiceReduction ? MagicScentManager.Instance.GetRewardChoiceReduction() : 0;
        int count = CalculateOfferChoiceCount(Run.OpenBuffRandNum, reduction);
        // The first choice of a run has its own roll for types with guaranteed blessings. This is
        // tested before the mixed offer and the ordinary roll, which would not go by that table.
        if (Flow.IsInitialRunBuffSelection && GameManager.InitialRunGuaranteedBuffOids.ContainsKey(Run.OpenBuffType))
            return Flow.GetInitialRunBuffOffer(Run.OpenBuffType, count);
        if (IsMixed)
            return Flow.GetRandomMixedOfferBuffs(count);
        return Flow.GetToSelectBuffObjectRandom(
            Run.OpenBuffType, Run.OpenBuffLogicType, Run.OpenBuffRarity, count, maxRarity: Run.OpenBuffRarity, Run.OpenBuffStrictRarity);
    }

    /// <summary>
    /// The payload is put together inside the callback, so describe runs only when Telemetry calls
    /// for it.
    /// </summary>
    private void Track(string eventName, Func<Dictionary<string, object?>> describe) => Telemetry.TrackDescribed(eventName, () =>
    {
        Dictionary<string, object?> payload = describe();
        // Written after the event's own entries, so these common keys win if a name is used twice.
        payload["offer_id"] = offerId;
        payload["offered_count"] = Buffs.Count;
        payload["reroll_count"] = RerollCount;
        foreach ((int index, RogueBuffBase buff) in Buffs.Index())
        {
            // The keys are numbered from 0 by slot, so three cards give candidate_oid_0 to
            // candidate_oid_2.
            payload[$"candidate_oid_{index}"] = buff.oId;
            payload[$"candidate_rarity_{index}"] = $"{buff.buffRarity}";
        }
        return payload;
    });
}
