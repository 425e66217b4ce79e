/*
 * Turns the history of entered rooms into weights for drawing the next room's kind.
 * UpdateRoomPacingState books each new room into the save as fatigue, per-zone counts and the
 * indices of the last trade, workshop and event rooms. BuildEffectiveRoomWeights scales the zone's
 * base weights by these, so the booking has to come first, as it does in GenerateCurrentRoomData.
 * The tally of event offers is kept apart from this, because it follows the cards drawn and not
 * the rooms entered.
 */
using static KelmoroScript.SceneSystem.RoomConfigLoader;

namespace KelmoroScript.SceneSystem;

// How the rooms behind the player bend the odds of the next ones.
public sealed partial class GameInfoManager
{
    public const int MaxRandomNonCombatRoomsPerZone = 2;
    public const int MaxChallengeRoomsPerZone = 2;

    private const int MaxEventRoomsPerZone = 2;

    // A zone ends with a fixed shop and its boss, which count against no limit.
    private const int FreeRoomsPerZone = 5;
    private const float MaxTradeWeight = 8;
    private const float MaxEventWeight = 40;

    public static bool HasSellableContent(GamePlayInfo run) =>
        run.DungeonInventoryConsumables.Exists(DungeonShopManager.IsSellableItem) || run.OwnedBuffs.Any();

    /// <summary>Counts a room; once, however often a restore builds it again.</summary>
    public void UpdateRoomPacingState(RoomType kind, int roomIndex)
    {
        GameSaveData save = Save;
        // Only the last booked index is compared, which is enough when a restore rebuilds the
        // current room. Without this check that room's fatigue and counts would be added twice.
        if (roomIndex == save.RoomPacingAppliedIndex)
            return;
        // The counts belong to one zone, while the fatigue score and the last-room indices carry
        // over into the next. An applied index of 0 matches no zone, so the first room starts from
        // zero counts too.
        if (!InSameZone(save.RoomPacingAppliedIndex, roomIndex))
            save.RoomChallengeCount = save.RoomEliteCount = save.RoomNonCombatCount = save.RoomEventCount = 0;
        save.RoomPacingAppliedIndex = roomIndex;
        // The score has no floor: a trade room entered at 1 leaves -2, and two normal rooms later
        // it is 0, still in the lowest fatigue band.
        save.RoomFatigueScore += FatigueOf(kind);
        if (IsChallengeRoom(kind))
            save.RoomChallengeCount++;
        if (IsNonCombatRoom(kind) && GetRoomInZone(roomIndex) <= FreeRoomsPerZone)
            save.RoomNonCombatCount++;
        switch (kind)
        {
            case RoomType.ELITE_CHALLENGE:
                save.RoomEliteCount++;
                break;
            case RoomType.TRADE:
                // The fixed shop is noted as well. TradeWeight does not let it close the zone, but
                // still keeps its distance from it.
                save.LastTradeRoomIndex = roomIndex;
                break;
            case RoomType.WORKSHOP:
                save.LastWorkshopRoomIndex = roomIndex;
                break;
            case RoomType.EVENT:
                save.RoomEventCount++;
                save.LastEventRoomIndex = roomIndex;
                break;
        }
    }

    public Dictionary<RoomType, float> BuildEffectiveRoomWeights(int next)
    {
        // Base reads the same dictionary that is overwritten below, so a kind's base weight must
        // be read before its entry is replaced. A kind without an entry counts as 0.
        Dictionary<RoomType, float> weights = GetBaseWeights(GetZoneFromRoomIndex(next));
        (float normal, float dual, float elite, float rest) = Save.RoomFatigueScore switch
        {
            <= 1 => (1f, 1f, 1f, 0.9f),
            2 => (0.9f, 0.75f, 0.6f, 1.1f),
            3 => (0.75f, 0.45f, 0.2f, 1.35f),
            _ => (0.55f, 0f, 0f, 1.7f),
        };
        // The second test holds across a zone border, where the count already reads 0: the draw
        // made in a challenge room offers no other challenge.
        if (CountInZone(Save.RoomChallengeCount, next) >= MaxChallengeRoomsPerZone || IsChallengeRoom(Room.RoomType))
            dual = elite = 0;
        if (GetRoomInZone(next) == 1 || CountInZone(Save.RoomEliteCount, next) >= 1)
            elite = 0;
        if (CountInZone(Save.RoomNonCombatCount, next) >= MaxRandomNonCombatRoomsPerZone)
            rest = 0;

        weights[RoomType.NORMAL] = Base(RoomType.NORMAL) * normal;
        weights[RoomType.DUAL_CHALLENGE] = Base(RoomType.DUAL_CHALLENGE) * dual;
        weights[RoomType.ELITE_CHALLENGE] = Base(RoomType.ELITE_CHALLENGE) * elite;
        weights[RoomType.TRADE] = TradeWeight(Base(RoomType.TRADE) * rest, next);
        weights[RoomType.WORKSHOP] = WorkshopWeight(Base(RoomType.WORKSHOP) * rest, next);
        weights[RoomType.EVENT] = EventWeight(Base(RoomType.EVENT) * rest, next);
        return weights;

        float Base(RoomType kind) => weights.GetValueOrDefault(kind);
    }

    private float TradeWeight(float weight, int next)
    {
        int last = Save.LastTradeRoomIndex;
        if (InSameZone(last, next) && GetRoomInZone(last) <= FreeRoomsPerZone)
            return 0;
        // Past the fourth room the place is 0, so no random trade room comes up there. Weight 10
        // for a third room, with the last trade three rooms back, 40 crystals and something to
        // sell, gives 10 * 1 * 0.5 * 0.6 = 3.
        float place = GetRoomInZone(next) switch { 1 => 0.25f, 2 or 3 => 1, 4 => 0.4f, _ => 0 };
        float recency = RoomsSince(last, next) switch { < 3 => 0, 3 => 0.5f, _ => 1 };
        float wealth = Run.CrystalCount switch { < 35 => 0.2f, < 70 => 0.5f, < 150 => 1, _ => 1.25f };
        // This is a floor and not a bonus: it lifts the two poorest bands to 0.6 and leaves 1 and
        // 1.25 as they are.
        if (HasSellableContent(Run))
            wealth = Math.Max(wealth, 0.6f);
        return Math.Min(MaxTradeWeight, weight * place * recency * wealth);
    }

    private float WorkshopWeight(float weight, int next) =>
        weight * (RoomsSince(Save.LastWorkshopRoomIndex, next) switch { < 2 => 0.35f, 2 => 0.7f, _ => 1 });

    private float EventWeight(float weight, int next)
    {
        int visited = CountInZone(Save.RoomEventCount, next);
        if (next == 2 || visited >= MaxEventRoomsPerZone)
            return 0;
        int zone = GetZoneFromRoomIndex(next);
        // Zones past Rock are clamped to it and draw on its events.
        int available = EventConfigLoader.CountAvailableEvents((EnemyLocation)Math.Min(zone, (int)EnemyLocation.Rock), Save.SeenEventIds);
        // The room that was just entered is about to take one.
        if (Room.RoomType == RoomType.EVENT && InSameZone(Save.RoomIndex, next) && string.IsNullOrEmpty(Room.EventRuntime?.eventId))
            available--;
        float supply = available switch { <= 0 => 0, 1 => 0.5f, 2 => 0.8f, _ => 1 };
        float gap = Save.EventOfferZone != zone ? 1 : Save.EventOfferGap switch { 0 => 0.6f, 1 => 1, 2 => 1.25f, _ => 1.5f };
        float recency = visited == 0 ? 1 : RoomsSince(Save.LastEventRoomIndex, next) switch { < 2 => 0.2f, 2 => 0.5f, _ => 1 };
        return Math.Min(MaxEventWeight, weight * supply * gap * recency);
    }

    /// <summary>The longer no event was on offer, the likelier the next.</summary>
    private void UpdateEventOfferPacing(int zone, bool offersEvent)
    {
        // A new zone starts at 1, which EventWeight treats as neutral. A first draw without an
        // event stores 2 and raises the next weight by 1.25; one with an event stores 0 and cuts
        // it to 0.6.
        int gap = Save.EventOfferZone == zone ? Save.EventOfferGap : 1;
        Save.EventOfferZone = zone;
        Save.EventOfferGap = offersEvent ? 0 : gap + 1;
    }

    /// <summary>
    /// The counters are cleared only when a room of the new zone is booked, so across the border
    /// the old counts must read as 0.
    /// </summary>
    private int CountInZone(int counter, int next) => InSameZone(Save.RoomPacingAppliedIndex, next) ? counter : 0;

    private static bool InSameZone(int earlier, int room) => earlier >= 1 && GetZoneFromRoomIndex(earlier) == GetZoneFromRoomIndex(room);

    /// <summary>
    /// Without an earlier room the huge distance lands in the last arm of the callers' switches, so
    /// nothing is held back.
    /// </summary>
    private static int RoomsSince(int earlier, int room) => earlier >= 1 ? room - earlier : int.MaxValue;

    private static int FatigueOf(RoomType kind) => kind switch
    {
        RoomType.NORMAL => 1,
        RoomType.DUAL_CHALLENGE => 2,
        RoomType.ELITE_CHALLENGE or RoomType.BOSS => 3,
        RoomType.WORKSHOP or RoomType.EVENT => -2,
        RoomType.TRADE => -3,
        _ => 0,
    };
}
