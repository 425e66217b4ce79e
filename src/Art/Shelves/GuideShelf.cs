/*
 * Draws the guide's card, eye, next sign, dragging hand and trail straight onto the stage, layer
 * by layer from the back to the front. Violet marks the voice, and a pale yellow ties the hand to
 * its trail. Eye and Hand are methods of their own because they stack many layers; the rest are
 * drawn in the constructor.
 */
namespace Art;

/// <summary>What the maze's voice teaches with: its card, its eye, and the hand that shows a drag.</summary>
internal sealed class GuideShelf : Shelf
{
    private static readonly Tint Voice = "#B07CFF";
    private static readonly Tint Light = "#FFF299";

    public GuideShelf()
    {
        Add("guide/card", 1112, 250, (s, box) =>
        {
            s.Glass(box, 40, shadow: .7f, rim: "#A98BE0");
            s.Line(Shape.Rect(box, 40), Voice.Alpha(.40f), 12, 14, SKBlendMode.Plus);
            // The clip keeps the mist inside the rounded corners. The mist covers the left 640 of
            // the 1112 and leaves the right part calmer.
            s.Clip(Shape.Rect(box, 40), () => s.Mist((box.X, box.Y, 640, box.H), Voice, .30f, 60, 2.6f, 9, .35f, .85f, (0, 0, .6f, 0)));
        }).Sliced(48).Bleeds(80).Heavy();
        Add("guide/eye", 236, 236, (s, box) => Eye(s, box.Cx, box.Cy, box.W / 2)).Bleeds(150).Heavy();
        Add("guide/next", 58, 58, (s, box) =>
        {
            s.Glow(box.Cx, box.Cy, 60, Palette.Brass300, .35f);
            s.Piece(box.Cx, box.Cy, box.W, new Motif("corkscrew", Palette.Brass300, Palette.Brass800));
        }).Bleeds(32);
        // The box reaches 45 from the centre, but the outer ring has a radius of 84 and the hand
        // goes further still, so the picture depends on its wide margin.
        Add("guide/hand", 90, 90, (s, box) => Hand(s, box.Cx, box.Cy)).Bleeds(210).Heavy();
        Add("guide/trail", 256, 46, (s, box) =>
        {
            var way = Shape.Line((box.X, box.Cy), (box.Right, box.Cy));
            // The trail grows from clear on the left to nearly full on the right, so its right end
            // is the one that belongs at the hand. It is drawn twice, a broad soft stroke under a
            // narrow sharper one.
            var fade = Across(box, (0, Light.Alpha(0)), (1, Light.Alpha(.85f)));
            s.Line(way, fade, 40, 14);
            s.Line(way, fade, 16, 3);
        }).Bleeds(30).Added();
    }

    private static void Eye(Stage s, float x, float y, float r)
    {
        // The order matters, since each layer covers part of the one before. The sizes 260, 178
        // and 70 do not follow r, so a different box needs them changed by hand.
        s.Glow(x, y, 260, Voice, .55f);
        s.Shadow(Shape.Circle(x, y, r), 12, 28, .7f);
        s.Solid(Shape.Circle(x, y, r), Finish.Brass with { Bevel = 10 });
        // The dark disc is 15 smaller than the brass one and leaves a brass ring of that width:
        // 103 inside 118. Its gradient starts 20 above the centre, so the light seems to come from
        // above.
        s.Fill(Shape.Circle(x, y, r - 15), Out(x, y - 20, r * 1.1f, (0, "#7A50C8"), (.55f, "#2A1B47"), (1, "#0F0A1C")));
        s.Line(Shape.Circle(x, y, r - 15), Palette.Black.Alpha(.6f), 6, 2);
        s.Piece(x, y, 178, "maze-cornea #D9BCFF #5A2EA0");
        s.Glow(x + 10, y - 8, 70, "#EBDCFF", .55f);
    }

    private static void Hand(Stage s, float x, float y)
    {
        s.Glow(x, y, 130, Light, .9f);
        s.Fill(Shape.Circle(x, y, 30), Light.Lighten(.4f), 4);
        s.Line(Shape.Circle(x, y, 62), Light.Alpha(.75f), 5);
        s.Line(Shape.Circle(x, y, 84), Light.Alpha(.35f), 3);
        // Only the hand of the glyph; the dot is its ring.
        var hand = Glyph.In("click", (x - 34, y - 34, 250, 250)).Contours().MaxBy(contour => contour.Bounds.Width)!;
        // The hand is the widest contour of the glyph, so the glyph must have at least one. Its
        // box starts 34 left of and above the centre and is 250 wide, which puts most of the hand
        // to the lower right of the rings.
        s.Piece(hand, 220, "#FFF8E6", "#B98A50", .7f);
    }
}
