/*
 * Paints the study around the bottle, from back to front: blurred shelves, lamplight, desk, the
 * things on the desk, and the two books that lie in the middle. The order matters, because each
 * step covers or tints what is already there. Asleep or awake changes a glow on the desk and the
 * colour of the light that falls on the books. Positions are fixed numbers on the canvas, so
 * moving the desk means moving what stands on it.
 */
namespace Art;

public static partial class BottleWorld
{
    private static void Behind(Stage s, bool isAwake)
    {
        s.Gradient(s.All, (0, "#15100D"), (.45f, "#241912"), (.8f, "#1B130E"), (1, "#0E0A08"));
        // Shelves full of other bottles, far out of the light.
        s.Layer(1, () =>
        {
            var n = 0;
            foreach (var y in new[] { 760f, 1190f, 1620f })
            {
                // The gap between 372 and 842 keeps the middle free of bottles.
                foreach (var x in new[] { 40f, 150f, 262f, 372f, 842f, 948f, 1060f, 1166f })
                {
                    // As 5 and 8 share no factor, the order 0, 5, 2, 7, 4, 1, 6, 3 shows all eight
                    // glyphs before one repeats. Eight places to a shelf give every shelf the same
                    // row; the heights differ, since the hash below takes the running n.
                    var glyph = new[] { "round-bottom-flask", "amphora", "water-flask", "corked-tube", "potion-ball", "book-pile",
                        "erlenmeyer", "candle-skull" }[n++ * 5 % 8];
                    var h = 150 + 60 * Noise.Hash(n, 3);
                    var p = Glyph.In(glyph, new Box(x - h / 2, y - h, h, h));
                    s.Silhouette(p, "#2C1F16", "#1D1410", "#8A5E34", -1, 4, 0, 0);
                }
                s.Fill(Shape.Rect((-20, y, 1240, 30)), Down((0, y, 0, 30), (0, "#4A3220"), (.2f, "#2C1C12"), (1, "#120C08")));
            }
        }, filter: SKImageFilter.CreateBlur(6, 6));
        // The lamp's light comes after the blurred layer is closed, so it tints the shelves
        // without being blurred with them.
        s.Glow(120, 300, 1150, "#FFB25C", .42f);
        s.Glow(120, 300, 520, "#FFD9A0", .30f);
        s.Vignette(s.All, .75f, .45f);
        // The desk.
        s.Wood(Shape.Rect((-20, 2190, 1240, 500)), "#5A3A22", "#20140C");
        s.Gradient((0, 2190, 1200, 480), (0, "#0A0705".Fade(.35f)), (.1f, "#0A0705".Fade(.05f)), (.4f, "#0A0705".Fade(.45f)),
            (1, "#0A0705".Fade(.92f)));
        s.Glow(330, 2230, 620, "#FFB25C", .30f, .22f);
        if (isAwake) s.Glow(Cx, 2290, 560, "#FFC46A", .22f, .30f);
        foreach (var (glyph, x, size, flip) in new[] { ("quill-ink", 1096f, 300f, false), ("candle-holder", 92f, 250f, true) })
        {
            var p = Glyph.In(glyph, new Box(-size / 2, -size, size, size));
            // The glyph's box is centred on x = 0, so it is mirrored in place. This must happen
            // before the move, or the flip would throw it to the other side of the canvas.
            p.Transform(SKMatrix.CreateScale(flip ? -1 : 1, 1));
            // Puts the lowest drawn point at 2226, whatever space the glyph leaves below it. With
            // size 300 and a bottom at .9 of the glyph, that point lies at -30 and is moved down
            // by 2256.
            p.Transform(SKMatrix.CreateTranslation(x, 2226 + size - size * Glyph.Bounds(glyph).Bottom / Glyph.Size));
            s.Shade(x, 2224, size * .55f, .8f, .12f);
            s.Silhouette(p, "#2A1C14", "#120B08", "#D8944A", -1, 5, 1.4f, 0);
        }
        Books(s, isAwake ? "#FFD98A" : "#3A5A66");
    }

    private static void Books(Stage s, Tint light2)
    {
        s.Shade(Cx, 2236, 560, .9f, .12f);
        // The lower book comes first. It spans 2136 to 2220, and the upper one ends at 2136, so
        // they touch; a change of height needs a new y.
        foreach (var (x, y, w, h, light, dark) in new[] { (Cx + 10, 2178f, 900f, 84f, "#2F5A5C", "#12282A"),
            (Cx - 14, 2098f, 820f, 76f, "#7A3A34", "#33130F") })
        {
            var box = Box.Around(x, y, w, h);
            var spine = Shape.Rect(box, 16);
            s.Shadow(spine, 12, 26, .7f);
            s.Leather(spine, light, dark, 9);
            s.Clip(spine, () =>
            {
                // The bands stick out 4 above and below, and the clip trims them to the spine. The
                // two outermost are 12 wide, the inner ones 5.
                foreach (var k in new[] { .08f, .115f, .885f, .92f })
                    s.Solid(Shape.Rect((box.X + w * k, box.Y - 4, k is .08f or .92f ? 12 : 5, h + 8)), Finish.OldBrass with { Bevel = 2 });
                s.Gradient(box, (0, "#FFD9A0".Fade(.16f)), (.35f, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.6f)));
                s.Glow(box.X + w * .2f, box.Y, 260, "#FFC27A", .3f, .5f);
                s.Glow(Cx, box.Y, 420, light2, .34f, .18f);
            });
            var stud = Shape.Poly((box.Cx, box.Cy - 15), (box.Cx + 26, box.Cy), (box.Cx, box.Cy + 15), (box.Cx - 26, box.Cy));
            s.Solid(stud, Finish.OldBrass with { Bevel = 5 });
            // The bars reach from 42 to 86 off the middle, which leaves 16 between them and the
            // stud.
            foreach (var o in new[] { -64, 64 }) s.Solid(Shape.Rect(Box.Around(box.Cx + o, box.Cy, 44, 5), 2),
                Finish.OldBrass with { Bevel = 2 });
        }
    }
}
