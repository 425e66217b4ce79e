namespace Art;

/// <summary>What stands behind the title of each house's sheet.</summary>
internal static class HouseBands
{
    /// <summary>Cuts a scene to the top of a sheet, darkens its edges and closes it with a brass rail.</summary>
    public static void Band(Stage s, Box box, Action<Stage, Box> scene)
    {
        var band = new Box(box.X, box.Y, box.W, box.H - 4);
        var shape = Shape.Top(band, 41);
        s.Clip(shape, () =>
        {
            scene(s, band);
            s.Shade(606, band.Cy + 4, 330, .62f, band.H / 615);
            s.Line(shape, Palette.Black.Alpha(.7f), 30, 14);
        });
        s.Solid(Shape.Rect((box.X, box.Bottom - 9, box.W, 9)), Finish.OldBrass with { Bevel = 3 });
    }

    /// <summary>A cauldron on its fire, and shelves of glass that shines by itself.</summary>
    public static void Kitchen(Stage s, Box band)
    {
        s.Wood(Shape.Rect(band), "#33201A", "#120B0A");
        s.Glow(190, 230, 420, "#FF8A3C", .50f);
        s.Glow(960, 130, 380, Palette.Crystal, .26f);
        var shelf = Shape.Rect((874, 176, 152, 12), 3);
        s.Shadow(shelf, 10, 18, .7f);
        s.Wood(shelf, "#7A4E2C", "#3A2213", 3, 3);
        Shining(s, "bubbling-flask", 908, 176, 82, "#7FF0D0");
        Shining(s, "round-bottom-flask", 988, 176, 82, "#C79BFF");

        var top = band.Bottom - 24;
        s.Thing("book-pile", 926, top + 2, 62, "#8A4038");
        Shining(s, "candle-holder", 1018, top, 78, "#FFD98A", .6f);
        s.Thing("pestle-mortar", 1110, top + 2, 70, "#A9B0BC");
        s.Blaze("campfire", 186, top + 8, 92, "#FF9B4A");
        s.Thing("cauldron", 186, top - 20, 156, "#5C6472");
        s.Glow(186, top - 156, 120, "#9BF06A", .75f, .5f);
        s.Fill(Shape.Oval(Box.Around(186, top - 158, 112, 26)), "#C8FF8A".Fade(.85f), 3);
        s.Steam(186, top - 160, 110, "#C8FF9A", .55f);
        s.Sparks((100, 70, 150, 110), 9, "#B9FF7A", 4, 4);
        Counter(s, band, top);
    }

    /// <summary>The shopkeeper's scales under his striped awning.</summary>
    public static void Shop(Stage s, Box band)
    {
        s.Wood(Shape.Rect(band), "#3A2616", "#150D08");
        s.Glow(220, 170, 380, "#FFC46A", .46f);
        s.Glow(930, 180, 300, "#FFC46A", .30f);
        var top = band.Bottom - 18;
        s.Thing("swap-bag", 104, top + 2, 84, "#C79A6B");
        Shining(s, "scales", 222, top, 108, "#F0C060", .3f);
        s.Thing("coins-pile", 338, top + 2, 56, "#FFD66B");
        s.Thing("covered-jar", 872, top + 2, 74, "#8FB8A8");
        Shining(s, "lantern-flame", 968, top, 96, "#FFD98A", .6f);
        Counter(s, band, top);

        const float Stripe = 63.7f;
        for (var i = 0; i * Stripe < band.W; i++)
        {
            var flap = Shape.Rect((band.X + i * Stripe, band.Y - 40, Stripe, 72), 26);
            s.Shadow(flap, 6, 12, .6f);
            Tint cloth = i % 2 == 0 ? "#B8433A" : "#E8D6B0";
            s.Fill(flap, Down((band.X, band.Y, band.W, 32), (0, cloth.Darken(.5f)), (1, cloth)));
        }
    }

    /// <summary>An anvil in the light of the forge.</summary>
    public static void Smithy(Stage s, Box band)
    {
        s.Wood(Shape.Rect(band), "#222A3C", "#0C0F18");
        s.Glow(130, 220, 380, "#FF7A2A", .55f);
        s.Glow(940, 120, 300, "#9FB6D9", .24f);
        var top = band.Bottom - 18;
        s.Blaze("flame", 110, top + 6, 104, "#FF9B4A");
        s.Thing("anvil", 260, top + 2, 86, "#8A93A6");
        s.Sparks((170, 80, 190, 70), 12, "#FFC27A", 4, 7);
        s.Thing("visored-helm", 866, top + 2, 82, "#C9A070");
        s.Thing("breastplate", 972, top + 2, 104, "#C9A070");
        Counter(s, band, top);
    }

    /// <summary>Barrels and crates by the light of one candle.</summary>
    public static void Cellar(Stage s, Box band)
    {
        s.Wood(Shape.Rect(band), "#2A2420", "#0E0C0A");
        s.Glow(330, 170, 360, "#FFB866", .42f);
        s.Glow(920, 170, 280, "#8FB8D8", .18f);
        var top = band.Bottom - 18;
        s.Thing("cellar-barrels", 140, top + 2, 124, "#B8865A");
        s.Thing("barrel", 260, top + 2, 84, "#A87848");
        Shining(s, "candle-light", 350, top, 66, "#FFD98A", .7f);
        s.Thing("wooden-crate", 866, top + 2, 72, "#B8905E");
        s.Thing("chest", 972, top + 2, 86, "#C79A6B");
        Counter(s, band, top);
    }

    /// <summary>Empty bottles that hold the moonlight.</summary>
    public static void Bottles(Stage s, Box band)
    {
        s.Wood(Shape.Rect(band), "#1E2C32", "#0A1014");
        s.Glow(230, 170, 380, "#8FD8E8", .30f);
        s.Glow(920, 170, 300, "#FFC46A", .28f);
        var top = band.Bottom - 18;
        Shining(s, "square-bottle", 116, top, 104, "#7FC8F0", .3f);
        Shining(s, "round-bottom-flask", 226, top, 116, "#7FF0D0", .3f);
        Shining(s, "spiral-bottle", 330, top, 88, "#C79BFF", .3f);
        s.Thing("jug", 866, top + 2, 78, "#C79A6B");
        Shining(s, "amphora", 968, top, 108, "#F0C060", .3f);
        Counter(s, band, top);
    }

    /// <summary>Sticks of incense and what they are made of, in violet smoke.</summary>
    public static void Censer(Stage s, Box band)
    {
        s.Wood(Shape.Rect(band), "#2C1E30", "#100A14");
        s.Glow(220, 170, 380, "#C79BFF", .36f);
        s.Glow(930, 180, 300, "#FF8C42", .32f);
        var top = band.Bottom - 18;
        s.Steam(300, top - 60, 90, "#D8B8FF", .5f);
        Shining(s, "incense", 150, top, 116, "#E0B8FF", .3f);
        s.Thing("covered-jar", 300, top + 2, 70, "#C9A070");
        s.Thing("herbs-bundle", 866, top + 2, 80, "#9FC08A");
        Shining(s, "candles", 972, top, 96, "#FFD98A", .6f);
        Counter(s, band, top);
    }

    /// <summary>The plate of a row in a list. It casts no shadow, since many of them move at once.</summary>
    public static void Row(Stage s, Box box)
    {
        s.Fill(Shape.Rect(box, 30), Down(box, (0, Palette.Ink700.Lighten(.03f)), (1, Palette.Ink700.Mix(Palette.Ink800, .7f))));
        s.Rim(box, 30, Palette.Glass400);
    }

    /// <summary>A wooden stand in a cone of light, on which a piece of gear is shown.</summary>
    public static void ArmourStand(Stage s, Box box)
    {
        s.Glow(box.Cx, box.Cy - 16, box.W * .5f, "#FFD9A0", .22f, .7f);
        s.Shade(box.Cx, box.Bottom - 4, 170, .7f, .12f);
        s.Wood(Shape.Rect((box.Cx - 14, box.Cy, 28, box.H / 2 - 10), 4), "#7A4E2C", "#3A2213", 3, 2);
        s.Wood(Shape.Rect((box.Cx - 150, box.Y + 70, 300, 22), 11), "#7A4E2C", "#3A2213", 4, 5);
        s.Wood(Shape.Rect((box.Cx - 110, box.Bottom - 18, 220, 18), 7), "#7A4E2C", "#3A2213", 4, 3);
    }

    /// <summary>A slip of parchment with the frame of a stamp.</summary>
    public static void Slip(Stage s, Box box)
    {
        s.Parchment(box, 7, .5f, 3);
        s.Line(Shape.Rect(box.Inset(12), 8), "#A32020".Fade(.75f), 3.5f);
    }

    /// <summary>The heading of a chapter of the rule book: a strip of ink with a brass end.</summary>
    public static void ChapterStrip(Stage s, Box box, Tint ink)
    {
        var shape = Shape.Rect(box, 16);
        s.Fill(shape, Down(box, (0, ink.Lighten(.04f)), (1, ink.Darken(.12f))));
        s.Clip(shape, () => s.Solid(Shape.Rect((box.X, box.Y, 14, box.H)), Finish.Brass with { Bevel = 3 }));
    }

    private static void Shining(Stage s, string glyph, float x, float foot, float height, Tint colour, float light = .4f)
    {
        s.Glow(x, foot - height * .45f, height * 1.2f, colour, light);
        s.Thing(glyph, x, foot + 2, height, colour);
    }

    private static void Counter(Stage s, Box band, float top) => s.Wood(Shape.Rect((band.X, top, band.W, 30)), "#6A4426", "#2A190E", 4, 3);
}
