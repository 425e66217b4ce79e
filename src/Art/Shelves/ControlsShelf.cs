/*
 * Adds the wordless parts of the controls, mostly drawn by ControlArt, under addresses built from
 * a base name and a state. The constructor runs through the button states first, then through the
 * off and on forms of the two-state controls, and then adds the single pieces. Bar fills differ:
 * they come from a pattern whose address carries the colour. Lower keeps the enum names in the
 * addresses in one spelling.
 */
namespace Art;

/// <summary>
/// Buttons, tabs, bars and the like, without their words. A state other than the normal one follows the address:
/// "ui/button/wax/hover".
/// </summary>
internal sealed class ControlsShelf : Shelf
{
    public ControlsShelf()
    {
        foreach (var state in Enum.GetValues<State>())
        {
            // The normal state adds nothing, so the bare address is the resting button and the
            // others append their name, as in /hover.
            var suffix = state == State.Normal ? "" : $"/{Lower(state)}";
            foreach (var look in Enum.GetValues<Look>())
                Add($"ui/button/{Lower(look)}{suffix}", 420, look == Look.Brass ? 132 : 108, (s, box) =>
                    ControlArt.Button(s, box, look, state))
                    .Sliced(32).Bleeds(52);
            Add($"ui/button/round{suffix}", 104, 104, (s, box) => ControlArt.RoundButton(s, box.Cx, box.Cy, box.W, state)).Bleeds(36);
        }
        Add("ui/button/glow", 540, 148, (s, box) => ControlArt.ButtonGlow(s, box)).Sliced(32).Bleeds(140);
        // Off is the bare address and on adds /on, the same scheme as for the buttons. A control
        // and its lit form share one size and can be swapped in place.
        foreach (var (suffix, on) in new[] { ("", false), ("/on", true) })
        {
            Add($"ui/tab{suffix}", 352, 96, (s, box) => ControlArt.Tab(s, box, on)).Sliced(28);
            Add($"ui/chip{suffix}", 150, 64, (s, box) => ControlArt.Chip(s, box, on)).Sliced(22).Bleeds(2);
            Add($"ui/toggle{suffix}", 132, 68, (s, box) => ControlArt.ToggleTrack(s, box, on)).Sliced(34).Bleeds(2);
            Add($"ui/knob{suffix}", 56, 56, (s, box) => ControlArt.Knob(s, box, on ? Finish.Brass : Finish.Iron)).Bleeds(20);
            Add($"ui/checkbox{suffix}", 76, 76, (s, box) => ControlArt.Checkbox(s, box, on)).Bleeds(4);
            Add($"ui/level-dot{suffix}", 28, 28, (s, box) => s.Solid(Shape.Oval(box), on ? Finish.Brass : Finish.Enamel(Palette.Ink500)))
                .Bleeds(2);
        }
        Add("ui/slider", 300, 28, (s, box) => ControlArt.Well(s, box, box.H / 2, Palette.Ink950)).Sliced(14);
        // The fill is 6 smaller than the groove both ways (294 by 22 in 300 by 28), which leaves 3
        // on each side when centred. Its slice of 11 is half its height, as 14 is for the groove,
        // so the round ends stay whole.
        Add("ui/slider/fill", 294, 22, (s, box) => s.Solid(Shape.Rect(box, box.H / 2), Finish.Brass with { Bevel = 6 })).Sliced(11);
        Add("ui/bar", 600, 50, (s, box) => ControlArt.BarGroove(s, box)).Sliced(25).Bleeds(20);
        // What follows the prefix is read as a colour: ui/bar/fill/#D8453E gives a fill in that
        // red.
        AddPattern("ui/bar/fill/", (address, colour) => BarFill(address, colour), "#D8453E", "#3FBF6A");
        Add("ui/pill", 64, 40, (s, box) => ControlArt.Pill(s, box)).Sliced(20).Bleeds(14);
        Add("ui/counter", 226, 64, (s, box) =>
        {
            s.Fill(Shape.Rect(box, 32), Palette.Ink950.Alpha(.72f));
            s.Rim(box, 32, Palette.Glass400, 2, .45f);
        }).Sliced(32).Bleeds(4);
        // A ring 17 thick loses its left part up to x 35 and its lower part from y 29, which
        // leaves the upper right quarter. The centre is at 32, so the piece stops 3 short of both
        // axes, and four turned copies would stand 6 apart.
        Add("ui/wheel-segment", 64, 64, (s, box) => s.Fill(
            Shape.Oval(box).Minus(Shape.Oval(box.Inset(17))).Minus(Shape.Rect((0, 0, 35, 64))).Minus(Shape.Rect((0, 29, 64, 35))),
                Palette.White));
        Add("ui/new-dot", 38, 38, (s, box) => ControlArt.NewDot(s, box.Cx, box.Cy)).Bleeds(20);
        Add("ui/corners", 142, 132, (s, box) => ControlArt.Corners(s, box)).Sliced(56).Bleeds(24);
    }

    /// <summary>
    /// At 590 by 40 it is 10 smaller each way than ui/bar, so 5 of the groove shows all round when
    /// it is centred.
    /// </summary>
    private static Picture BarFill(string address, Tint colour) =>
        new Picture(address, (0, 0, 590, 40), (s, box) => ControlArt.BarFill(s, box, colour)).Sliced(20);

    private static string Lower(Enum name) => name.ToString().ToLowerInvariant();
}
