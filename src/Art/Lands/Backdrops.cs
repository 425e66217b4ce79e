namespace Art;

/// <summary>The five lands seen through the bottle. The land's light always stands behind the enemy.</summary>
internal static class Backdrops
{
    /// <summary>What is seen where no land is: the inside of an empty bottle.</summary>
    public static void EmptyBottle(Stage s)
    {
        s.Gradient((0, 0, s.W, 1200), (0, Palette.Ink950), (1, Palette.Glass700));
        s.Glow(600, 780, 700, Palette.Glass400, .3f);
        s.Cork(Shape.Rect((0, 1092, s.W, s.H - 1092)), .5f, 0);
        s.Gradient(
            (0, 1092, s.W, s.H - 1092), (0, Palette.Glass700.Alpha(.8f)), (.2f, Palette.Ink950.Alpha(.3f)), (1, Palette.Ink950.Alpha(.8f)));
        s.Mist((0, 940, s.W, 320), Palette.Glass400, .5f, 90, 4, 3);
        s.Sparks((130, 420, 940, 800), 30, Palette.Glass200, 3.4f, 4, .6f);
        s.BottleGlass((0, 0, s.W, 2240), .7f);
    }

    public static void Backdrop(Stage s, Land land, Place place)
    {
        s.Image(Landscape.Of(land), (0, 0, Landscape.W, Landscape.H));
        switch (place)
        {
            case Place.Final: Places.Gate(s, land); break;
            case Place.Adjust: Places.Workshop(s); break;
            case Place.Heal: Places.Spring(s); break;
            case Place.Trade: Places.Stall(s); break;
        }
        if (place != Place.Start) Foreground(s, land);
    }

    public static void Scenery(Stage s, Land land)
    {
        switch (land)
        {
            case Land.Shadow: Shadowwood.Draw(s); break;
            case Land.Lava: Heartvale.Draw(s); break;
            case Land.Poison: Mistmarsh.Draw(s); break;
            case Land.Spider: Threadcave.Draw(s); break;
            default: Crownrock.Draw(s); break;
        }
    }

    /// <summary>What grows before the enemy's feet, and the mist round them.</summary>
    public static void Foreground(Stage s, Land land)
    {
        var nature = new Nature(77);
        if (land == Land.Shadow)
            foreach (var (x0, x1, y, h, n) in new[] { (200f, 420f, 1200f, 70f, 9), (430f, 560f, 1206f, 46f, 4),
                (565f, 720f, 1202f, 66f, 7), (740f, 1000f, 1200f, 72f, 9) })
                s.Silhouette(nature.Grass(x0, x1, y, h, n), "#4A62B0", "#1A2444".Fade(0));
        if (land == Land.Poison)
            foreach (var (x0, x1) in new[] { (200f, 330f), (850f, 1000f) })
                s.Silhouette(nature.Reeds(x0, x1, 1212, 110, 16), "#5C7A3C", "#18241A".Fade(0));
        var (air, strength) = land switch
        {
            Land.Shadow => ("#C4D4FA", .62f),
            Land.Lava => ("#FF9A5A", .42f),
            Land.Poison => ("#CDEB9A", .55f),
            Land.Spider =>
                ("#D9CCFF", .50f),
            _ => ("#F0DDB4", .50f),
        };
        s.Mist((60, 1090, 1080, 190), air, strength, 64, 4.4f, 12, .30f, .80f, (.25f, .45f, .25f, .3f));
    }

    // Ground from the horizon down, its far edge lost in the haze.
    public static void Ground(Stage s, params (float At, Tint Colour)[] stops)
    {
        var far = stops[0].Colour;
        s.Gradient((0, 1058, s.W, 34), (0, far.Alpha(0)), (.6f, far.Alpha(.45f)), (1, far));
        s.Gradient((0, 1092, s.W, Screen - 1092), stops);
    }

    // Dark air under the upper edge keeps counters and names legible.
    public static void Canopy(Stage s, Tint colour) =>
        s.Gradient((0, 0, s.W, 430), (0, colour.Alpha(.90f)), (.45f, colour.Alpha(.45f)), (1, colour.Alpha(0)));
}
