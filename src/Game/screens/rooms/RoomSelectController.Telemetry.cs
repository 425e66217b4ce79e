/*
 * Reports the rooms offered and the one picked, both from the same stored Offer, so the two events
 * share an id and describe the same moment. InitializeSlots reports the offer when it deals the
 * cards; the pick is sent by a later call to TrackRoomPicked.
 */
namespace Game;

// What was offered, and what was picked.
public sealed partial class RoomSelectController
{
    /// <summary>
    /// Limits the candidate fields only; offered_count still counts every room.
    /// </summary>
    private const int MostReportedRooms = 5;

    /// <summary>The cards as they were shown, and the room in which that was: the run has moved on when the pick is reported.</summary>
    public sealed record Offer(string Id, IReadOnlyList<RoomSelectParam> Rooms, EnemyLocation Land, int RoomIndex);

    /// <param name="pickedIndex">-1 for the offer itself.</param>
    public static Dictionary<string, object?> BuildTelemetryPayload(Offer offer, int pickedIndex)
    {
        // The zone index is sent counting from one, and a negative room index is sent as zero.
        Dictionary<string, object?> payload = new()
        {
            ["offer_id"] = offer.Id,
            ["offered_count"] = offer.Rooms.Count,
            ["source_zone"] = LowerCase(offer.Land),
            ["source_zone_index"] = (int)offer.Land + 1,
            ["source_room_index"] = Math.Max(0, offer.RoomIndex),
            ["source_room_in_zone"] = RoomConfigLoader.GetRoomInZone(offer.RoomIndex),
        };
        List<RoomSelectParam> reported = [.. offer.Rooms.Take(MostReportedRooms)];
        foreach ((int index, RoomSelectParam room) in reported.Index())
        {
            payload[$"candidate_room_type_{index}"] = LowerCase(room.RoomType);
            payload[$"candidate_is_random_{index}"] = room.IsRandomRoom;
        }
        // An index outside the reported rooms, such as -1, finds nothing, so the payload simply
        // has no picked fields.
        if (reported.ElementAtOrDefault(pickedIndex) is { } picked)
        {
            payload["picked_position"] = pickedIndex;
            payload["picked_room_type"] = LowerCase(picked.RoomType);
            payload["picked_is_random"] = picked.IsRandomRoom;
        }
        return payload;
    }

    /// <summary>
    /// Sends nothing before an offer has been made or when the index matches no offered room.
    /// </summary>
    public void TrackRoomPicked(int pickedIndex)
    {
        if (offer?.Rooms.ElementAtOrDefault(pickedIndex) is not null)
            Telemetry.Track("room_picked", BuildTelemetryPayload(offer, pickedIndex));
    }

    private static string LowerCase(Enum value) => value.ToString().ToLowerInvariant();

    private void ReportOfferOnce(List<RoomSelectParam> rooms)
    {
        // Nothing clears the offer again, so dealing the cards anew on the same panel neither
        // reports twice nor changes the id.
        if (offer is not null)
            return;
        GamePlayInfo run = GamePlayInfo.Current;
        offer = new Offer($"{Guid.NewGuid():N}", [.. rooms], run.CurrentGameData.CurrentLocation, run.GameSaveData.RoomIndex);
        Telemetry.Track("room_offer", BuildTelemetryPayload(offer, pickedIndex: -1));
    }
}
