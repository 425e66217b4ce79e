/*
 * Draws one house standing on a given foot line, from shares of its W and H. Draw lays down
 * chimney, walls, door, windows, the shade of the eaves and then the roof, so that later parts
 * hide the raw edges of earlier ones. Walls, roof and the places of door and windows go through
 * At, which turns house measures into screen points and adds the lean. Houses wider than 110 also
 * get beams, tiles, window bars and a door knob.
 */
namespace Art;

internal enum Roof { Gable, Hat, Round, Mansard }

/// <summary>A crooked paper house with lit windows. Sizes are in the house's own width.</summary>
internal sealed record House(float X, float Foot, float W, float H)
{
    public Roof Roof { get; init; } = Roof.Gable;
    public Tint Wall { get; init; } = "#2A2F4C";
    public Tint Tiles { get; init; } = "#1A2140";
    public Tint Rim { get; init; } = "#9DB8FF";
    /// <summary>From where the rim light comes: 1 right, -1 left.</summary>
    public float Side { get; init; } = 1;
    /// <summary>
    /// How far the top moves sideways, as a share of W: .05 at a width of 100 shifts it five pixels
    /// right, while the foot stays. Negative leans left.
    /// </summary>
    public float Lean { get; init; }
    public float RoofShare { get; init; } = .46f;
    /// <summary>Windows as x, y, w, h in shares of the wall: x from the middle, y from the foot.</summary>
    public (float X, float Y, float W, float H)[] Windows { get; init; } = [(-.2f, .62f, .2f, .24f), (.2f, .62f, .2f, .24f)];
    public (float X, float W, float H)? Door { get; init; } = (0, .24f, .42f);
    /// <summary>
    /// Distance from the middle in shares of W, negative to the left; 0 means no chimney.
    /// </summary>
    public float Chimney { get; init; } = .24f;
    /// <summary>
    /// For seeds from 0 up, the remainder by three decides: 0, 1 and 2 put the roof's top left of,
    /// on or right of the middle. Mansard has a fixed top and ignores it.
    /// </summary>
    public int Seed { get; init; } = 1;
    /// <summary>
    /// Scales the halo of the windows and the light at the foot; the panes stay lit even at 0.
    /// </summary>
    public float Glow { get; init; } = 1;

    private static readonly Tint lamp = "#FFC46A";

    private float WallH => H * (1 - RoofShare);
    private float Eave => Foot - WallH;

    // A place of the house: sideways from its middle and up from its foot, moved by its lean.
    private SKPoint At(float x, float up) => new(X + x + Lean * up / H * W, Foot - up);

    private SKPath Walls()
    {
        // Between 48 and 52 percent of its height the wall widens from .40 to .45 of W to each
        // side, so the upper storey juts out. It runs 2 below the foot and 4 above the eaves, up
        // under the roof.
        float b = W * .40f, t = W * .45f;
        return Shape.Loop([At(-b, -2), At(-b * 1.01f, WallH * .48f), At(-t, WallH * .52f), At(-t, WallH + 4), At(t, WallH + 4),
            At(t, WallH * .52f),
            At(b * 1.01f, WallH * .48f), At(b, -2)]);
    }

    // From the left eaves over the top to the right ones.
    private SKPath RoofShape()
    {
        // The bow pulls the bend of a slope inwards. A straight slope would have it at .5 of half
        // width and roof height; Hat puts it at .245 and .313, a hollow curve, Gable at .41 and
        // .434, nearly straight. The eaves reach .57 of W, past the wall's .45.
        float e = W * .57f, hr = H * RoofShare, y = WallH, bow = Roof == Roof.Hat ? .34f : .12f;
        SKPoint l = At(-e, y - hr * .05f), r = At(e, y - hr * .05f), top = At(W * .05f * (Seed % 3 - 1), H);
        var edge = Roof switch
        {
            Roof.Round => new Pen(l).CubicTo(At(-e * .95f, y + hr), At(-e * .4f, H * 1.02f), top)
                .CubicTo(At(e * .4f, H * 1.02f), At(e * .95f, y + hr), r),
            Roof.Mansard => new Pen(l).QuadTo(At(-e * .82f, y + hr * .3f), At(-e * .70f, y + hr * .72f)).LineTo(At(-e * .42f, H))
                .LineTo(At(e * .46f, H * 1.01f))
                .LineTo(At(e * .70f, y + hr * .72f)).QuadTo(At(e * .82f, y + hr * .3f), r),
            _ => new Pen(l).QuadTo(At(-e * (.5f - bow * .75f), y + hr * (.5f - bow * .55f)), top)
                .QuadTo(At(e * (.5f - bow * .75f), y + hr * (.5f - bow * .55f)), r),
        };
        return edge.QuadTo(At(0, y - hr * .12f), l).Close();
    }

    public void Draw(Stage s)
    {
        var walls = Walls();
        var roof = RoofShape();
        var fine = W > 110;
        if (Chimney != 0)
        {
            // The nearer to the middle, the taller the chimney, as the roof is higher there: at
            // .24 it rises to about 73 percent of the roof. Drawn first, it has its base hidden by
            // the roof.
            float cx = W * Chimney, cw = W * .11f, up = WallH + H * RoofShare * (.95f - MathF.Abs(Chimney) * .9f);
            var chimney = Shape.Loop([At(cx - cw / 2, WallH), At(cx - cw / 2, up), At(cx - cw * .7f, up), At(cx - cw * .7f, up + cw * .4f),
                At(cx + cw * .7f, up + cw * .4f), At(cx + cw * .7f, up), At(cx + cw / 2, up), At(cx + cw / 2, WallH)]);
            s.Silhouette(chimney, Wall.Darken(.35f), Wall.Darken(.5f), Rim, Side, W * .018f + 1, 0, 0);
        }
        s.Silhouette(walls, Wall.Darken(.25f), Wall, Rim.Mix(Wall, .35f), Side, W * .014f + .8f, 0, 0);
        if (fine) s.Clip(walls, () =>
        {
            // Beams between the storeys, light from the street at the foot.
            s.Glow(X, Foot, W * .7f, lamp, .22f * Glow, .6f);
            var beam = Wall.Darken(.55f);
            var bw = W * .026f;
            s.Line(Shape.Line(At(-W, WallH * .5f), At(W, WallH * .5f)), beam, bw * 1.2f);
            foreach (var k in new[] { -.43f, 0f, .43f }) s.Line(Shape.Line(At(W * k, WallH * .5f), At(W * k, WallH)), beam, bw);
            s.Line(Shape.Line(At(-W * .43f, WallH * .98f), At(-W * .2f, WallH * .52f)), beam, bw);
            s.Line(Shape.Line(At(W * .43f, WallH * .98f), At(W * .2f, WallH * .52f)), beam, bw);
        });
        if (Door is { } d) DrawDoor(s, d, fine);
        foreach (var w in Windows) Window(s, w, fine);
        // Eaves cast a shade on the wall.
        s.Clip(walls, () => s.Fill(Shape.Rect((X - W, Eave - 4, W * 2, H * .075f)), Palette.Ink950.Alpha(.5f), W * .02f));
        s.Silhouette(roof, Tiles.Lighten(.06f), Tiles.Darken(.25f), Rim, Side, W * .018f + 1, 0, 0);
        if (fine) s.Clip(roof, () =>
        {
            // Rounded down, after which the rows share the roof evenly. W = 200, H = 300 and a
            // roof share of .46 give 138 / 17, so 8, and rows 1 to 7 are drawn. Odd rows start
            // half a tile later.
            var rows = (int)(H * RoofShare / (W * .085f));
            for (var i = 1; i < rows; i++)
            {
                var y = WallH + H * RoofShare * i / rows;
                var row = new Pen();
                var step = W * .085f;
                for (var x = -W * .6f + i % 2 * step / 2; x < W * .6f; x += step) row.MoveTo(At(x, y))
                    .QuadTo(At(x + step / 2, y - step * .55f), At(x + step, y));
                s.Line(row, Palette.Ink950.Alpha(.42f), W * .012f);
                s.Moved(0, W * .010f, () => s.Line(row, Rim.Alpha(.13f), W * .008f));
            }
        });
    }

    private void DrawDoor(Stage s, (float X, float W, float H) d, bool fine)
    {
        float w = W * d.W, h = WallH * d.H;
        var m = At(W * d.X, 0);
        // The curve gets only three quarters of the way to its control points, so handles at 1.12
        // of h bring the arch to about .995 of h.
        SKPath p = new Pen(m.X - w / 2, Foot).LineTo(m.X - w / 2, Foot - h * .62f)
            .CubicTo(m.X - w / 2, Foot - h * 1.12f, m.X + w / 2, Foot - h * 1.12f, m.X + w / 2, Foot - h * .62f).LineTo(m.X + w / 2, Foot)
                .Close();
        s.Fill(p, Down((0, Foot - h, 0, h), (0, "#2A1810"), (1, "#5A3418")));
        s.Line(p, Palette.Ink950.Alpha(.7f), W * .02f);
        if (fine) s.Fill(Shape.Circle(m.X + w * .26f, Foot - h * .4f, W * .012f), Palette.Brass300);
    }

    private void Window(Stage s, (float X, float Y, float W, float H) v, bool fine)
    {
        // The lean moves the centre alone; the frame is built upright around it.
        var m = At(W * v.X, WallH * v.Y);
        float w = W * v.W, h = WallH * v.H;
        SKPath p = new Pen(m.X - w / 2, m.Y + h / 2).LineTo(m.X - w / 2, m.Y - h * .15f)
            .CubicTo(m.X - w / 2, m.Y - h * .62f, m.X + w / 2, m.Y - h * .62f, m.X + w / 2, m.Y - h * .15f)
                .LineTo(m.X + w / 2, m.Y + h / 2).Close();
        s.Glow(m.X, m.Y, MathF.Max(w, h) * 1.9f, lamp, .55f * Glow);
        s.Fill(p, Down((0, m.Y - h / 2, 0, h), (0, lamp.Lighten(.25f)), (.6f, lamp.Lighten(.62f)), (1, lamp)));
        if (!fine) return;
        var bar = Wall.Darken(.6f);
        s.Line(Shape.Line((m.X, m.Y - h * .5f), (m.X, m.Y + h * .5f)), bar, W * .014f);
        s.Line(Shape.Line((m.X - w / 2, m.Y + h * .04f), (m.X + w / 2, m.Y + h * .04f)), bar, W * .014f);
        s.Line(p, bar, W * .022f);
        s.Fill(Shape.Rect((m.X - w * .62f, m.Y + h * .5f, w * 1.24f, W * .028f), 2), Wall.Mix(Rim, .25f));
    }
}
