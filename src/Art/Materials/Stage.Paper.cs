namespace Art;

/// <summary>Things of cut paper before a strong light: event scenes and story strips.</summary>
internal sealed partial class Stage
{
    /// <summary>
    /// A thing of two sheets: the lower one without holes, the upper one the glyph. Side is where the light stands: -1 left, 1
    /// right.
    /// </summary>
    public void Paper(string glyph, float x, float foot, float height, Tint body, Tint light, float side)
    {
        var path = Glyph.Standing(glyph, x, foot, height);
        Cut(path.Grown(height * .012f, true), body.Mix(Palette.Ink950, .62f), light, side, height * .014f);
        Cut(path.Grown(height * .006f), body, light, side, height * .010f);
    }

    /// <summary>One sheet of paper: its edge towards the light shines; a cold line on the other side, if wanted.</summary>
    public void Cut(SKPath path, Tint body, Tint light, float side, float width = 5, Tint? cold = null) => Layer(1, () =>
    {
        Fill(path, light);
        Moved(-side * width * .55f, width * .30f, () => Fill(path, light.Mix(body, .55f), width * .18f, SKBlendMode.SrcATop));
        Moved(-side * width * 1.3f, width * .55f, () =>
            Fill(path, Down(path.Bounds, (0, body.Lighten(.05f)), (.6f, body), (1, body.Mix(Palette.Ink950, .5f))), width * .45f,
                SKBlendMode.SrcATop));
        if (cold is { } c) Moved(side * 1.5f, 1.5f, () => Line(path, c.Alpha(.5f), 3, 0, SKBlendMode.SrcATop));
    });

    /// <summary>A thing that burns: what reaches high is flame, the rest is fuel of paper. Embers rise from it.</summary>
    public void Blaze(string glyph, float x, float foot, float height, Tint light)
    {
        var parts = Glyph.Standing(glyph, x, foot, height).Contours().ToLookup(c => c.Bounds.Top < foot - height * .42f);
        SKPath flame = Shape.All(parts[true]), fuel = Shape.All(parts[false]);

        Glow(x, foot - height * .5f, height * 2.7f, light, .40f);
        Glow(x, foot, height * 2.5f, light, .80f, .20f);
        Glow(x, foot - height * .42f, height * .95f, "#FFB24A", .55f);
        Fill(flame, "#FF7A1E".Fade(.8f), 12, SKBlendMode.Plus);
        var body = new Box(0, foot - height, 0, height * .8f);
        Fill(flame, Down(body, (0, "#F2480E"), (.36f, "#FF8A24"), (.68f, "#FFC04A"), (.90f, "#FFE9A6")));
        // The same shape, smaller, is the white heart.
        With(() =>
        {
            C.Scale(.62f, .66f, x, foot - height * .26f);
            Fill(flame, Down(body, (0, "#FFC04A".Fade(0)), (.45f, "#FFD978".Fade(.76f)), (.9f, "#FFFBEA".Fade(.95f))));
            Fill(flame, "#FFF3C8".Fade(.5f), 10, SKBlendMode.Plus);
        });
        Glow(x, foot - height * .22f, height * .42f, "#FFE9B0", .55f);
        if (!fuel.IsEmpty) Cut(fuel.Grown(height * .012f, true), "#1E0F0A", "#FFB45A", 0, height * .012f);
        Sparks((x - height * .5f, foot - height * 2.3f, height, height * 1.5f), 20, "#FFB45A", 4.2f, 7);
    }

    /// <summary>Steam or smoke that winds upwards.</summary>
    public void Steam(float x, float y, float height, Tint colour, float alpha = .5f)
    {
        var fade = Down((0, y - height, 0, height), (0, colour.Alpha(0)), (.5f, colour.Alpha(alpha * .6f)), (1, colour.Alpha(alpha)));
        for (var i = 0; i < 3; i++)
        {
            float w = height * .12f, dx = (i - 1) * height * .14f;
            var wisp = new Pen(x + dx, y).CubicTo(x + dx - w, y - height * .3f, x + dx + w * 1.3f, y - height * .5f, x + dx * 1.2f,
                y - height * (.8f + .2f * i % 2));
            Line(wisp, fade, height * .05f, height * .022f);
        }
    }

    /// <summary>
    /// Somebody in a cloak, seen from behind, the head bowed to one side. Height is that of a chair; the hood ends 40
    /// % above.
    /// </summary>
    public static SKPath Hooded(float x, float foot, float height, float bow = 0)
    {
        SKPoint P(float dx, float dy, float lean = 0) => new(x + (dx + bow * lean) * height, foot - dy * height);
        var cloak = new Pen(P(-.36f, .06f))
            .CubicTo(P(-.40f, .34f), P(-.385f, .66f), P(-.335f, .86f))
            .CubicTo(P(-.30f, .97f), P(-.20f, 1.02f), P(-.13f, 1.055f, .015f))
            .CubicTo(P(-.105f, 1.075f, .02f), P(-.115f, 1.10f, .025f), P(-.125f, 1.135f, .03f))
            .CubicTo(P(-.145f, 1.22f, .045f), P(-.115f, 1.315f, .05f), P(-.045f, 1.345f, .045f))
            .CubicTo(P(-.02f, 1.355f, .04f), P(-.005f, 1.375f, .02f), P(.005f, 1.395f, -.015f))
            .CubicTo(P(.02f, 1.365f, .05f), P(.05f, 1.345f, .065f), P(.075f, 1.315f, .065f))
            .CubicTo(P(.125f, 1.26f, .06f), P(.135f, 1.19f, .045f), P(.12f, 1.12f, .03f))
            .CubicTo(P(.115f, 1.09f, .025f), P(.11f, 1.075f, .02f), P(.135f, 1.05f, .015f))
            .CubicTo(P(.21f, 1.02f), P(.30f, .97f), P(.335f, .86f))
            .CubicTo(P(.385f, .66f), P(.40f, .34f), P(.36f, .06f));
        // A worn hem.
        for (var i = 1; i < 12; i++)
            cloak.LineTo(P(.36f - .72f * i / 12, i % 2 == 0 ? .055f : .02f + .05f * Noise.Hash(i, (int)x)));
        return cloak.Close();
    }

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
            for (var i = 1; i <= 2; i++)
                Moved(-side * width * i, width * .3f * i, () => Fill(path, fill, width * .5f, SKBlendMode.SrcATop));
        }, filter: blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null);
    }
}
