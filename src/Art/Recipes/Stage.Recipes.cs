/*
 * Builds icons, frames and figures from the stage's basic lines, fills and solids. Later calls
 * cover earlier ones, so a recipe runs from shadow through body to glyph or rim, and the order
 * decides what shows. Tile relies on Piece and Frame, while Standing, Head and Sign go through
 * Lacquer, which renders a Figure to an image and places it. Lengths follow the size or width
 * passed in, apart from small fixed ones in Frame and Seal.
 */
namespace Art;

/// <summary>The picture recipes. Places are middles, sizes are widths.</summary>
internal sealed partial class Stage
{
    /// <summary>A glyph as a raised, glazed piece in two colours.</summary>
    public void Piece(float x, float y, float size, Motif art, float shadow = .5f) =>
        Piece(Glyph.In(art.Glyph, Box.Around(x, y, size)), size, art.A, art.B, shadow);

    /// <summary>Any shape as such a piece; the size sets how thick it is.</summary>
    public void Piece(SKPath path, float size, Tint a, Tint b, float shadow = .5f)
    {
        if (shadow > 0) Shadow(path, size * .03f, size * .07f, shadow);
        // Drawn before the solid, which covers its inner half and leaves a thin dark contour
        // outside.
        Line(path, Palette.Ink950.Alpha(.75f), size * .022f);
        // The tints run from nearly ink, through b and a, to nearly white, so two colours are
        // enough for the whole relief.
        Solid(path, new Finish(b.Mix(Palette.Ink950, .72f), b.Mix(Palette.Ink950, .25f), b.Mix(a, .35f), b.Mix(a, .78f), a,
            a.Lighten(.35f), a.Lighten(.85f))
        {
            Bevel = size * .045f, Top = .78f, Foot = .34f, Relief = .40f, Gloss = .5f, Streak = .02f, Round = .25f,
        });
    }

    /// <summary>A glyph as such a piece, standing on its foot.</summary>
    public void Thing(string glyph, float x, float foot, float height, Tint colour) =>
        Piece(Glyph.Standing(glyph, x, foot, height), height, colour, colour.Darken(.68f), .7f);

    /// <summary>COIN: states, intents, small badges. A square rim is for things that are no blow.</summary>
    public void Coin(float x, float y, float size, Motif art, bool square = false)
    {
        var r = size * .47f;
        // Scales the corner along with the side, so that rim and face stay parallel. For a size of
        // 100 the radius is 47 and the face at .86 about 40, which leaves a rim of 6.6.
        SKPath Disc(float k) => square ? Shape.Rect(Box.Around(x, y, r * 2 * k), r * .5f * k) : Shape.Circle(x, y, r * k);
        Shadow(Disc(1), size * .04f, size * .12f, .55f);
        Solid(Disc(1), Finish.Enamel(art.A.Mix(art.B, .18f)) with { Bevel = size * .05f, Top = .72f, Foot = .46f, Gloss = .3f });
        Fill(Disc(.86f), Out(x - r * .25f, y - r * .35f, r * 1.5f, (0, art.A.Mix(art.B, .50f)),
            (.55f, art.A.Mix(art.B, .82f).Darken(.15f)), (1, art.B.Darken(.55f))));
        Line(Disc(.86f), Palette.Ink950.Alpha(.55f), size * .02f);
        var glyph = Glyph.In(art.Glyph, Box.Around(x, y, size * .62f));
        // A dark copy slightly lower makes the bright glyph above it look raised.
        Moved(0, size * .025f, () => Fill(glyph, art.B.Darken(.6f).Alpha(.9f), size * .012f));
        Fill(glyph, Down(Box.Around(x, y, size * .62f), (0, "#FFFBF0"), (1, art.A.Lighten(.55f))));
    }

    /// <summary>FLAT: a glyph by itself, legible on anything.</summary>
    public void Flat(float x, float y, float size, Motif art, float outline = .05f)
    {
        var box = Box.Around(x, y, size * .92f);
        var glyph = Glyph.In(art.Glyph, box);
        // Doubled because the fill hides the inner half: for a size of 64 and .05 the line is 6.4
        // wide and 3.2 of it shows.
        if (outline > 0) Line(glyph, Palette.Ink950.Alpha(.9f), size * outline * 2);
        Fill(glyph, Down(box, (0, art.A.Lighten(.12f)), (.5f, art.A), (1, art.A.Mix(art.B, .45f))));
    }

    /// <summary>TILE: items and blessings. The frame takes the rarity's colour; none for blessings, whose card brings it.</summary>
    public void Tile(float x, float y, float size, Motif art, Rarity? frame = null)
    {
        var box = Box.Around(x, y, size);
        var corner = size * .18f;
        var shape = Shape.Rect(box, corner);
        Shadow(shape, size * .05f, size * .13f, .5f);
        Fill(shape, Out(x, y - size * .08f, size * .78f, (0, art.B.Mix(art.A, .22f)), (.5f, art.B.Mix(Palette.Ink900, .22f)),
            (1, art.B.Mix(Palette.Ink950, .78f))));
        Clip(shape, () =>
        {
            Glow(x, y - size * .04f, size * .50f, art.A, .26f);
            Fill(Shape.Oval((x - size * .75f, y - size * 1.02f, size * 1.5f, size * .86f)), Palette.White.Alpha(.055f));
            Piece(x, y, size * .70f, art);
            // No frame gives no glints, so the loop never reads the frame's value when it is null.
            // The order of the places matters: an epic tile takes the first two, which lie in
            // opposite corners.
            var glints = frame switch { Rarity.Epic => 2, Rarity.Legendary => 4, _ => 0 };
            foreach (var (dx, dy, r) in new[] { (.31f, -.30f, .10f), (-.32f, .24f, .07f), (-.27f, -.31f, .055f),
                (.30f, .29f, .06f) }.Take(glints))
                Glint(x + size * dx, y + size * dy, size * r, frame!.Value.Frame());
        });
        // Painted after the clip, over the edge of the face. The comparison relies on the order in
        // which Rarity is declared.
        if (frame is { } rarity) Frame(box, corner, rarity.Frame(), size * .045f, rarity >= Rarity.Epic ? .5f : 0);
    }

    /// <summary>A glazed metal frame in one colour, glowing if wanted.</summary>
    public void Frame(Box box, float corner, Tint colour, float width, float glow = 0)
    {
        if (glow > 0)
            Line(Shape.Rect(box, corner), colour.Alpha(glow), width * 1.4f, width * 1.8f, SKBlendMode.Plus);
        // The inner corner shrinks by the width to keep the band even: a tile of 192 has corner
        // 34.6 and width 8.6, so 25.9 inside. The floor of 1 holds when the width exceeds the
        // corner.
        var inner = Shape.Rect(box.Inset(width), Math.Max(1, corner - width));
        Solid(Shape.Rect(box, corner).Minus(inner),
            Finish.Enamel(colour) with { Bevel = width * .5f, Top = .74f, Foot = .48f, Gloss = .25f, Relief = .3f });
        Line(inner, Palette.Ink950.Alpha(.55f), 2);
    }

    /// <summary>SEAL: gods, drops, achievements. Pressed into wax.</summary>
    public void Seal(float x, float y, float size, Motif art, int seed = 1)
    {
        var blob = WaxBlob(x, y, size * .5f, seed);
        Shadow(blob, size * .05f, size * .12f, .5f);
        var wax = new Finish(art.B.Mix(Palette.Ink950, .5f), art.B.Mix(art.A, .12f), art.B.Mix(art.A, .45f), art.A.Mix(art.B, .25f), art.A,
            art.A.Lighten(.4f),
            art.A.Lighten(.85f))
        { Bevel = size * .085f, Top = .62f, Foot = .42f, Round = .35f, Gloss = .45f, Streak = .015f, Relief = .34f };
        Solid(blob, wax);
        // The same wax, turned inwards, makes the dish in which the glyph lies.
        Solid(Shape.Circle(x, y, size * .365f), wax
            with
        { Sunken = true, Bevel = size * .03f, Top = .46f, Foot = .50f, Round = 0, Gloss = .15f });
        var glyph = Glyph.In(art.Glyph, Box.Around(x, y, size * .52f));
        // The light copy lies below the dark glyph and shows as a lit lower lip, so the glyph
        // looks pressed in, the reverse of Coin.
        Moved(0, 2, () => Fill(glyph, art.A.Lighten(.55f).Alpha(.7f)));
        Fill(glyph, art.B.Mix(art.A, .12f).Darken(.25f));
    }

    /// <summary>FIGURE: a unit on the ground of a land or any other line.</summary>
    public void Standing(float x, float foot, float width, Unit unit)
    {
        var (motif, colour, rank) = unit;
        var live = colour.Live();
        var y = Glyph.Middle(motif.Glyph, foot, width);
        Shade(x, foot - width * .01f, width * .52f, .85f, .16f);
        Glow(x, foot, width * .5f, live, .16f, .2f);
        if (rank == Rank.Boss) Rays(x, y - width * .04f, width * .34f, width * .86f, 24, live, .22f);
        // Separates the figure from whatever lies behind.
        Shade(x, y, width * .62f, .38f);
        // The lowest part sinks into grass and mist.
        Layer(1, () =>
        {
            Lacquer(x, y, width, motif, live, ring: rank == Rank.Elite);
            // For a width of 400 the fade runs from 30 above the foot to 2 above it.
            Keep(Down((0, foot - width * .075f, 0, width * .07f), (0, Palette.Black), (1, Palette.Black.Alpha(0))));
        });
    }

    /// <summary>The figure alone, without ground, light or shade: its middle at x, y.</summary>
    public void Lacquer(float x, float y, float width, Motif art, Tint live, bool windows = false, bool ring = false, float detail = 1)
    {
        // Density and detail change only how many pixels are worked out, not the size on the
        // stage. The image is released when the method ends, so it must be drawn before that.
        using var figure = new Figure(art, (int)(width * Density * detail), windows).Paint(live, ring);
        // The picture includes the aura's margin on both sides, so it is placed at 1.32 times the
        // width and the silhouette's box keeps the width asked for.
        Image(figure, Box.Around(x, y, width * (1 + 2 * Figure.Margin)));
    }

    /// <summary>HEAD: portraits and map nodes; the ring tells the rank.</summary>
    public void Head(float x, float y, float size, Unit unit)
    {
        var (art, colour, rank) = unit;
        var r = size * .47f;
        var disc = Shape.Circle(x, y, r);
        Shadow(disc, size * .05f, size * .12f, .5f);
        Fill(disc, Out(x, y - r * .3f, r * 1.3f, (0, art.B.Lighten(.28f)), (.45f, art.B), (1, Palette.Ink900)));
        Clip(disc, () =>
        {
            Glow(x, y - r * .2f, r, art.A, .25f);
            var bounds = Glyph.Bounds(art.Glyph);
            var width = size * 1.16f;
            // Centres the glyph's bounds rather than its box, and puts their top .80 of the radius
            // above the middle. For a size of 100 the figure is 116 wide with its top 37.6 above
            // the middle, and the clip cuts off what hangs below the disc.
            Lacquer(x + width * (.5f - bounds.MidX / Glyph.Size), y - r * .80f + width * (.5f - bounds.Top / Glyph.Size), width, art,
                colour.Live(), detail: 1.2f);
            Fill(disc, Down(Box.Around(x, y, r * 2), (.55f, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.6f))));
        });
        var ring = Shape.Circle(x, y, r * 1.04f).Minus(Shape.Circle(x, y, r * .90f));
        // A boss gets two horns, joined to the ring before it is painted so that one bevel runs
        // round the whole shape.
        if (rank == Rank.Boss)
            foreach (var side in new[] { -1, 1 })
                ring = ring.Plus(Shape.Poly((x + side * r * .30f, y - r * .88f), (x + side * r * .80f, y - r * 1.30f),
                    (x + side * r * .74f, y - r * .62f)));
        Solid(ring, (rank switch { Rank.Boss => Finish.Wax with { Round = 0 }, Rank.Elite => Finish.Brass, _ => Finish.OldBrass })
            with
        { Bevel = size * .03f });
    }

    /// <summary>SIGN: a house or landmark with lit windows.</summary>
    public void Sign(float x, float y, float size, Motif art)
    {
        // Puts the shade at the glyph's lowest point, not at the box's: if that lies at .9 of the
        // box, a size of 100 gives y + 40.
        Shade(x, y - size / 2 + size * Glyph.Bounds(art.Glyph).Bottom / Glyph.Size, size * .6f, .7f, .22f);
        Lacquer(x, y, size, art, "#FFD98A", windows: true);
    }
}
