namespace Art;

/// <summary>
/// A unit's figure in all the colours it may wear. It is baked twice side by side, its live colour black and white;
/// any other colour is a quick mix of the two. Its pictures share one box and hang by its feet.
/// </summary>
internal sealed class Body
{
    private readonly Unit unit;
    private readonly float width;

    public Body(string key, Unit unit, float width)
    {
        (this.unit, this.width) = (unit, width);
        Sheets = new Picture($"figure-sheets/{key}", (0, 0, 2 * Side, Side), (s, _) => DrawSheets(s))
            .Heavy().MadeOf((unit.Motif, unit.Rank, width), unit.Motif.Glyph);
    }

    public Picture Sheets { get; }

    private int Margin => (int)(width * Figure.Margin);

    private int Side => (int)width + 2 * Margin;

    private float Foot => width * Glyph.Bounds(unit.Motif.Glyph).Bottom / Glyph.Size;

    public Picture Lit(string address, MarkColor colour) => Hung(address, Margin, (s, box) =>
    {
        using var image = Mixed(colour.Live());
        s.Image(image, box.Inset(-Margin));
    });

    /// <summary>Its shadow, and the dark disc that parts it from the land behind.</summary>
    public Picture Ground(string address) => Hung(address, width * .16f, (s, box) =>
    {
        s.Shade(box.Cx, Foot - width * .01f, width * .52f, .85f, .16f);
        s.Glow(box.Cx, Foot, width * .5f, unit.Colour.Live(), .16f, .2f);
        s.Shade(box.Cx, box.Cy, width * .62f, .38f);
    }).Dense(.25f);

    /// <summary>What still water shows of it.</summary>
    public Picture Mirrored(string address, MarkColor colour) => Hung(address, 150, (s, box) =>
    {
        using var image = Mixed(colour.Live());
        EnemyArt.Mirror(s, box.Cx, Foot, width, () => s.Image(image, box.Inset(-Margin)));
    }).Dense(.5f);

    public Picture Cracked(string address, int seed) =>
        Hung(address, 0, (s, box) => EnemyArt.Cracks(s, Glyph.In(unit.Motif.Glyph, box), width, seed));

    private Picture Hung(string address, float bleed, Action<Stage, Box> draw) =>
        new Picture(address, (0, 0, width, width), draw).Bleeds(bleed).HungAt(() => (.5f, 1 - Foot / width));

    private void DrawSheets(Stage s)
    {
        var figure = new Figure(unit.Motif, (int)width);
        foreach (var (i, live) in new[] { Palette.Black, Palette.White }.Index())
        {
            using var sheet = figure.Paint(live, ring: unit.Rank == Rank.Elite);
            s.Image(sheet, (i * Side, 0, Side, Side));
        }
        // The lowest part sinks into grass and mist.
        s.Keep(Down((0, Margin + Foot - width * .075f, 0, width * .07f), (0, Palette.Black), (1, Palette.Black.Alpha(0))));
    }

    private SKImage Mixed(Tint live)
    {
        var sheets = Sheets.Image();
        using var both = sheets.PeekPixels();
        var from = both.GetPixelSpan();
        ReadOnlySpan<int> share = [live.Value.Red, live.Value.Green, live.Value.Blue, 0];
        var row = Side * 4;
        var mixed = new byte[row * Side];
        for (var y = 0; y < Side; y++)
            for (var i = 0; i < row; i++)
            {
                int dark = from[2 * y * row + i], light = from[(2 * y + 1) * row + i];
                mixed[y * row + i] = (byte)(dark + (light - dark) * share[i & 3] / 255);
            }
        GC.KeepAlive(sheets);
        return SKImage.FromPixelCopy(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul), mixed);
    }
}
