/*
 * Decides from the player's graces and the offered cards whether a random room may appear, and
 * which cards could become one. IsGateOpen joins the conditions, while GetConvertibleRoomIndices
 * is a separate question that can come back empty though the gate is open. Nothing here changes a
 * card or remembers a call.
 */
namespace KelmoroScript.Map;

/// <summary>When the player leans towards an element that no room card offers, one card may become a random room.</summary>
public static class RandomRoomService
{
    public const int BuffCountGate = 5;

    public static readonly IReadOnlyList<BuffType> BasicElements = [BuffType.THUNDER, BuffType.FIRE, BuffType.NOURISH];

    /// <summary>The basic elements of which the player owns the most graces.</summary>
    public static HashSet<BuffType> ComputeTopBasicElements(IReadOnlyDictionary<BuffType, int>? ownedCounts)
    {
        int most = BasicElements.Max(Owned);
        // Ties all stay in: THUNDER 3, FIRE 3, NOURISH 1 gives THUNDER and FIRE. With no graces
        // the set is empty, which keeps the gate shut.
        return [.. BasicElements.Where(element => most > 0 && Owned(element) == most)];

        int Owned(BuffType element) => ownedCounts?.GetValueOrDefault(element) ?? 0;
    }

    public static HashSet<BuffType> RoomBuffElements(RoomSelectParam? card) =>
        [.. (card?.ResolvedDrops ?? []).Where(drop => drop.Type.IsBlessing()).Select(drop => drop.BuffType)];

    public static bool AnyRoomOffersElement(IEnumerable<RoomSelectParam?>? cards, IEnumerable<BuffType>? elements) =>
        (cards ?? []).Any(card => RoomBuffElements(card).Overlaps(elements ?? []));

    /// <summary>
    /// Null cards are passed over but still counted, so each index fits the caller's own sequence.
    /// </summary>
    public static List<int> GetConvertibleRoomIndices(IEnumerable<RoomSelectParam?>? cards) =>
    [
        .. (cards ?? []).Index()
            .Where(card => card.Item is { RoomType: RoomType.NORMAL } && RoomBuffElements(card.Item).Overlaps(BasicElements))
            .Select(card => card.Index),
    ];

    /// <summary>
    /// One card with any of the tied top elements is enough to shut it.
    /// </summary>
    public static bool IsGateOpen(
        int ownedGraceCount, IReadOnlyDictionary<BuffType, int>? ownedCounts, IEnumerable<RoomSelectParam?>? cards) =>
        ownedGraceCount >= BuffCountGate && ComputeTopBasicElements(ownedCounts) is { Count: > 0 } top && !AnyRoomOffersElement(cards, top);
}
