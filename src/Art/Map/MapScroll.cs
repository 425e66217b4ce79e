/*
 * Paints a hanging scroll whose scene depends on the land it is given. Draw lays down the
 * parchment, runs Painting inside a clip, then adds silk bands, stamp and rods, which must come
 * last because they cover the edges of the picture. Painting builds the scene from sky to
 * foreground, with mist between the layers. Distant, Landmark and Undergrowth each choose a shape
 * by land, while the layout stays the same, and one ink colour and one Nature serve the whole
 * scroll.
 */
namespace Art;

/// <summary>A hanging scroll with a land painted on it in one ink: its light is bare paper, and mist parts the layers of the map.</summary>
internal sealed class MapScroll(Stage s, Land land)
{
    /// <summary>
    /// Holds the sheet with both rods and their brass caps, which leave 3 px free on each side: the
    /// caps run from 121 to 1079 across and from 161 to 2221 down. Change it along with the sheet
    /// or the rods.
    /// </summary>
    public static readonly Box Whole = new(118, 158, 964, 2066);

    private const float LayerStep = 425;

    private static readonly Box sheet = new(158, 196, 884, 1990);
    private static readonly Tint paper = "#EADFC2";
    private static readonly Tint thread = "#C99A4E";

    private readonly Tint ink = land.Ink();
    private readonly Nature nature = new(14);

    public void Draw()
    {
        s.Shadow(Shape.Rect(sheet), 20, 50, .8f);
        s.Parchment(sheet, 5, 0, 1);
        s.Clip(Shape.Rect(sheet.Inset(3)), Painting);
        SilkBand(sheet.Y + 22);
        // The band is 50 high, so 72 leaves the same 22 px to the sheet's end as above.
        SilkBand(sheet.Bottom - 72);
        Stamp(Box.Around(974, 612, 56));
        Rod(sheet.Y - 4);
        Rod(sheet.Bottom + 4);
    }

    private void Painting()
    {
        Sky();
        for (var i = 0; i < 13; i++)
        {
            var x = sheet.X + 20 + i * 70 + (Noise.Hash(i, 1) - .5f) * 40;
            // Keeps the middle free for the pale disc that Sky puts there. Shapes stand about 70
            // px apart from 178 on, so the one near 598 always drops out, and the one near 388
            // only if its shift brings it within 200 of the centre.
            if (MathF.Abs(x - sheet.Cx) >= 200)
                s.Fill(Distant(x, Noise.Hash(i, 2), (Noise.Hash(i, 3) - .5f) * 6), ink.Alpha(.26f), 1);
        }
        // Veils the feet of the distant shapes at 1090. The landmarks come afterwards and stay
        // clear in front of it.
        s.Mist((sheet.X, 640, sheet.W, 560), paper, .95f, 120, 3f, 4, .25f, .7f, (0, .4f, 0, .2f));
        Landmark(212, 1120, 820, -7);
        Landmark(1000, 1120, 860, 7);
        Landmark(300, 1120, 420, -4);
        Landmark(902, 1120, 400, 5);
        if (land == Land.Spider)
            Webs();
        for (var layer = 0; layer < 3; layer++)
            Bank(layer);
        Landmark(196, 2100, 420, -6);
        Landmark(1012, 1700, 360, 7);
        s.Vignette(sheet, .5f, .5f);
    }

    private void Sky()
    {
        // Multiply lets the ink only darken the parchment. The gradient ends in white, which
        // changes nothing under Multiply, so the sky runs out without an edge.
        s.Layer(1, () =>
        {
            s.Gradient((sheet.X, sheet.Y, sheet.W, 1150),
                (0, ink.Mix(land.Spill().Deep, .3f)), (.35f, ink.Mix(land.Emblem().A, .6f)), (.75f, "#D8D0C4"), (1, Palette.White));
            s.Mist((sheet.X, sheet.Y, sheet.W, 900), ink, .55f, 130, 2.4f, 9, .40f, .85f, (0, 0, 0, .5f));
        }, SKBlendMode.Multiply);
        s.Fill(Shape.Circle(sheet.Cx, 600, 262), "#FBEFD2".Fade(.96f), 4);
        s.Glow(sheet.Cx, 600, 420, "#FFE9B8", .16f);
    }

    private SKPath Distant(float x, float size, float lean) => land switch
    {
        Land.Lava or Land.Rock => nature.Crag(x, 1090, 380 + 380 * size, 150, lean),
        Land.Spider => nature.Crag(x, sheet.Y, 300 + 380 * size, 110, lean, down: true),
        _ => nature.Trunk(x, 1090, sheet.Y - 20, 14 + 14 * size, lean),
    };

    private void Landmark(float x, float foot, float height, float lean)
    {
        // Thickness grows with height: 820 gives 45, and a crag 3.4 times that, 154 wide and 508
        // high. Trees use the full height, columns and crags .62 of it.
        var thick = 8 + height / 22;
        SKPath shape = land switch
        {
            Land.Shadow => nature.Tree(x, foot, height, thick, lean, .85f),
            Land.Poison => nature.Draped(nature.Tree(x, foot, height, thick, lean, .85f, 5), 22, height * .24f, 26, .02f, .55f),
            Land.Rock => nature.Column(x, foot, height * .62f, thick * 1.7f),
            _ => nature.Crag(x, foot, height * .62f, thick * 3.4f, lean),
        };
        s.Silhouette(shape, ink.Alpha(.78f), ink.Alpha(land is Land.Shadow or Land.Poison ? .7f : .2f));
    }

    private void Webs()
    {
        // Each web starts where a silk band ends, 72 px from the sheet's edge. The upper one is in
        // paper colour against the inked sky, the lower one in ink.
        s.Line(nature.Web(sheet.X, sheet.Y + 72, 400, -4, 92, 8, 8), paper.Alpha(.55f), 2);
        s.Line(nature.Web(sheet.Right, sheet.Bottom - 72, 300, 176, 274, 7, 7), ink.Alpha(.45f), 2);
    }

    private void Bank(int layer)
    {
        // Layers 0, 1 and 2 start at 1130, 1555 and 1980.
        var y = 1130 + layer * LayerStep;
        SKPath bank = new Pen(sheet.X, y + 40).CubicTo(sheet.X + 220, y - 60 + 30 * layer, sheet.X + 430, y + 60, sheet.X + 620, y - 6)
            .CubicTo(sheet.X + 720, y - 40, sheet.X + 800, y - 20, sheet.Right, y + 30)
            .LineTo(sheet.Right, y + 300).LineTo(sheet.X, y + 300).Close();
        // Only the vertical extent counts for this gradient, so the width is 0. It is clear at y +
        // 270, before the bank's straight lower edge at y + 300 could show.
        s.Fill(bank, Down((0, y - 60, 0, 330), (0, ink.Alpha(.46f)), (.5f, ink.Alpha(.12f)), (1, ink.Alpha(0))));
        // Each clump is up to 200 px wide and starts or ends 10 px beyond the sheet, where the
        // clip in Draw cuts it.
        foreach (var x in new[] { sheet.X - 10, sheet.Right - 190 })
            s.Silhouette(Undergrowth(x, y + 36), ink.Alpha(.72f), ink.Alpha(0));
        s.Mist((sheet.X, y + 60, sheet.W, 300), paper, .8f, 90, 3.4f, 21 + layer, .3f, .7f);
    }

    private SKPath Undergrowth(float x, float foot) => land switch
    {
        Land.Poison => nature.Reeds(x, x + 200, foot, 130, 14),
        Land.Spider => Shape.All(nature.Mushroom(x + 70, foot, 90, 60), nature.Mushroom(x + 136, foot, 60, 42)),
        Land.Lava => Shape.All(nature.Crag(x + 60, foot, 90, 70, -6), nature.Crag(x + 140, foot, 60, 60, 8)),
        _ => nature.Grass(x, x + 200, foot, 84, 8),
    };

    private void SilkBand(float y)
    {
        var band = new Box(sheet.X + 2, y, sheet.W - 4, 50);
        s.Gradient(band, (0, ink.Mix(land.Spill().Deep, .22f)), (1, ink.Darken(.1f)));
        // The broken step makes the row come out even: 23 diamonds from 180 to 1020.4, about 20 px
        // from either end.
        for (var x = band.X + 20; x < band.Right - 10; x += 38.2f)
            s.Line(Shape.Poly((x - 15, band.Cy), (x, band.Cy - 12), (x + 15, band.Cy), (x, band.Cy + 12)), thread.Alpha(.55f), 2);
        foreach (var edge in new[] { band.Y, band.Bottom })
            s.Fill(Shape.Rect((band.X, edge - 2, band.W, 4)), thread.Alpha(.9f));
    }

    private void Stamp(Box box)
    {
        // The copy flattens the wax, whose own Bevel of 16 and Round of .5 would swallow so small
        // a stamp.
        s.Solid(Shape.Rect(box, 8), Finish.Wax with { Bevel = 5, Round = 0 });
        s.Fill(Letter("瓶", Face.Brush, box.Cx, box.Cy, 46), "#FFE9CF");
    }

    private void Rod(float y)
    {
        var rod = new Box(sheet.X - 34, y - 26, sheet.W + 68, 52);
        s.Shadow(Shape.Rect(rod, 20), 16, 30, .7f);
        // The wood stops 20 px short of each end. The caps reach 31 px in and hide the cut.
        s.Wood(Shape.Rect(rod.Inset(20, 0), 8), "#7A4A28", "#2A170C", 14, 3);
        foreach (var x in new[] { rod.X + 14, rod.Right - 14 })
            s.Solid(Shape.Rect(Box.Around(x, y, 34, 62), 10), Finish.Brass with { Bevel = 10 });
    }
}
