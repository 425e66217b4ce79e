/*
 * Cuts the fight screen into separate pictures, most of them boxed where they stand on a screen
 * 1200 wide. The constructor adds four groups: the desk with the weapon, the slots, the board at
 * the foot, and the badges round an enemy. Forms of the same thing share one box, so changing the
 * picture does not move it. Pieces without a fixed place, such as energy cells and unit bars, are
 * given by size alone.
 */
namespace Art;

/// <summary>
/// The in-run screen, cut into the pieces that move by themselves. Each knows its place; of the three slots, that of the middle
/// one.
/// </summary>
internal sealed class FightShelf : Shelf
{
    /// <summary>
    /// Both boxes belong to the middle slot and share its centre line: the fuse starts at 534 and
    /// is 132 wide, so its middle is at 600 too. Move them together.
    /// </summary>
    private static readonly Box socket = Box.Around(600, 1580, 280), fuse = new(534, 1729, 132, 66);

    public FightShelf()
    {
        AddDesk();
        AddSlots();
        AddBoard();
        AddEnemyBadges();
    }

    private void AddDesk()
    {
        // Desk and blade reach beyond the screen as far as the hardest blow throws the camera.
        foreach (var land in Enum.GetValues<Land>())
            Add($"fight/desk/{land}", (-220, 1160, 1640, 1260), (s, _) => DeskArt.Desk(s, land.Spill())).Heavy();
        // It runs from -220 to 1232, past both edges of the screen. The drawing is given the left
        // end alone, so a new width has to be matched in WeaponArt.
        Add("fight/blade", (-220, 1492, 1452, 176), (s, box) => WeaponArt.Blade(s, box.X)).Bleeds(90).Heavy();
        Add("fight/power", (310, 1826, 580, 88), (s, box) => WeaponArt.PowerPlate(s, box)).Bleeds(48).Heavy();
        Add("fight/tray", (96, 2014, 1008, 186), (s, box) => WeaponArt.Tray(s, box)).Bleeds(12).Heavy();
        Add("fight/tokens", (148, 48, 288, 88), (s, box) =>
        {
            // Rounding by half the height makes the ends full half circles; fill and rim must use
            // the same radius.
            s.Fill(Shape.Rect(box, box.H / 2), Palette.Ink950.Alpha(.72f));
            s.Rim(box, box.H / 2, Palette.Glass400, 2, .45f);
        });
    }

    private void AddSlots()
    {
        // The slot pictures below draw round this one centre, so rim, glow, dome and lock lie on
        // each other without any offset.
        var (x, y) = (socket.Cx, socket.Cy);
        Add("fight/socket", socket, (s, _) => WeaponArt.Socket(s, x, y)).Bleeds(64).Heavy();
        Add("fight/socket/empty", socket, (s, _) => WeaponArt.Hollow(s, x, y));
        Add("fight/socket/glow", socket, (s, _) => WeaponArt.DropGlow(s, x, y)).Bleeds(160).Dense(.5f).Added();
        Add("fight/socket/rim", socket, (s, _) => s.Line(Shape.Circle(x, y, 106), Palette.Glass200.Alpha(.95f), 5));
        Add("fight/socket/locked", socket, (s, _) =>
        {
            // The dark veil has the same radius of 106 as the rim above. It goes down before the
            // chains, which would otherwise be dimmed with the slot.
            s.Fill(Shape.Circle(x, y, 106), Palette.Ink950.Alpha(.6f));
            s.Piece(x, y, 230, "crossed-chains #C3CBD0 #46525C");
        }).Heavy();
        // The two domes differ in the safe flag and are otherwise alike in box and margin.
        Add("fight/dome/safe", socket, (s, _) => WeaponArt.Dome(s, x, y, safe: true)).Bleeds(30).Added();
        Add("fight/dome/danger", socket, (s, _) => WeaponArt.Dome(s, x, y, safe: false)).Bleeds(30).Added();
        // The bare address is a fuse that can be used but is not armed; idle is one that cannot be
        // used. The armed one needs a margin of 100 instead of 28.
        Add("fight/fuse", fuse, (s, box) => WeaponArt.Fuse(s, box, armed: false, usable: true)).Bleeds(28);
        Add("fight/fuse/idle", fuse, (s, box) => WeaponArt.Fuse(s, box, armed: false, usable: false)).Bleeds(28);
        Add("fight/fuse/armed", fuse, (s, box) => WeaponArt.Fuse(s, box, armed: true, usable: true)).Bleeds(100);
    }

    private void AddBoard()
    {
        // The board reaches from -30 to 1230, 30 beyond the screen on each side.
        Add("fight/board", (-30, 2190, 1260, 520), (s, _) => BoardArt.Board(s)).Heavy();
        Add("fight/inlay", (212, 2262, 752, 186), (s, box) => s.Glass(box, 34, shadow: .5f)).Bleeds(80);
        // It shares its left edge, 212, with the inlay and is drawn apart from it, so the hurt
        // form can take its place without redrawing the glass.
        Add("fight/medallion", (212, 2324, 128, 128), (s, box) => BoardArt.Medallion(s, box.Cx, box.Cy, box.W)).Bleeds(32).Heavy();
        Add("fight/medallion/hurt", (212, 2324, 128, 128), (s, box) => BoardArt.Medallion(s, box.Cx, box.Cy, box.W, hurt: true)).Bleeds(32)
            .Heavy();
        // The alarm starts at 346, which is 6 to the right of where the medallion ends (212 + 128
        // = 340). A wider medallion would run into it.
        Add("fight/alarm", (346, 2372, 596, 62), (s, box) => BoardArt.Alarm(s, box)).Bleeds(240).Dense(.5f).Added();
        Add("fight/refresh", (26, 2290, 164, 164), (s, box) => BoardArt.Refresh(s, box.Cx, box.Cy, box.W)).Bleeds(48);
        Add("fight/bottle", (985, 2291, 190, 330), (s, box) => BoardArt.Bottle(s, box.Cx, box.Cy, box.W, box.H)).Bleeds(44).Heavy();
        foreach (var face in Enumerable.Range(1, 6))
            Add($"fight/die/{face}", Box.Around(1080, 2502, 80),
                (s, box) => s.Flat(box.Cx, box.Cy, box.W, $"inverted-dice-{face} #FFF6E0 #C9D6DC", .04f))
                .Bleeds(4);
        (string, Tint)[] cells = [("plain", Palette.Energy), ("grey", Palette.Hint), ("blue", "#3FACFF"), ("green", Palette.Gain),
            ("red", Palette.Loss)];
        // The address holds the name and not the colour, so a shade can change without touching
        // those who ask for the cell.
        foreach (var (name, colour) in cells)
            Add($"fight/energy/{name}", 44, 44, (s, box) => BoardArt.EnergyCell(s, box, colour)).Bleeds(18).Dense(1.5f);
    }

    private void AddEnemyBadges()
    {
        // Armour and chain mirror each other about the middle of the screen: this box begins 390
        // left of 600, and the chain's ends 390 right of it.
        var armour = new Box(210, 328, 104, 104);
        foreach (var colour in Enum.GetValues<MarkColor>())
        {
            Add($"fight/armour/{colour}", armour, (s, box) => s.Piece(box.Cx, box.Cy, box.W, new Motif("checked-shield", colour.Live())))
                .Bleeds(16);
            // Each mark colour, None included, has a whole and a broken shield in the same box, so
            // one can replace the other in place.
            Add($"fight/armour/{colour}/broken", armour, (s, box) => EnemyArt.BrokenArmour(s, box.Cx, box.Cy, box.W, colour)).Bleeds(16);
        }
        Add("fight/chain", (886, 328, 104, 104), (s, box) => EnemyArt.Chain(s, box.Cx, box.Cy, box.W)).Bleeds(16);
        Add("fight/intent", (851, 554, 158, 92), (s, box) => EnemyArt.Intent(s, box)).Bleeds(46);
        Add("fight/warning", (552, 1190, 96, 96), (s, box) => EnemyArt.Chevrons(s, box)).Bleeds(30);
        Add("fight/unit-bar", 120, 20, (s, box) => EnemyArt.UnitBar(s, box)).Bleeds(16);
    }
}
