/*
 * Registers the two room cards, the view through the doorway for each pairing of room and land,
 * and the signs that stand on the map. The rooms table drives the doorways: a row gives the name
 * used in the address, a mood and the shadows, and a null mood means that no colour is given.
 * RoomArt does the drawing. A new row is enough to get a doorway in every land.
 */
namespace Art;

/// <summary>The cards on which rooms are chosen, and what stands on the map of a room.</summary>
internal sealed class RoomsShelf : Shelf
{
    // The mood of a room colours its land; in it stand the shadows of what waits there.
    private static readonly (string Room, Tint? Mood, (string Glyph, float X, float Size)[] Shadows)[] rooms =
    [
        ("NORMAL", null, [("evil-minion", 490, 236), ("evil-minion", 728, 300)]),
        ("DUAL_CHALLENGE", "#FF8C42", [("evil-minion", 470, 250), ("brute", 690, 420)]),
        ("ELITE_CHALLENGE", "#E0392A", [("brute", 470, 340), ("brute", 690, 460)]),
        ("TRADE", "#FFB04A", [("hanging-sign", 606, 400)]),
        ("WORKSHOP", "#FFB45A", [("anvil-impact", 606, 420)]),
        ("SPRING", "#7FF0D0", [("water-fountain", 606, 420)]),
        ("LEGENDARY", "#C9A0FF", [("brute", 440, 240), ("brute", 776, 240), ("star-altar", 606, 400)]),
        ("BOSS", "#C0203A", [("daemon-skull", 606, 460)]),
        ("EVENT", "#B07CFF", [("scroll-unfurled", 606, 400)]),
    ];

    public RoomsShelf()
    {
        Add("NormalRoomBackground", 364, 1180, (s, box) => RoomArt.RoomCard(s, box, special: false)).Bleeds(70).Heavy();
        Add("SpecialRoomBackground", 364, 1180, (s, box) => RoomArt.RoomCard(s, box, special: true)).Bleeds(70).Heavy();
        // The doorway has its place in the card's own coordinates: 28 from the left and 308 wide,
        // it leaves 28 of 364 on the right. The X of a shadow is on another scale, as 776 would
        // lie far outside; a lone shadow stands at 606.
        foreach (var (room, mood, shadows) in rooms)
            foreach (var land in Enum.GetValues<Land>())
                Add($"room/{room}/{land}", (28, 44, 308, 800), (s, box) => RoomArt.Doorway(s, box, land, mood, shadows)).Bleeds(16).Heavy();

        Add("map/start", 156, 156, (s, box) => RoomArt.MapStart(s, box.Cx, box.Cy)).Bleeds(54);
        Add("map/player", 116, 116, (s, box) => RoomArt.MapPlayer(s, box.Cx, box.Cy)).Bleeds(32).Heavy();
        Add("map/ring/minion", 216, 216, (s, box) => RoomArt.MapRing(s, box, elite: false)).Bleeds(4);
        // Same size as the minion's ring, but with 60 to bleed in place of 4.
        Add("map/ring/elite", 216, 216, (s, box) => RoomArt.MapRing(s, box, elite: true)).Bleeds(60);
        Add("map/reward", 300, 300, (s, box) => RoomArt.Chest(s, box)).Bleeds(50).Heavy();
        // The same chest, box and bleed as map/reward, with beads laid over it, so the two can be
        // exchanged without a shift.
        Add("map/reward/prayer", 300, 300, (s, box) =>
        {
            RoomArt.Chest(s, box);
            RoomArt.PrayerBeads(s, box.Cx - 6, box.Cy + 34, 92);
        }).Bleeds(50).Heavy();
        Add("map/lock", 60, 60, (s, box) => RoomArt.Padlock(s, box.Cx, box.Cy)).Bleeds(18);
        Add("prayer/beads", 196, 196, (s, box) => RoomArt.PrayerBeads(s, box.Cx, box.Cy, 98)).Bleeds(32);
        Add("prayer/tag", 80, 124, (s, box) => RoomArt.PrayerTag(s, box)).Bleeds(26);
    }
}
