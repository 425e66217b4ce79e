/*
 * Keeps the choices rolled for a reward in the room's RewardSelectionRuntime. The save methods
 * store them for the open claim and write a checkpoint; the restore methods hand them back when
 * the same claim is opened again. One blessing offer sits in the main slot and those of other
 * drops in otherBuffOffers, each matched by drop index, drop type and blessing type. Marks have a
 * single slot. Indexes must therefore follow the room's drop list whenever a drop is taken.
 */
namespace KelmoroScript.Reward;

// What the open claim offers is saved with the room, so that a restart is no free reroll.
public sealed partial class RewardManager
{
    private static RewardSelectionRuntimeData Offers => Room.RewardSelectionRuntime;

    public static MarkEntityDO ConvertMarkEntityToDTO(MarkEntity mark) => MarkEntityDO.From(mark);

    public static MarkEntity ConvertMarkEntityDOToRuntime(MarkEntityDO saved) => saved.ToMark();

    /// <summary>The saved offer of another drop stays.</summary>
    public static void ClearRewardOfferForClaim(CurrentRoomData room, PendingRewardClaim claim)
    {
        RewardSelectionRuntimeData offers = room.RewardSelectionRuntime;
        offers.isRandomMixedOffer = false;
        // A room has one mark offer, so it needs no matching. A blessing offer is looked for in
        // the main slot first, then among those set aside.
        if (claim.IsMarkReward)
            offers.ClearMarkOffer();
        else if (HoldsBuffOfferOf(offers, claim))
            offers.ClearBuffOffer();
        else
            offers.otherBuffOffers.RemoveAll(other => HoldsBuffOfferOf(other, claim));
    }

    /// <summary>The saved offers of the drops behind one that was taken move up with them.</summary>
    private static void MoveUpOffersBehind(int dropIndex, RewardSelectionRuntimeData offers)
    {
        // After drop 1 is taken, the offer of drop 3 belongs to drop 2, and would no longer match
        // its claim if it kept the old index. An event's offer, at index -100, is not behind any
        // drop and stays as it is.
        foreach (RewardSelectionRuntimeData offer in offers.otherBuffOffers.Append(offers).Where(offer => offer.buffDropIndex > dropIndex))
            offer.buffDropIndex--;
    }

    /// <summary>
    /// Event claims leave IsCombatReward false, so they are excluded.
    /// </summary>
    public bool ShouldApplyMagicScentChoiceReductionToPendingReward() => pendingRewardClaim is { Active: true, IsCombatReward: true };

    public bool SavePendingBuffOffer(IReadOnlyList<RogueBuffBase>? buffs, int currentRerollCount)
    {
        if (pendingRewardClaim is not { Active: true, IsMarkReward: false } claim || buffs is not { Count: > 0 })
            return false;
        RewardSelectionRuntimeData offers = Offers;
        // The main slot may hold another drop's offer, which has to be set aside before the lines
        // below overwrite it.
        if (!HoldsBuffOfferOf(offers, claim))
            offers.PutBuffOfferAside();
        // An older offer of this same claim may lie among those set aside; it goes, so that a
        // restore cannot find it in place of the new one.
        offers.otherBuffOffers.RemoveAll(other => HoldsBuffOfferOf(other, claim));
        // Blessings with an oid below 1 are left out. If none remain, nothing is marked active or
        // saved by this call.
        offers.buffOfferOids = [.. buffs.Select(buff => buff.oId).Where(oid => oid >= 1)];
        if (offers.buffOfferOids.Count == 0)
            return false;
        offers.buffOfferActive = true;
        offers.buffDropIndex = claim.DropIndex;
        offers.buffDropType = claim.DropType;
        offers.buffType = claim.BuffType;
        offers.buffLogicType = Run.OpenBuffLogicType;
        offers.buffRerollCount = Math.Max(0, currentRerollCount);
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardGenerated);
        return true;
    }

    public bool TryRestorePendingBuffOffer(out List<RogueBuffBase> buffs, out int savedRerollCount)
    {
        PendingRewardClaim claim = pendingRewardClaim;
        // Looks through the offers set aside and then the main slot, since the player may have
        // opened another drop in between.
        RewardSelectionRuntimeData? saved = claim is { Active: true, IsMarkReward: false }
            ? Offers.otherBuffOffers.Append(Offers).FirstOrDefault(offer => HoldsBuffOfferOf(offer, claim))
            : null;
        buffs = saved?.GetOfferedBuffs() ?? [];
        // The reroll count is handed back just with a usable offer; otherwise the caller starts
        // from 0.
        savedRerollCount = buffs.Count > 0 ? Math.Max(0, saved!.buffRerollCount) : 0;
        return buffs.Count > 0;
    }

    public bool SavePendingMarkOffer(IReadOnlyList<MarkEntity>? marks)
    {
        // IsMarkReward is enough without Active: a cleared claim is the default one, where it is
        // false.
        if (!pendingRewardClaim.IsMarkReward || marks is not { Count: > 0 })
            return false;
        Offers.markOfferEntities = [.. marks.Select(ConvertMarkEntityToDTO)];
        Offers.markOfferActive = true;
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardGenerated);
        return true;
    }

    public bool TryRestorePendingMarkOffer(out List<MarkEntity> marks)
    {
        bool isSaved = pendingRewardClaim.IsMarkReward && Offers.markOfferActive;
        marks = isSaved ? [.. Offers.markOfferEntities.Select(ConvertMarkEntityDOToRuntime)] : [];
        // An active offer with no marks in it counts as none, so the caller gets false and an
        // empty list.
        return marks.Count > 0;
    }

    /// <summary>
    /// All three must agree: two drops of one kind differ by index alone.
    /// </summary>
    private static bool HoldsBuffOfferOf(RewardSelectionRuntimeData offers, PendingRewardClaim claim) => offers.buffOfferActive
        && offers.buffDropIndex == claim.DropIndex && offers.buffDropType == claim.DropType && offers.buffType == claim.BuffType;
}
