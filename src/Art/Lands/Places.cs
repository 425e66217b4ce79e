/*
 * Furnishes the rooms by painting straight onto the stage, back to front: a glow first, then the
 * signs, with sparks last where there are any. Gate takes its colours from the land's emblem,
 * while the other rooms have fixed ones. The methods keep no state and do not depend on each
 * other, except that Stall hangs its roof with Awning.
 */
namespace Art;

/// <summary>What stands in the rooms without a fight, and the way out of a land.</summary>
internal static class Places
{
    // The way out, and its light on the path to the viewer.
    public static void Gate(Stage s, Land land)
    {
        var light = land.Emblem().A;
        s.Glow(600, 900, 560, light, .55f);
        // The light widens from 160 to 720 units around x 600 and has faded to nothing at its
        // lower edge, so the polygon's end does not show.
        var path = Shape.Poly((520, 1150), (680, 1150), (960, 1420), (240, 1420));
        s.Fill(path, Down((0, 1150, 0, 270), (0, light.Alpha(.65f)), (1, light.Alpha(0))), 0, SKBlendMode.Plus);
        // Built as a Motif by hand because its colours are computed from the land; the fixed signs
        // spell theirs out in a string.
        s.Sign(600, 960, 440, new Motif("open-gate", light.Lighten(.2f), light.Mix(land.Emblem().B, .7f)));
        s.Rays(600, 960, 120, 620, 14, light, .3f);
        s.Sparks((250, 500, 700, 700), 30, light, 5, 21);
    }

    // All of it between the blessings on the left and the bag on the right.
    public static void Workshop(Stage s)
    {
        s.Glow(370, 1000, 620, "#FFB45A", .60f);
        s.Sign(342, 1030, 360, "furnace #FFB07A #5A2A1A");
        s.Sign(676, 1092, 240, "anvil-impact #C3CBD0 #3A4550");
        s.Sign(938, 1100, 200, "toolbox #E8B27A #5A3418");
        s.Sparks((460, 760, 420, 360), 26, "#FFC27A", 5, 22);
    }

    public static void Spring(Stage s)
    {
        // NearGround warms the floor before this room with the same colour, so change both
        // together.
        Tint light = "#7FF0D0";
        s.Glow(600, 980, 560, light, .55f);
        // Five rings, from 300 by 44 at alpha .5 to 820 by 132 at alpha .18, so the ripples fade
        // outwards.
        for (var i = 0; i < 5; i++)
            s.Line(Shape.Oval(Box.Around(600, 1178, 300 + i * 130, 44 + i * 22)), light.Alpha(.5f - i * .08f), 3, .8f, SKBlendMode.Plus);
        s.Sign(600, 1000, 380, "water-fountain #C8FFF0 #1F7A78");
        // Here y is the foot of the flower, and subtracting half its size gives the centre: 1180
        // with size 110 becomes 1125.
        foreach (var (x, y, k) in new[] { (300f, 1180f, 110f), (420f, 1216f, 86f), (800f, 1206f, 92f), (930f, 1176f, 116f) })
            s.Sign(x, y - k / 2, k, "lotus-flower #FFD8F0 #A04A8C");
        s.Sparks((300, 560, 600, 600), 30, light, 4.4f, 23);
    }

    public static void Stall(Stage s)
    {
        s.Glow(600, 960, 560, "#FFB04A", .26f);
        s.Standing(600, 1200, 340, new("executioner-hood #5A4A6A #1C1428", MarkColor.Yellow));
        s.Sign(286, 1096, 200, "barrel #D8A468 #5A341A");
        s.Sign(926, 1080, 230, "stockpiles #E0BC8A #5A3E24");
        Awning(s, new Box(150, 560, 900, 150));
        foreach (var (x, y) in new[] { (300f, 780f), (600f, 752f), (900f, 780f) })
        {
            // The cord ends 5 units inside the top of the lantern, which is drawn later and hides
            // the join.
            s.Line(Shape.Line((x, 690), (x, y - 50)), "#2A1C12", 4);
            s.Glow(x, y, 170, "#FFC86A", .7f);
            s.Sign(x, y, 110, "old-lantern #FFD98A #8A4A1A");
        }
    }

    /// <summary>A scalloped awning in stripes of parchment and wax.</summary>
    public static void Awning(Stage s, Box box, int stripes = 10)
    {
        var w = box.W / stripes;
        s.Shade(box.Cx, box.Bottom + 10, box.W * .56f, .5f, .2f);
        for (var i = 0; i < stripes; i++)
        {
            Tint c = i % 2 == 0 ? Palette.Wax600 : Palette.Parchment200;
            var x = box.X + i * w;
            // Pulls the upper edge in by a tenth towards the middle, so the cloth seems to slope:
            // for the stall, x 150 becomes 195.
            float Narrow(float v) => box.Cx + (v - box.Cx) * .90f;
            // The half circle runs from the right corner under the stripe to the left one. With
            // stripes 90 wide and a bottom at 710 it starts at 674 and hangs to 719, a little
            // below the box.
            SKPath p = new Pen(Narrow(x), box.Y).LineTo(Narrow(x + w), box.Y).LineTo(x + w, box.Bottom - w * .4f)
                .ArcTo((x, box.Bottom - w * .9f, w, w), 0, 180).Close();
            s.Fill(p, Down(box, (0, c.Lighten(.12f)), (.6f, c), (.72f, c.Darken(.28f)), (1, c.Darken(.12f))));
            s.Line(p, Palette.Ink950.Alpha(.25f), 2);
        }
        // Comes last to cover the upper ends of the stripes, and reaches slightly past them on
        // both sides.
        s.Solid(Shape.Rect((box.X + box.W * .04f, box.Y - 10, box.W * .92f, 18), 6), Finish.OldBrass with { Bevel = 5 });
    }
}
