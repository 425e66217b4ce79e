/*
 * Repairs a SaveDataDTO in place once it has been read. Apply is the way in: it first settles what
 * older schema versions lack, then runs one repair after another, each for its own area of the
 * save. Nearly every number goes through Within, which clamps it and hands it to Exactly; that
 * logs a warning if the value changes and returns the sound one for the caller to assign. Some
 * steps read what earlier ones wrote, so their order counts: maximum health comes before health,
 * and the entered card before the room and its map. A combat map that still cannot be played after
 * its repair is dropped whole.
 */
using System.Runtime.CompilerServices;

namespace KelmoroScript.Model;

/// <summary>Brings a document that was read up to date, and its numbers into the ranges that the rules rely on.</summary>
internal static partial class RunSaveRepair
{
    private const int LastSchemaWithoutShopPenalty = 2;
    private const int FirstSchemaWithPacing = 5;
    private const int MostEnemiesOfAKind = 20;
    private const int MostDrops = 4;
    /// <summary>
    /// With 20 enemies of a kind this comes to 2 * 20 + 1 = 41. It bounds both the layers of a map
    /// and currentMinionEnemyIndex.
    /// </summary>
    private const int MostMapLayers = 2 * MostEnemiesOfAKind + 1;
    private const int MostNodesInALayer = 3;
    private const int MostCharges = 99;
    /// <summary>
    /// The same -100 with which a new SaveDataDTO starts its last trade, event and workshop rooms.
    /// It is also the lowest value that RepairPacing lets through, so "not yet" survives the
    /// clamping.
    /// </summary>
    private const int Never = -100;

    // Far above any run, and small enough for a sum of a thousand of them.
    private const int HighestCount = 1_000_000;

    // Far above any run, and far enough below the end of the numbers to go on counting.
    private const long HighestInstanceId = long.MaxValue / 2;

    public static void Apply(SaveDataDTO saved)
    {
        // A version of 0, the default of the field, becomes 1, and both version checks below still
        // apply to it.
        saved.saveSchemaVersion = Math.Max(1, saved.saveSchemaVersion);
        if (saved is { saveSchemaVersion: <= LastSchemaWithoutShopPenalty, shopRuntime: { shopOpened: true } shop })
        {
            // For versions 1 and 2, a shop that was already opened counts its penalty as settled
            // for its own room. A shop that is still closed keeps its values.
            shop.openPenaltyResolved = true;
            shop.openPenaltyRoomIndex = shop.roomIndex;
        }
        // Versions 1 to 4 start their pacing afresh, while 5 and above keep what they saved.
        // RepairPacing then checks the ranges in either case.
        if (saved.saveSchemaVersion < FirstSchemaWithPacing)
            ForgetPacing(saved);

        saved.roomIndex = Within(saved.roomIndex, 1, GameInfoManager.FinalRoomIndex);
        DropUnknown(saved);
        RepairPacing(saved);
        RepairPlayer(saved);
        RepairBelongings(saved);
        RepairCounters(saved);
        RepairMarks(saved);
        RepairBlessings(saved);
        RepairRoom(saved);
    }

    private static void RepairRoom(SaveDataDTO saved)
    {
        // The card of the entered room is the authority here: the room's own type and combat flag
        // are copied from it, and the map is measured against it. So it has to be repaired before
        // either is touched.
        RoomSelectParam entered = saved.currentRoomSelectParam;
        // Without a saved room the list is empty, and the entered card alone is repaired.
        foreach (RoomSelectParam card in (saved.currentRoomRuntime?.toChooseRoomCategoryList ?? []).Append(entered))
            RepairCard(card);
        if (saved.currentRoomRuntime is { } room)
        {
            room.currentMinionEnemyIndex = Within(room.currentMinionEnemyIndex, 1, MostMapLayers);
            RepairDrops(room.dropItems);
            // These two follow the card, not the other way round. The combat flag must be right
            // before owesRewards below reads it.
            room.roomType = Exactly(room.roomType, entered.RoomType);
            room.hasCombat = Exactly(room.hasCombat, entered.HasCombat);
            // A room that is entered anew, or still owes its rewards, would never lead on if its cards counted as shown.
            bool isAtItsStart = saved.restorePhase is RunRestorePhase.None or RunRestorePhase.RoomStart or RunRestorePhase.CombatMap;
            bool owesRewards = room is { hasCombat: true, roomRewardsGenerated: false, finalLandBonusesApplied: false };
            // This can only take the flag back, never set it. A fight whose rewards and land
            // bonuses are both outstanding, for example, turns true into false, and a saved false
            // stays false.
            room.roomChoicesGenerated = Exactly(room.roomChoicesGenerated, room.roomChoicesGenerated && !isAtItsStart && !owesRewards);
            // An unknown god has nothing to offer; without one, the event asks for a god again.
            if (room.eventRuntime is { pendingBuffType: >= 0 } pick && !Enum.IsDefined((BuffType)pick.pendingBuffType))
                pick.pendingBuffType = Exactly(pick.pendingBuffType, -1);
            // Without its option nobody knows what the event has given already, so it gives nothing more.
            if (room.eventRuntime is { phase: not (EventRoomRuntimeData.PhaseChoosing or EventRoomRuntimeData.PhaseResolved) } record)
            {
                /// <summary>
                /// Only phases other than choosing and resolved get here. An unknown number is
                /// therefore read as executing, as long as the chosen option can be found.
                /// </summary>
                record.phase = Exactly(record.phase, EventRoomService.GetChosenOption(record) is null
                    ? EventRoomRuntimeData.PhaseResolved
                    : EventRoomRuntimeData.PhaseExecuting);
            }
        }
        // RepairMap has to run first, because it removes nodes and Fits judges by those that are
        // left. If it returns false, Fits is not asked at all.
        if (saved.currentCombatMap is { } map && !(RepairMap(map) && Fits(map, entered)))
        {
            Log.Warning("[GameSaveData] The saved combat map leads nowhere; the room gets a new one");
            saved.currentCombatMap = null;
        }
    }

    /// <summary>The kind of room decides whether there is a fight, and a fight needs somebody to fight.</summary>
    private static void RepairCard(RoomSelectParam card)
    {
        // A card without a name was never built, and the restore takes a plain room in its place.
        if (string.IsNullOrEmpty(card.DisplayName))
        {
            card.RoomType = RoomType.NORMAL;
            card.HasCombat = true;
            card.NormalEnemyCount = Math.Max(1, card.NormalEnemyCount);
        }
        // The configuration of the room type outweighs the card, even the plain card set just
        // above. A type without configuration leaves the card's own flag standing. The limits
        // below depend on the result.
        card.HasCombat = Exactly(card.HasCombat, RoomConfigLoader.GetTypeConfig(card.RoomType)?.hasCombat ?? card.HasCombat);
        RepairDrops(card.ResolvedDrops);
        // Without a fight both limits are 0, so all enemies go. In a fight that is no boss room
        // and has no elites, at least one normal enemy is required: 0 normal and 0 elite become 1
        // and 0, while 0 and 2 stay as they are.
        int most = card.HasCombat ? MostEnemiesOfAKind : 0;
        int fewest = card is { HasCombat: true, RoomType: not RoomType.BOSS, EliteEnemyCount: < 1 } ? 1 : 0;
        card.NormalEnemyCount = Within(card.NormalEnemyCount, fewest, most);
        card.EliteEnemyCount = Within(card.EliteEnemyCount, 0, most);
    }

    /// <summary>Drops lie in one row, and all have to be taken: none may lie beyond the edge of the screen.</summary>
    private static void RepairDrops(List<ResolvedDropItem> drops)
    {
        // Six drops give kept = 4, and the last two are removed. With four or fewer, the removal
        // covers zero entries.
        int kept = Within(drops.Count, 0, MostDrops);
        drops.RemoveRange(kept, drops.Count - kept);
    }

    /// <summary>
    /// A boss room never keeps a map. Elsewhere a node that is no reward must exist exactly when
    /// the room has combat, so a map of rewards alone fits only a peaceful room.
    /// </summary>
    private static bool Fits(CombatMapData map, RoomSelectParam room) =>
        room.RoomType != RoomType.BOSS && map.AllNodes.Exists(node => !node.IsRewardNode) == room.HasCombat;

    private static void RepairCounters(SaveDataDTO saved)
    {
        // The temporary array holds the same objects as the four lists, so the counts change in
        // the save itself.
        foreach (KilledEnemyData kills in (KilledEnemyData[])
            [.. saved.killedNormalEnemies, .. saved.killedEliteEnemies, .. saved.killedBossEnemies, .. saved.killedEnforcedEnemies])
        {
            kills.count = Within(kills.count, 0, HighestCount);
        }
        saved.colorCounters.ForEach(counter => counter.value = Within(counter.value, 0, HighestCount));
        saved.numberEffectCounters.ForEach(counter => counter.value = Within(counter.value, 0, HighestCount));
        saved.consumableUsage.ForEach(usage => usage.Count = Within(usage.Count, 0, HighestCount));
        saved.pendingNextZoneCrystals = Within(saved.pendingNextZoneCrystals, 0, HighestCount);
    }

    private static void RepairMarks(SaveDataDTO saved)
    {
        // A missing deck is replaced by an empty list for the call only; the save keeps its null.
        // Uids must be unique within a deck, not across the three.
        RepairDeck(saved.runMarkEntities ?? []);
        RepairDeck(saved.selectedMarkContainer?.MarkEntities ?? []);
        RepairDeck(saved.tempCurrentRoomMarkEntities);
        // Comes after the decks, whose uids may just have changed. An overloaded uid is picked out
        // when no mark of the run carries it, and without a run deck that is true of each one.
        Skip(saved.overloadedMarkUids, uid => saved.runMarkEntities?.Exists(mark => mark.uid == uid) != true);
    }

    /// <summary>The deck finds a mark by its uid: two with the same would be changed and removed together.</summary>
    private static void RepairDeck(List<MarkEntityDO> marks)
    {
        HashSet<int> taken = [];
        foreach (MarkEntityDO mark in marks)
        {
            mark.markNumber = Within(mark.markNumber, -HighestCount, HighestCount);
            // The first mark with a uid keeps it; later ones, and those with 0, draw from new
            // marks until one is free. Uids 5, 5, 0 leave the first at 5 and give the other two
            // new ones.
            while (mark.uid == 0 || !taken.Add(mark.uid))
                mark.uid = Exactly(mark.uid, new MarkEntity().uid);
        }
    }

    private static void ForgetPacing(SaveDataDTO saved)
    {
        // All values set in this method equal the defaults of a new SaveDataDTO. They are assigned
        // directly, without Exactly, so no warning is logged.
        saved.roomFatigueScore = saved.roomPacingAppliedIndex = 0;
        saved.roomChallengeCount = saved.roomEliteCount = saved.roomNonCombatCount = saved.roomEventCount = 0;
        saved.lastTradeRoomIndex = saved.lastEventRoomIndex = saved.lastWorkshopRoomIndex = Never;
        saved.eventOfferZone = -1;
        saved.eventOfferGap = 1;
    }

    private static void RepairPacing(SaveDataDTO saved)
    {
        const int Rooms = GameInfoManager.FinalRoomIndex;
        saved.roomFatigueScore = Within(saved.roomFatigueScore, 0, GameSaveData.MaxRoomFatigue);
        saved.roomPacingAppliedIndex = Within(saved.roomPacingAppliedIndex, 0, Rooms);
        saved.roomChallengeCount = Within(saved.roomChallengeCount, 0, Rooms);
        saved.roomEliteCount = Within(saved.roomEliteCount, 0, Rooms);
        saved.roomNonCombatCount = Within(saved.roomNonCombatCount, 0, Rooms);
        saved.roomEventCount = Within(saved.roomEventCount, 0, Rooms);
        saved.lastTradeRoomIndex = Within(saved.lastTradeRoomIndex, Never, Rooms);
        saved.lastEventRoomIndex = Within(saved.lastEventRoomIndex, Never, Rooms);
        saved.lastWorkshopRoomIndex = Within(saved.lastWorkshopRoomIndex, Never, Rooms);
        saved.eventOfferGap = Within(saved.eventOfferGap, 0, GameSaveData.MaxEventOfferGap);
    }

    private static void RepairPlayer(SaveDataDTO saved)
    {
        saved.attackPower = Within(saved.attackPower, 0, float.MaxValue);
        saved.attackMultiplier = Within(saved.attackMultiplier, 0, float.MaxValue);
        // Must come before healthPoints, which is capped by it. A maximum of 0 becomes 1, and a
        // saved health of 50 then becomes 1 too. The lower limit of 1 also keeps the range for
        // health from turning upside down.
        saved.maxHealthPoints = Within(saved.maxHealthPoints, 1, float.MaxValue);
        saved.maxHealthGainRemainder = Within(saved.maxHealthGainRemainder, 0, 1);
        saved.healthPoints = Within(saved.healthPoints, 0, saved.maxHealthPoints);
        saved.actionPoint = Within(saved.actionPoint, 0, int.MaxValue);
        // The whole finite range is allowed, so a negative defense stays; an infinite one becomes
        // the largest finite number of its sign.
        saved.defense = Within(saved.defense, float.MinValue, float.MaxValue);
    }

    private static void RepairBelongings(SaveDataDTO saved)
    {
        saved.goldCount = Within(saved.goldCount, 0, int.MaxValue);
        saved.crystalCount = Within(saved.crystalCount, 0, int.MaxValue);
        foreach (Item item in saved.unusedConsumableIds.Concat(saved.unusedMaterialIds).Concat(saved.dropItemIds))
            item.num = Within(item.num, 0, HighestCount);
        // A second, narrower pass for consumables: a count of 0 is raised to 1 and 500 is cut to
        // 99. The shop orb is left out and keeps the wider range of the first pass, 0 included.
        foreach (Item item in saved.unusedConsumableIds.Where(item => item.oid != ItemSO.ShopOrbOid))
            item.num = Within(item.num, 1, MostCharges);
    }

    private static void RepairBlessings(SaveDataDTO saved)
    {
        // DEFAULT stands for no faction and has no catalog label, so loading the blessings of the
        // run would throw on it.
        if (saved.selectedBuffTypes.RemoveAll(faction => faction == BuffType.DEFAULT) > 0)
            Log.Warning("[GameSaveData] Skipped a chosen faction that is none");
        saved.nextBuffInstanceId = Within(saved.nextBuffInstanceId, 1, HighestInstanceId);
        foreach (Buff record in saved.selectedGraceBuffs.Concat(saved.selectedDivineBuffs).Concat(saved.selectedPrayerBuffs))
            record.InstanceId = Within(record.InstanceId, 0, HighestInstanceId);
    }

    /// <summary>Drops doubled nodes, and links that are doubled or lead nowhere. False when the player would be stuck on what is left.</summary>
    private static bool RepairMap(CombatMapData map)
    {
        // Nodes go first, so that links to a removed node are found to lead nowhere in the loop
        // below.
        DropSurplusNodes(map);
        foreach (CombatMapNode node in map.AllNodes)
        {
            HashSet<int> linked = [];
            // A link must be the first of its id and lead exactly one layer up. A node in layer 2
            // with links 5, 5 and 9, where 5 lies in layer 3 and 9 in layer 4, keeps a single 5.
            if (node.NextNodeIds.RemoveAll(id => !linked.Add(id) || map.GetNode(id)?.LayerIndex != node.LayerIndex + 1) > 0)
                Log.Warning($"[GameSaveData] Skipped links of map node {node.NodeId} that are doubled or lead nowhere");
        }
        // Only a map of exactly one node with a forced enemy stays a tutorial. This must be
        // settled before IsEnd, which lets a tutorial node end the map without links.
        map.IsTutorialMap = Exactly(map.IsTutorialMap, map is { IsTutorialMap: true, AllNodes: [{ ForcedEnemyOid: > 0 }] });
        bool IsEnd(CombatMapNode node) => node.IsRewardNode || map.IsTutorialMap;
        // Each remaining link climbs one layer and no layer reaches LayerCount, so every path
        // stops, and the third condition lets it stop only at an end. The last one asks for a node
        // to go on from: one that can be selected, or a completed end that was selected last. An
        // empty map fails there.
        return map.LayerCount <= Math.Min(map.AllNodes.Count, MostMapLayers)
            && map.AllNodes.TrueForAll(node => node.LayerIndex >= 0 && node.LayerIndex < map.LayerCount)
            && map.AllNodes.TrueForAll(node => IsEnd(node) || node.NextNodeIds.Count > 0)
            && !map.AllNodes.Exists(node => node is { IsSelectable: true, IsCompleted: true })
            && map.AllNodes.Exists(node => node.IsSelectable || IsEnd(node) && node.IsCompleted && node.NodeId == map.LastSelectedNodeId);
    }

    /// <summary>A node is found by its id, and a layer is as wide as the screen.</summary>
    private static void DropSurplusNodes(CombatMapData map)
    {
        HashSet<int> known = [];
        Dictionary<int, int> widths = [];
        // Nodes are judged in list order, so the first with an id and the first three of a layer
        // stay. Only kept nodes add to the width. The width is tested before the id, so a node
        // that finds its layer full does not claim its id.
        int dropped = map.AllNodes.RemoveAll(node =>
        {
            int width = widths.GetValueOrDefault(node.LayerIndex);
            if (width == MostNodesInALayer || !known.Add(node.NodeId))
                return true;
            widths[node.LayerIndex] = width + 1;
            return false;
        });
        if (dropped > 0)
            Log.Warning($"[GameSaveData] Skipped {dropped} surplus nodes of the combat map");
    }

    /// <summary>
    /// Needs low &lt;= high, or the clamp throws. The name is handed on explicitly, because Exactly
    /// would otherwise log the word "value" instead of the caller's expression.
    /// </summary>
    private static T Within<T>(T value, T low, T high, [CallerArgumentExpression(nameof(value))] string name = "") where T : INumber<T> =>
        Exactly(value, T.Clamp(value, low, high), name);

    /// <summary>
    /// Returns the sound value in every case; the comparison decides only whether a warning is
    /// logged. The caller has to assign the result, as nothing is changed here.
    /// </summary>
    private static T Exactly<T>(T value, T sound, [CallerArgumentExpression(nameof(value))] string name = "")
    {
        if (!EqualityComparer<T>.Default.Equals(value, sound))
            Log.Warning($"[GameSaveData] {name} was {value}; it is read as {sound}");
        return sound;
    }
}
