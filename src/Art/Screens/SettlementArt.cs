namespace Art;

/// <summary>The desk at the end of a run, and on it the run's bottle: fallen and cracked, standing open, or corked again.</summary>
internal static class SettlementArt
{
    // The middle of the fallen bottle's belly, its half width, the bottle's height and how far it has tipped.
    private const float X = 500, Y = 590, Belly = 226, Height = 572, Tilt = 72;

    // Of the bottle that stands.
    private const float Foot = 856, Standing = 520;

    public static void Desk(Stage s, Box all, Tint light)
    {
        s.Wood(Shape.Rect(all), "#2E2726", "#0E0D10", seed: 4);
        s.Glow(600, 480, 900, light, .30f, .6f);
        s.Gradient((0, 0, all.W, 420), (0, "#0A0C12"), (1, "#0A0C12".Fade(0)));
        s.Glow(600, 2560, 700, "#FFB062", .22f, .6f);
        s.Vignette(all, .8f, .35f);
    }

    /// <summary>What lies behind the room in the fallen bottle.</summary>
    public static void FallenBack(Stage s, Flask flask)
    {
        s.Shade(X + 60, Y + flask.Half(.36f) * Height - 8, Belly * 1.9f, .9f, .16f);
        s.Glow(X, Y + Belly + 6, Belly * 1.7f, "#FF7A30", .26f, .20f);
        s.Shadow(Fallen(flask), 14, 50, .7f, 14);
        s.Fill(Fallen(flask), "#0D1822");
    }

    /// <summary>Where the room is seen: in the belly, not in the neck.</summary>
    public static void FallenWindow(Stage s, Flask flask) =>
        s.Fill(Fallen(flask), Out(X, Y, 250, (0, Palette.White), (.8f, Palette.White), (1, Palette.White.Alpha(0))));

    public static void FallenGlass(Stage s, Flask flask)
    {
        var glass = Fallen(flask);
        var neck = flask.Half(1) * Height;
        s.Clip(glass, () =>
        {
            s.Line(glass, Palette.Ink950.Alpha(.85f), Belly * .30f, Belly * .14f);
            Cracks(s, X + Belly * .56f, Y - Belly * .30f);
            s.Line(glass, Palette.Glass200.Alpha(.34f), Belly * .10f, Belly * .045f, SKBlendMode.Plus);
            // The lamp's window on the belly, a line of light along the neck.
            var shine = new Pen().ArcTo(Box.Around(X, Y, flask.Half(.3f) * Height * 1.6f), 200, 58);
            s.Line(shine, Palette.White.Alpha(.72f), Belly * .07f, 3);
            s.Line(shine, Palette.White.Alpha(.25f), Belly * .20f, 12, SKBlendMode.Plus);
            var gleam = Shape.Line((X - neck * .6f, Y - Height * .58f), (X - neck * .6f, Y - Height * .42f));
            s.Turned(Tilt, X, Y, () => s.Line(gleam, Palette.White.Alpha(.6f), Height * .016f, 2));
        });
        s.Line(glass, "#DDF0EE".Fade(.9f), 4);
        var lip = Shape.Rect(Box.Around(X, Y - Height * .64f, neck * 2.5f, Height * .052f), Height * .026f);
        s.Turned(Tilt, X, Y, () => s.Solid(lip, Finish.Enamel("#9CC4CC") with { Bevel = Height * .018f, Gloss = .6f }));
    }

    public static void Open(Stage s, Flask flask)
    {
        const float mouth = Foot - Standing * .95f;
        s.Glow(600, Foot - 20, 400, "#FFB04A", .5f, .2f);
        s.Rays(600, mouth + 30, 30, 400, 22, Palette.Brass300, .4f);
        MarkBottle.Draw(s, flask, 600, Foot, Standing, corked: false);
        s.Glow(600, mouth, 170, "#FFE9B0", .9f);
        s.Sparks(Box.Around(600, mouth - 10, 520, 260), 40, Palette.Brass300, 6);
    }

    public static void Corked(Stage s, Flask flask)
    {
        s.Glow(600, Foot - 20, 400, "#8FB4E0", .4f, .2f);
        MarkBottle.Draw(s, flask, 600, Foot, Standing);
    }

    private static SKPath Fallen(Flask flask) =>
        flask.Outline(X, Y + .30f * Height, Height).By(SKMatrix.CreateRotationDegrees(Tilt, X, Y));

    // A blow from outside: rays from one point, threads between them, a shard gone in the middle.
    private static void Cracks(Stage s, float x, float y)
    {
        const int count = 13;
        float[] rings = [.11f, .27f, .50f, .80f];
        Pen rays = new(), threads = new();
        for (var ray = 0; ray < count; ray++)
        {
            rays.MoveTo(Knot(ray, 0));
            for (var ring = 1; ring < Reach(ray); ring++) rays.LineTo(Knot(ray, ring));
            if (Reach(ray) == rings.Length) rays.LineTo(Along(ray, Along(ray, 1).X > x ? 1.7f : .95f));
            for (var ring = 1; ring < Math.Min(Reach(ray), Reach(ray + 1)); ring++)
                if (Noise.Hash(ray, ring, 9) > .14f * ring) threads.MoveTo(Knot(ray, ring)).LineTo(Knot(ray + 1, ring));
        }
        Scratch(rays, .92f, 2.6f);
        Scratch(threads, .6f, 1.6f);
        var hole = Shape.Loop(count, ray => Knot(ray, 0));
        s.Fill(hole, "#070A0F");
        s.Line(hole, Palette.White.Alpha(.95f), 3);
        s.Line(hole, "#FFC48A".Fade(.6f), 12, 9, SKBlendMode.Plus);

        SKPoint Along(int ray, float distance)
        {
            var angle = MathF.Tau * ray / count + (Noise.Hash(ray % count, 4) - .5f) * .34f;
            return new(x + MathF.Cos(angle) * distance * Belly, y + MathF.Sin(angle) * distance * Belly);
        }

        SKPoint Knot(int ray, int ring) => Along(ray, rings[ring] * (.78f + .5f * Noise.Hash(ray % count, ring, 6)));

        int Reach(int ray) => Noise.Hash(ray % count, 2) > .62f ? 4 : 3;

        void Scratch(Pen path, float alpha, float width)
        {
            s.Moved(2, 3, () => s.Line(path, Palette.Ink950.Alpha(.65f), 3.5f));
            s.Line(path, "#EAF6F4".Fade(alpha), width);
        }
    }
}
