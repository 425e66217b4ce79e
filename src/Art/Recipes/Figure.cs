/*
 * Turns a glyph into a shaded, glowing picture, pixel by pixel. The Figure constructor works out
 * grids of coverage, blur and distance that depend on motif and size but not on the live colour;
 * Paint then reads them, so it can run again with another colour. For a pixel of the body, Skin
 * lays Upper over Lower and adds the eyes, and Paint sets outline and aura beneath. Anatomy gives
 * places as shares of the glyph's box, while grids count pixels with the margin added, and
 * Distance converts between the two.
 */
namespace Art;

internal enum Rank { Minion, Elite, Boss }

/// <summary>Who stands on the ground of a land: a picture, the colour it wears now, and its rank.</summary>
internal sealed record Unit(Motif Motif, MarkColor Colour = MarkColor.None, Rank Rank = Rank.Minion);

/// <summary>
/// A body of two sheets of lacquered paper before a lantern. Its form is worked out once and can then be painted in any live
/// colour.
/// </summary>
internal sealed class Figure
{
    /// <summary>Room for the aura on every side, in shares of the figure's box.</summary>
    public const float Margin = .16f;

    // The lantern stands behind the right shoulder.
    private const float LightX = .66f, LightY = -.75f;

    private static readonly Rgba ink = Palette.Ink950, amber = new(1, .62f, .18f), ivory = new(.93f, .84f, .68f);

    private readonly Anatomy anatomy;
    private readonly Rgba a, b;
    private readonly int size, margin;
    private readonly float cut;
    private readonly bool windows;
    /// <summary>
    /// Paint reads these with one index, so they must share the same width. In sheet the holes are
    /// open; in body they are closed.
    /// </summary>
    private readonly Grid sheet, body, bodyOut, mass, dome, swell, edge, soft, cast, depth, strokes, glow, core, halo;

    /// <param name="motif">Silhouette and colours.</param>
    /// <param name="size">Pixels along the side of the silhouette's box.</param>
    /// <param name="windows">All holes are lit windows, not eyes.</param>
    public Figure(Motif motif, int size, bool windows = false)
    {
        (a, b, this.size, this.windows) = (motif.A, motif.B, size, windows);
        anatomy = Anatomy.Of(motif.Glyph);
        margin = (int)(size * Margin);
        // The glyph's left edge in grid pixels, where the fade in Emerged begins.
        cut = margin + size * Glyph.Bounds(motif.Glyph).Left / Glyph.Size;
        var n = size + 2 * margin;
        var outline = Glyph.In(motif.Glyph, new Box(margin, margin, size, size));
        // Must come before Ovals, Almonds and Holes, which take the size of their own grid from
        // sheet.
        sheet = Grid.Of(outline, n, n);
        body = sheet.Closed(size * anatomy.Skin, anatomy.Airy ? .01f : 1);
        if (anatomy.Sockets.Length > 0) body.Cover(Ovals(anatomy.Sockets));
        bodyOut = body.Outside();
        mass = body.Blur(size * .10f);
        dome = body.Blur(size * .045f);
        swell = sheet.Blur(size * .016f);
        // Rises steeply at the rim and flattens inwards, like a rounded bevel: for a size of 500
        // it is .75 at 3.5 pixels and full at 7, before the blur.
        edge = sheet.Inside().Map(d => { var t = Math.Clamp(d / (size * .014f), 0, 1); return 1 - (1 - t) * (1 - t); }).Blur(size * .0028f);
        soft = body.Blur(size * .007f);
        cast = sheet.Blur(size * .010f);
        depth = sheet.Outside();
        strokes = Strokes.Of(sheet, sheet.Blur(size * .02f), dome, size, anatomy.Grain);
        // The first source that applies gives the light: holes for a house, then front eyes, then
        // almonds, and holes again if the anatomy names no eyes. HasDrawnEyes has to agree with
        // this choice.
        glow = windows ? Holes(outline) : anatomy.FrontEyes.Length > 0 ? Ovals(anatomy.FrontEyes) : anatomy.Eyes.Length > 0 ? Almonds()
            : Holes(outline);
        core = glow.Blur(size * .006f);
        halo = glow.Blur(size * .018f);
    }

    /// <summary>The figure with its rim, eyes and aura in a live colour; elites have a second line round them.</summary>
    public SKImage Paint(Tint live, bool ring = false)
    {
        Rgba colour = live;
        return Raster.Paint(sheet.W, sheet.H, (x, y) =>
        {
            var i = y * sheet.W + x;
            var c = body.V[i] > 0 ? Skin(x, y, i, colour) : default;
            var far = bodyOut.V[i];
            // Solid up to size * .0065 from the body, then gone within a pixel: for 1000 it is
            // full at 6, half at 6.5 and nothing at 7.
            var outline = ink with { A = Math.Clamp(size * .0065f - far + .5f, 0, 1) * .94f };
            // Taking off .02 ends the aura about .125 of the size away from the body, within the
            // Margin of .16. A wider aura would need a wider margin, or the picture's edge would
            // cut it.
            var aura = colour with { A = Math.Max(0, MathF.Exp(-far / (size * .032f)) - .02f) * .42f };
            // The line lies .021 of the size out and reaches about .0045 to either side, which
            // leaves a gap between it and the outline.
            if (ring) aura.A = Math.Max(aura.A, .85f * Math.Clamp(1.4f - MathF.Abs(far - size * .021f) / (size * .0032f), 0, 1));
            return Emerged(c.Over(outline).Over(aura), x, i);
        });
    }

    private Rgba Emerged(Rgba c, int x, int i)
    {
        // Zero means no fade, and it must not reach the division below.
        if (anatomy.Emerges == 0) return c;
        // The strokes make the front of the fade ragged: a stroke of 0 or 1 moves t by a quarter.
        // The curve below eases both ends, so t = .25 keeps about .16 of the alpha.
        var t = Math.Clamp((x - cut) / (size * anatomy.Emerges) + (strokes.V[i] - .5f) * .5f, 0, 1);
        return c with { A = c.A * t * t * (3 - 2 * t) };
    }

    private Rgba Skin(int x, int y, int i, Rgba live)
    {
        // Where the upper sheet has a hole its alpha is zero and the lower sheet shows.
        var c = (Upper(x, y, i, live) with { A = sheet.V[i] }).Over(Lower(x, y, i, live) with { A = body.V[i] });
        c = c.Mix(live.Mix(Rgba.White, .25f), Wrapped(x, y, .017f) * .9f).Plus(Rgba.White, Wrapped(x, y, .006f) * .4f);
        return HasDrawnEyes ? Eyes(c, i, live) : c;
    }

    /// <summary>
    /// Eyes that are holes need no paint on top, since Lower already shines through them.
    /// </summary>
    private bool HasDrawnEyes => !windows && anatomy.Eyes.Length + anatomy.FrontEyes.Length > 0;

    // Nearly ink, shaded by the upper sheet and lit through the eyes; deep openings smoulder.
    private Rgba Lower(int x, int y, int i, Rgba live)
    {
        // The shadow is read up and to the right, towards the light, so it falls down and to the
        // left.
        var c = b.Times(.32f).Mix(ink, .45f).Times(1.15f - .6f * cast[x + (int)(size * .006f), y - (int)(size * .008f)]);
        // Grows with the distance from the paper: for a size of 500 it is full at 11 pixels when
        // molten, otherwise at 42.5.
        var ember = Math.Clamp(depth.V[i] / (size * (anatomy.Molten ? .022f : .085f)), 0, 1);
        c = anatomy.Molten ? c.Mix(live.Mix(new Rgba(1, .5f, .15f), .35f), ember * ember * .85f) : c.Plus(live, ember * ember * .42f);
        // White enters only where core is above .5, so the hottest light stays in the middle of an
        // opening.
        c = c.Plus(live, glow.V[i] * 1.1f + halo.V[i] * .5f).Plus(Rgba.White, glow.V[i] * Math.Clamp(core.V[i] * 1.8f - .9f, 0, .9f));
        if (!anatomy.Molten) return c;
        // The light of the throat shines between the rings.
        foreach (var lamp in anatomy.Lamps)
        {
            var warm = Warmth(lamp, x, y);
            c = c.Mix(new Rgba(1, .45f, .12f), warm * .75f).Plus(new Rgba(1, .8f, .45f), warm * warm * .6f);
        }
        return c;
    }

    private Rgba Upper(int x, int y, int i, Rgba live)
    {
        var t = Math.Clamp((y - margin) / (float)size, 0, 1);
        var rough = anatomy.Grain switch { Grain.Fur => 1.0f, Grain.Glazed => .10f, Grain.Stone => .80f, _ => .55f };
        // From broad to fine: for a size of 500 the steps are 31, 16, 6 and 2 pixels, so the first
        // models the bulk and the last the cut edge.
        var light = Slope(mass, x, y, (int)(size * .06f) + 1, 1.25f) + Slope(dome, x, y, (int)(size * .03f) + 1, .9f)
            + Slope(swell, x, y, (int)(size * .01f) + 1, .45f) + Slope(edge, x, y, 2, .6f) + (strokes.V[i] - .5f) * rough;
        light -= MathF.Pow(t, 2.2f) * .55f;

        var middle = a.Mix(b, .24f + .66f * t).Times(.84f);
        // Matches only if the anatomy has teeth. Ivory reaches its limit of .8 about .06 inside
        // the reach.
        if (anatomy.Teeth is var (tx, ty, reach)) middle = middle.Mix(ivory, Math.Clamp((reach - Distance(tx, ty, x, y)) * 14, 0, .8f));
        var c = light < 0
            ? middle.Mix(b.Times(.42f).Mix(ink, .35f), Math.Min(1, -light * 1.25f))
            : middle.Mix(a.Mix(Rgba.White, .45f), Math.Min(.92f, light * 1.05f));
        c = c.Plus(live, halo.V[i] * .6f);
        foreach (var lamp in anatomy.Lamps)
        {
            var warm = Warmth(lamp, x, y);
            c = c.Mix(amber, warm * (.35f + .5f * strokes.V[i])).Plus(new Rgba(1, .78f, .42f), warm * warm * (.25f + .9f * strokes.V[i]));
        }
        return c;
    }

    private Rgba Eyes(Rgba c, int i, Rgba live)
    {
        var fire = anatomy.Lamps.Length > 0 ? new Rgba(1, .72f, .24f) : live;
        // The dark surround goes first, or it would dull the fire and the white laid over it.
        return c.Mix(ink, Math.Min(.9f, halo.V[i] * 2.4f))
            .Mix(fire.Mix(Rgba.White, .35f), Math.Min(1, glow.V[i]))
            .Plus(Rgba.White, Math.Clamp(core.V[i] * 1.6f - .9f, 0, 1))
            .Plus(fire, halo.V[i] * .5f);
    }

    /// <summary>
    /// Positive where the grid falls away towards the light, negative where it falls away from it.
    /// A fall of .3 from left to right gives .3 * .66, about .2, before the strength.
    /// </summary>
    private static float Slope(Grid g, int x, int y, int step, float strength) =>
        ((g[x - step, y] - g[x + step, y]) * LightX + (g[x, y - step] - g[x, y + step]) * LightY) * strength;

    // Light from behind wraps round the edge that faces it.
    private float Wrapped(int x, int y, float width) =>
        Math.Clamp((body[x, y] - soft[x + (int)(LightX * size * width), y + (int)(LightY * size * width)]) * 1.5f, 0, 1);

    private float Warmth((float X, float Y, float R) lamp, int x, int y)
    {
        var far = Distance(lamp.X, lamp.Y, x, y);
        // One at the lamp, .37 at its radius and under .02 at twice that.
        return MathF.Exp(-far * far / (lamp.R * lamp.R));
    }

    private float Distance(float px, float py, int x, int y)
    {
        float dx = (x - margin) / (float)size - px, dy = (y - margin) / (float)size - py;
        return MathF.Sqrt(dx * dx + dy * dy);
    }

    private Grid Ovals(Spot[] spots)
    {
        var grid = new Grid(sheet.W, sheet.H);
        foreach (var (sx, sy, w, h) in spots)
            for (var y = (int)(margin + (sy - h * 1.2f) * size); y < margin + (sy + h * 1.2f) * size; y++)
                for (var x = (int)(margin + (sx - w * 1.2f) * size); x < margin + (sx + w * 1.2f) * size; x++)
                {
                    float dx = (x - margin) / (float)size - sx, dy = (y - margin) / (float)size - sy;
                    // One in the middle, zero on the rim, negative outside. Times h * size this is
                    // roughly pixels from the rim, and the added .5 gives an edge one pixel soft.
                    var inside = 1 - MathF.Sqrt(dx * dx / (w * w) + dy * dy / (h * h));
                    grid[x, y] = Math.Max(grid[x, y], Math.Clamp(inside * h * size + .5f, 0, 1));
                }
        return grid;
    }

    private Grid Almonds()
    {
        var grid = new Grid(sheet.W, sheet.H);
        foreach (var (ex, ey) in anatomy.Eyes)
            for (var y = 0; y < grid.H; y++)
                for (var x = 0; x < grid.W; x++)
                {
                    var dx = x - margin - ex * size;
                    // Slants the eye: its axis sinks by .28 pixels for each pixel to the right.
                    var dy = y - margin - ey * size - dx * .28f;
                    // For a size of 500 the half width is about 16 pixels and the half height
                    // about 5.
                    grid[x, y] = Math.Max(grid[x, y], Math.Clamp(size * .019f - MathF.Sqrt(dx * dx * .34f + dy * dy * 3.2f) + .5f, 0, 1));
                }
        return grid;
    }

    // Small holes high in the middle are eyes; of a house, every hole is a window.
    private Grid Holes(SKPath outline)
    {
        var bounds = outline.TightBounds;
        var grid = new Grid(sheet.W, sheet.H);
        foreach (var hole in sheet.Holes())
        {
            var share = hole.Count / (float)(size * size);
            // For a size of 500, holes of 75 to 7500 pixels pass, or up to 22500 for a house. An
            // empty hole is dropped here too, before Average, which would throw on it.
            if (share > (windows ? .09f : .03f) || share < .0003f) continue;
            var middle = (float)hole.Average(i => i % grid.W);
            var height = (float)hole.Average(i => i / grid.W);
            if (!windows && (MathF.Abs(middle - bounds.MidX) > bounds.Width * .30f || height > bounds.Top + bounds.Height * .55f)) continue;
            foreach (var i in hole) grid.V[i] = 1;
        }
        return grid;
    }
}
