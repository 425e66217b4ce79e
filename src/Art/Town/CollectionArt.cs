/*
 * Paints two title scenes, the carved stone wall and the bough at night, and the row and ring
 * behind an achievement. The scenes fill the band they are given, but lanterns, glows and sparks
 * stand at fixed stage positions and do not follow it. Wall builds on Courses for the masonry and
 * on Lantern for the lights, in the order stone, letters, light.
 */
namespace Art;

/// <summary>The scenes behind the titles of the wall and the nest, and what an achievement stands on.</summary>
internal static class CollectionArt
{
    /// <summary>Dressed stone by the light of two lanterns, with the titles of the achievements carved in it.</summary>
    public static void Wall(Stage s, Box band, string[] titles)
    {
        s.Gradient(band, (0, "#2E3138"), (1, "#1C1F26"));
        Courses(s, band);
        // Runs on across the rows, so each row takes up the list where the last one stopped, and
        // the list starts over when it is used up. titles needs at least one entry, since the
        // remainder by zero throws.
        var carved = 0;
        for (var row = 0; row < 6; row++)
            for (float x = band.X + 18 - row % 2 * 60; x < band.Right; carved++)
            {
                var type = new Style(Face.Serif, 26 + 10 * Noise.Hash(carved, 4), 40);
                var title = titles[carved % titles.Length];
                var at = new Box(x, band.Y + 4 + row * 41, 400, 40);
                // A pale copy 1.6 lower under the dark letters looks like a lit lower edge, which
                // makes the words seem cut into the stone.
                s.Text(title, at.Move(0, 1.6f), type.In("#C9B48E".Fade(.34f)), Align.Left);
                s.Text(title, at, type.In(Palette.Ink950.Alpha(.72f)), Align.Left);
                x += type.Width(title) + 34;
            }
        Lantern(s, 168, 94, 118);
        Lantern(s, 930, 94, 118);
    }

    /// <summary>Boughs at night, and the small ones who sit on them.</summary>
    public static void Nest(Stage s, Box band)
    {
        s.Gradient(band, (0, "#1B1838"), (1, "#2A2140"));
        s.Glow(220, 170, 340, "#FFC46A", .40f);
        s.Glow(930, 150, 320, "#B79BFF", .34f);
        // The animals are drawn first with their feet 2 to 4 below this line; the wood painted
        // last covers the feet and so seats them.
        var bough = band.Bottom - 20;
        s.Thing("bird-house", 130, bough + 4, 122, "#B8865A");
        s.Thing("cat", 270, bough + 2, 84, "#FF9A5C");
        s.Thing("frog", 870, bough + 2, 62, "#6FD3A8");
        s.Thing("hedgehog", 972, bough + 2, 62, "#FFD95A");
        s.Sparks((60, 76, 1060, 110), 26, "#FFE9A8", 3.5f, 5);
        s.Wood(Shape.Rect((band.X, bough, band.W, 30)), "#5A3A22", "#24150C", 4, 6);
    }

    public static void Row(Stage s, Box box, Tint light, Tint dark)
    {
        var shape = Shape.Rect(box, 24);
        s.Fill(shape, Down(box, (0, dark), (1, dark.Mix(Palette.Ink950, .45f))));
        // Inset by half its width of 3, the line lies wholly within the row.
        s.Line(Shape.Rect(box.Inset(1.5f), 23), light.Alpha(.45f), 3);
    }

    public static void Ring(Stage s, Box box, Tint light)
    {
        s.Fill(Shape.Oval(box), Palette.Ink950.Alpha(.6f));
        s.Solid(Shape.Oval(box).Minus(Shape.Oval(box.Inset(6))), Finish.Enamel(light));
    }

    private static void Courses(Stage s, Box band)
    {
        for (var row = 0; row < 5; row++)
            for (var column = -1; column < 7; column++)
            {
                // Stones of 192 by 54 in steps of 196 by 58 leave joints of 4. Odd rows shift by
                // half a step, so the column count starts at -1 to fill the gap on the left.
                var stone = new Box(band.X + column * 196 + row % 2 * 98, band.Y + row * 58, 192, 54);
                var soot = .25f * Noise.Hash(column, row, 3);
                s.Fill(Shape.Rect(stone, 5), Down(stone, (0, ((Tint)"#5E5F66").Darken(soot)), (1, ((Tint)"#3C3E47").Darken(soot))));
            }
        s.Mist(band, Palette.Ink950, .45f, 60, 1.6f, 4, .35f, .85f, (0, 0, 0, 0));
    }

    private static void Lantern(Stage s, float x, float top, float height)
    {
        s.Glow(x, top + height * .6f, height * 2.4f, "#FFA850", .42f);
        s.Glow(x, top + height * .6f, height * .8f, "#FFD08A", .55f);
        var iron = Glyph.Standing("lantern-flame", x, top + height, height);
        s.Fill(iron.Grown(1, true), Down((0, top, 0, height), (0, "#8A3E14"), (.45f, "#FFC870"), (.75f, "#FFF0C0"), (1, "#C8692A")));
        s.Piece(iron, height, "#6A5A4A", "#1C1612", .6f);
        // Finds the flame as the outline nearest to 62 % of the height, with a penalty for width
        // that keeps the frame from winning: 3 off and 20 wide scores 7, dead centre but 60 wide
        // scores 12. The glyph must yield at least one outline.
        var flame = iron.Contours().MinBy(part => MathF.Abs(part.Bounds.MidY - top - height * .62f) + part.Bounds.Width * .2f)!;
        s.Fill(flame, "#FFFBEA");
        s.Fill(flame, "#FFE0A0".Fade(.9f), 6, SKBlendMode.Plus);
    }
}
