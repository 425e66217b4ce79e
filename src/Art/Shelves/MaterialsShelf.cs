/*
 * Registers the surfaces that panels are built from: glass, paper, cork, wood, leather, metal and
 * wax, then frames and plain white shapes. The constructor adds the surfaces itself and leaves the
 * rest to AddFrames and AddPlainShapes. Sliced names the margin that keeps its size when a picture
 * is stretched, and Bleeds the room that shadow or glow gets outside the box. A margin must
 * therefore hold the whole corner, such as 34 for a corner of 30.
 */
namespace Art;

/// <summary>
/// What panels are made of. All that is sliced can also be had in an exact size, where grain and sheen keep their measure.
/// </summary>
internal sealed class MaterialsShelf : Shelf
{
    public MaterialsShelf()
    {
        Add("ui/sheet", 480, 720, (s, box) => s.Glass(box)).Sliced(48).Bleeds(80);
        Add("ui/card", 360, 360, (s, box) => s.Glass(box, 30)).Sliced(34).Bleeds(80);
        // Whatever follows the prefix in the address is read as the rim's colour, so any colour
        // can be asked for.
        AddPattern("ui/card/", (address, rim) => Card(address, rim), "#CF4A3F", "#CBA6FF");
        Add("ui/well", 120, 120, (s, box) => ControlArt.Well(s, box, 18, Palette.Ink900)).Sliced(22);
        Add("ui/field", 120, 120, (s, box) => ControlArt.Well(s, box, 18, Palette.Ink700)).Sliced(22);
        Add("ui/strip", 200, 64, (s, box) => ControlArt.Strip(s, box)).Sliced(32);
        // The second number is the margin at top and foot: 90 at both would not fit into a height
        // of 76.
        Add("ui/banner", 400, 76, (s, box) => ControlArt.Banner(s, box)).Sliced(90, 4);
        Add("ui/parchment", 720, 480, (s, box) => s.Parchment(box, 3)).Sliced(90).Bleeds(70).Heavy();
        Add("ui/cork", 480, 240, (s, box) => s.Cork(Shape.Rect(box, 26), 0, 6, 1, .5f)).Sliced(32).Bleeds(54).Heavy();
        Add("ui/cork/stained", 480, 240, (s, box) => s.Cork(Shape.Rect(box, 26), .42f, 8, 2, .5f)).Sliced(32).Bleeds(54).Heavy();
        Add("ui/wood", 480, 240, (s, box) => s.Wood(Shape.Rect(box), "#6A4426", "#2A190E", 7, 4)).Sliced(10).Heavy();
        Add("ui/wood/dark", 480, 240, (s, box) => s.Wood(Shape.Rect(box), "#2E2018", "#130D09")).Sliced(10).Heavy();
        // Not sliced, since stretching would distort the lamp's glow, whose middle lies 100 above
        // the top edge, and the dark corners.
        Add("ui/table", 1200, Screen, (s, box) =>
        {
            s.Wood(Shape.Rect(box), "#2E2018", "#130D09");
            s.Glow(600, -100, 1500, "#FFB866", .24f);
            s.Vignette(box, .6f, .4f);
        }).Heavy();
        Add("ui/leather", 480, 240, (s, box) => s.Leather(Shape.Rect(box, 26), bevel: 5)).Sliced(32).Heavy();
        Add("ui/leather/brown", 480, 240, (s, box) => s.Leather(Shape.Rect(box, 26), "#5A3824", "#2A180E", 5)).Sliced(32).Heavy();
        AddMetal("brass", Finish.Brass);
        AddMetal("old-brass", Finish.OldBrass);
        AddMetal("iron", Finish.Iron);
        Add("ui/wax", 160, 160, (s, box) => s.Raised(WaxBlob(box.Cx, box.Cy, 80), Finish.Wax)).Bleeds(44);
        AddPlate("ui/wax-plate", Finish.Wax);
        AddPlate("ui/wax-plate/green", Finish.Enamel("#3F9457"));
        Add("ui/groove", 400, 186, (s, box) => ControlArt.Groove(s, box, 50)).Sliced(76).Bleeds(12);
        // Only 4 high, so the margin at top and foot is 1, which leaves 2 to stretch.
        Add("ui/rule", 1080, 4, (s, box) => s.Solid(Shape.Rect(box), Finish.OldBrass with { Bevel = 1.5f })).Sliced(4, 1);
        Add("ui/nail", 24, 24, (s, box) => s.Nail(box.Cx, box.Cy, 12)).Bleeds(12);
        Add("ui/ribbon", 552, 104, (s, box) => ControlArt.Ribbon(s, box)).Sliced(40).Bleeds(90);
        AddFrames();
        AddPlainShapes();
    }

    /// <summary>
    /// Takes over the colour of the finish but sets its own bevel and light, so that wax and enamel
    /// plates look equally flat.
    /// </summary>
    private void AddPlate(string address, Finish finish) => Add(address, 84, 48, (s, box) =>
        s.Solid(Shape.Rect(box, 14), finish with { Bevel = 6, Round = 0, Top = .5f, Foot = .3f })).Sliced(18);

    /// <summary>
    /// The margin of 32 holds the corner of 26 and the start of the straight edge.
    /// </summary>
    private void AddMetal(string name, Finish finish) =>
        Add($"ui/{name}", 240, 150, (s, box) => s.Raised(Shape.Rect(box, 26), finish)).Sliced(32).Bleeds(44);

    private void AddFrames()
    {
        AddPattern("ui/frame/", (address, colour) => Frame(address, colour, 0), "#E7B252");
        AddPattern("ui/glowing-frame/", (address, colour) => Frame(address, colour, .5f), "#F6DC9A");
        // The comparison leans on the order of the enum: from Epic upward a frame glows. A rarity
        // put in at the wrong place would gain or lose its glow.
        foreach (var rarity in Enum.GetValues<Rarity>())
            Add(Frame($"ui/rarity/{rarity}", rarity.Frame(), rarity >= Rarity.Epic ? .5f : 0));
        foreach (var grace in Enum.GetValues<Grace>())
        {
            // Blessings follow the same rule with their own enum, whose order matters just as
            // much.
            Add(Frame($"ui/blessing-frame/{grace}", grace.Rim(), grace >= Grace.Epic ? .5f : 0));
            Add($"ui/blessing-card/{grace}", 372, 480, (s, box) => ControlArt.GraceCard(s, box, grace)).Sliced(40).Bleeds(76).Heavy();
            // The armed card bleeds 100 where the plain one bleeds 76; slices and size agree, so
            // one can take the other's place.
            Add($"ui/blessing-card/{grace}/armed", 372, 480, (s, box) => ControlArt.GraceCard(s, box, grace, armed: true)).Sliced(40)
                .Bleeds(100).Heavy();
        }
    }

    /// <summary>
    /// The colour is used twice, once within the glass and once as a line of 4 on top of it.
    /// </summary>
    private static Picture Card(string address, Tint rim) => new Picture(address, (0, 0, 360, 360), (s, box) =>
    {
        s.Glass(box, 30, rim: rim);
        s.Rim(box, 30, rim, 4, .95f);
    }).Sliced(34).Bleeds(80);

    /// <summary>
    /// Shared by the colour patterns, rarities and blessings, so a change of corner or margin here
    /// reaches them all. A glow of 0 gives the plain frame.
    /// </summary>
    private static Picture Frame(string address, Tint colour, float glow) =>
        new Picture(address, (0, 0, 112, 112), (s, box) => s.Frame(box, 22, colour, 5, glow)).Sliced(30).Bleeds(28);

    // White, to be tinted by whoever shows them.
    private void AddPlainShapes()
    {
        var white = Palette.White;
        Add("ui/disc", 128, 128, (s, box) => s.Fill(Shape.Oval(box), white)).Bleeds(2);
        // Half the line's width of 5 is taken off the box, so its outer edge touches the box. The
        // margin of 64 is half the size: the ring is nothing but corners.
        Add("ui/ring", 128, 128, (s, box) => s.Line(Shape.Oval(box.Inset(2.5f)), white, 5)).Sliced(64).Bleeds(2);
        // The margin is the corner plus 2. At 44 that is 46 on both sides, which leaves 4 of 96 to
        // stretch; a corner of 46 would leave none.
        foreach (var corner in new[] { 8, 18, 26, 30, 44 })
        {
            Add($"ui/round/{corner}", 96, 96, (s, box) => s.Fill(Shape.Rect(box, corner), white)).Sliced(corner + 2).Bleeds(2);
            // A line of 4 reaches 2 beyond its path. Path and corner are drawn in by 2, so the
            // outer edge matches ui/round of the same corner.
            Add($"ui/outline/{corner}", 96, 96, (s, box) => s.Line(Shape.Rect(box.Inset(2), corner - 2), white, 4)).Sliced(corner + 2)
                .Bleeds(2);
        }
        Add("ui/glow", 256, 256, (s, box) => s.Glow(box.Cx, box.Cy, 128, white, 1));
        Add("ui/halo", 160, 160, (s, box) => s.Line(Shape.Rect(box, 26), white, 16, 14)).Sliced(60).Bleeds(50);
        // Black, unlike its white neighbours.
        Add("ui/shadow", 200, 200, (s, box) => s.Fill(Shape.Rect(box, 30), Palette.Black, 20)).Sliced(70).Bleeds(56);
        Add("ui/rays", 640, 640, (s, box) => s.Rays(box.Cx, box.Cy, 70, 320, 17, white, .9f, 4, .4f)).Added();
        Add("ui/glint", 96, 96, (s, box) => s.Glint(box.Cx, box.Cy, 44, white));
        // Nothing changes from left to right, so 8 is wide enough for any width it is stretched
        // to.
        Add("ui/fade", 8, 128, (s, box) => s.Gradient(box, (0, white), (1, white.Alpha(0))));
        Add("ui/fade/sideways", 128, 8, (s, box) => s.Fill(Shape.Rect(box), Across(box, (0, white), (1, white.Alpha(0)))));
        Add("ui/vignette", 240, 534, (s, box) => s.Vignette(box, 1));
    }
}
