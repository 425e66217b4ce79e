namespace Art;

/// <summary>The five lands seen through the bottle. The land's light always stands behind the enemy.</summary>
internal sealed partial class Stage
{
    /// <summary>What is seen where no land is: the inside of an empty bottle.</summary>
    public void EmptyBottle()
    {
        Gradient((0, 0, W, 1200), (0, Palette.Ink950), (1, Palette.Glass700));
        Glow(600, 780, 700, Palette.Glass400, .3f);
        Cork(Shape.Rect((0, 1092, W, H - 1092)), .5f, 0);
        Gradient((0, 1092, W, H - 1092), (0, Palette.Glass700.Alpha(.8f)), (.2f, Palette.Ink950.Alpha(.3f)), (1, Palette.Ink950.Alpha(.8f)));
        Mist((0, 940, W, 320), Palette.Glass400, .5f, 90, 4, 3);
        Sparks((130, 420, 940, 800), 30, Palette.Glass200, 3.4f, 4, .6f);
        BottleGlass((0, 0, W, 2240), .7f);
    }

    private void Backdrop(Land land, Place place)
    {
        Image(Landscape.Of(land), (0, 0, Landscape.W, Landscape.H));
        switch (place)
        {
            case Place.Final: Gate(land); break;
            case Place.Adjust: Workshop(); break;
            case Place.Heal: Spring(); break;
            case Place.Trade: Stall(); break;
        }
        if (place != Place.Start) Foreground(land);
    }

    public void Scenery(Land land)
    {
        switch (land)
        {
            case Land.Shadow: Shadowwood(); break;
            case Land.Lava: Heartvale(); break;
            case Land.Poison: Mistmarsh(); break;
            case Land.Spider: Threadcave(); break;
            default: Crownrock(); break;
        }
    }

    /// <summary>What grows before the enemy's feet, and the mist round them.</summary>
    public void Foreground(Land land)
    {
        var nature = new Nature(77);
        if (land == Land.Shadow)
            foreach (var (x0, x1, y, h, n) in new[] { (200f, 420f, 1200f, 70f, 9), (430f, 560f, 1206f, 46f, 4),
                (565f, 720f, 1202f, 66f, 7), (740f, 1000f, 1200f, 72f, 9) })
                Silhouette(nature.Grass(x0, x1, y, h, n), "#4A62B0", "#1A2444".Fade(0));
        if (land == Land.Poison)
            foreach (var (x0, x1) in new[] { (200f, 330f), (850f, 1000f) })
                Silhouette(nature.Reeds(x0, x1, 1212, 110, 16), "#5C7A3C", "#18241A".Fade(0));
        var (air, strength) = land switch
        {
            Land.Shadow => ("#C4D4FA", .62f),
            Land.Lava => ("#FF9A5A", .42f),
            Land.Poison => ("#CDEB9A", .55f),
            Land.Spider =>
                ("#D9CCFF", .50f),
            _ => ("#F0DDB4", .50f),
        };
        Mist((60, 1090, 1080, 190), air, strength, 64, 4.4f, 12, .30f, .80f, (.25f, .45f, .25f, .3f));
    }

    // Ground from the horizon down, its far edge lost in the haze.
    private void Ground(params (float At, Tint Colour)[] stops)
    {
        var far = stops[0].Colour;
        Gradient((0, 1058, W, 34), (0, far.Alpha(0)), (.6f, far.Alpha(.45f)), (1, far));
        Gradient((0, 1092, W, Screen - 1092), stops);
    }

    // Dark air under the upper edge keeps counters and names legible.
    private void Canopy(Tint colour) => Gradient((0, 0, W, 430), (0, colour.Alpha(.90f)), (.45f, colour.Alpha(.45f)), (1, colour.Alpha(0)));

    /// <summary>A silhouette that fades into the air towards its foot, its edge lit from one side (-1 left, 1 right).</summary>
    public void Silhouette(SKPath path, Tint top, Tint foot, Tint? rim = null, float side = 0, float width = 5, float blur = 0,
        float rimFrom = .15f)
    {
        var fill = Down(path.Bounds, (0, top), (.55f, top.Mix(foot, .3f)), (1, foot));
        if (rim is not { } light) { Fill(path, fill); return; }
        Layer(1, () =>
        {
            // Thin branches high up keep the air's colour; only big limbs near the light shine.
            Fill(path, Down(path.Bounds, (0, top), (rimFrom, top), (Math.Min(1, rimFrom + .45f), light), (1, light.Mix(foot, .3f))));
            for (var i = 1; i <= 2; i++) Moved(-side * width * i, width * .3f * i, () => Fill(path, fill, width * .5f, SKBlendMode.SrcATop));
        }, filter: blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null);
    }

    /// <summary>A moon with seas; the light falls from the upper left edge inwards.</summary>
    public void Moon(float x, float y, float radius, Rgba light, Rgba dark)
    {
        var n = (int)(radius * 2 * Density);
        using var image = Raster.Paint(n, n, (px, py) =>
        {
            float u = (px + .5f) / n * 2 - 1, v = (py + .5f) / n * 2 - 1;
            var r = MathF.Sqrt(u * u + v * v);
            var seas = Math.Clamp((Noise.Fbm(u * 2.1f + 4, v * 2.1f + 9, 5, 4) - .42f) * 3.2f, 0, 1);
            var limb = MathF.Pow(Math.Clamp(r, 0, 1), 5);
            return light.Mix(dark, seas * .75f).Mix(Rgba.White, limb * .25f) with { A = Math.Clamp((1 - r) * n / 2.4f, 0, 1) };
        });
        Image(image, Box.Around(x, y, radius * 2));
    }
}
