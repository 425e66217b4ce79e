/*
 * Checks the ids in a loaded document against the game's assets. DropUnknown goes through the
 * document once: list entries that can't be used are removed by Skip, while map nodes, marks and
 * the bottle stay and have only their id replaced.
 */
using System.Runtime.CompilerServices;

namespace KelmoroScript.Model;

// What the document names and this game does not have, as after an update, is left out here, before anybody asks for it.
internal static partial class RunSaveRepair
{
    private static void DropUnknown(SaveDataDTO saved)
    {
        // Ids of 0 or less are kept without a lookup.
        Skip(saved.selectSpiritIds, oid => oid > 0 && !Exists<SpiritSO>(oid));
        foreach (List<Buff> records in (List<Buff>[])[saved.selectedGraceBuffs, saved.selectedDivineBuffs, saved.selectedPrayerBuffs])
            Skip(records, record => !Exists<RogueBuffBase>(record.Oid));
        if (saved.currentRoomRuntime?.rewardSelectionRuntime is { } offers)
        {
            // The outer offer is appended to its nested ones, so one loop covers them all.
            foreach (RewardSelectionRuntimeData offer in offers.otherBuffOffers.Append(offers))
                Skip(offer.buffOfferOids, oid => !Exists<RogueBuffBase>(oid));
        }
        Skip(saved.firstChest?.buffOfferOids, oid => !Exists<RogueBuffBase>(oid));
        // A buff offer is judged by its buff's id, or by 0 when it holds no buff; other offers by
        // itemOid.
        Skip(saved.shopRuntime?.stock, offer => offer.shopItemType == DungeonShopItemType.BUFF
            ? !Exists<RogueBuffBase>(offer.buff?.Oid ?? 0)
            : !Exists<ItemSO>(offer.itemOid));
        Skip(saved.timedBuffs, buff => buff.Count < 1 || !Exists<BasicPropertiesBuff>(buff.Oid));
        DropUnknownItems(saved);
        foreach (CombatMapNode node in saved.currentCombatMap?.AllNodes ?? [])
        {
            // The node itself stays, so the map keeps its shape; only an unknown enemy id gives
            // way to 0.
            node.SelectedEnemyOid = Exactly(node.SelectedEnemyOid, KnownEnemyOrAny(node.SelectedEnemyOid));
            node.ForcedEnemyOid = Exactly(node.ForcedEnemyOid, KnownEnemyOrAny(node.ForcedEnemyOid));
        }
        // The mark survives without its item, as -1 is what MarkEntityDO writes for none.
        foreach (MarkEntityDO mark in AllMarks(saved).Where(mark => mark.itemMarkSOId > 0 && !Exists<ItemSO>(mark.itemMarkSOId)))
            mark.itemMarkSOId = Exactly(mark.itemMarkSOId, -1);
        // Marks and defaults of the bottle are kept under the starting bottle's id.
        if (saved.selectedMarkContainer is { } bottle && !Exists<MarkContainerSO>(bottle.oId))
            bottle.oId = Exactly(bottle.oId, MarkContainerSelectionService.StartingContainerOid);
    }

    private static void DropUnknownItems(SaveDataDTO saved)
    {
        // Only the shop orb stays in the bag when it is used up.
        Skip(saved.unusedConsumableIds, item => !Exists<ItemSO>(item.oid) || item is { num: < 1, oid: not ItemSO.ShopOrbOid });
        foreach (List<Item> items in (List<Item>[])
            [saved.unusedMaterialIds, saved.dropItemIds, saved.settlementInventoryRewardItems, saved.settlementDisplayRewardItems])
        {
            Skip(items, item => !Exists<ItemSO>(item.oid));
        }
    }

    /// <summary>
    /// A new sequence over the same mark objects: changing a mark changes the save, but this can't
    /// remove one.
    /// </summary>
    private static IEnumerable<MarkEntityDO> AllMarks(SaveDataDTO saved) =>
    [
        .. saved.runMarkEntities ?? [], .. saved.selectedMarkContainer?.MarkEntities ?? [], .. saved.tempCurrentRoomMarkEntities,
        .. saved.currentRoomRuntime?.rewardSelectionRuntime?.markOfferEntities ?? [], .. saved.shopRuntime?.pendingMarkAction?.marks ?? [],
    ];

    private static int KnownEnemyOrAny(int oid) => Assets.Exists<Template>($"{oid}") ? oid : 0;

    private static bool Exists<T>(int oid) where T : BaseSO => Assets.Exists<T>($"{oid}");

    /// <summary>
    /// Removes in place and logs only if something went. A null list is passed over. The logged
    /// name is the caller's expression, such as saved.timedBuffs.
    /// </summary>
    private static void Skip<T>(List<T>? entries, Predicate<T> isUnusable, [CallerArgumentExpression(nameof(entries))] string name = "")
    {
        if (entries?.RemoveAll(isUnusable) is > 0 and int count)
            Log.Warning($"[GameSaveData] Skipped {count} of {name}, which this game can't use");
    }
}
