/*
 * Builds the town from a full square behind and single houses, counter pieces, clouds, tags and
 * spirits before it, then the parts of the hatch seen from close by. AddStanding turns a foot
 * point and a size into a box, AddLockable adds a grey twin to it, and AddWhole stretches a
 * screen-high scene over the strips above and below. Coordinates are those of the screen
 * throughout, so a piece drawn alone stands where it belongs in the square. Name tags come from
 * patterns, since their text is part of the address.
 */
namespace Art;

/// <summary>The town with its houses and its counter, and the hatch from close by.</summary>
internal sealed class HubShelf : Shelf
{
    /// <summary>
    /// The pieces on the counter share this foot line, so they stand level and move together when
    /// it changes.
    /// </summary>
    private const float CounterFoot = 2420;

    // Pictures are kept close around what they show: their empty parts cost as much to draw as the rest.
    private const float GlowReach = 130;
    /// <summary>
    /// Added to the height of pieces that smoke. Boxes grow upwards from the foot, so the extra
    /// room does not shift the piece.
    /// </summary>
    private const float SmokeHeight = 120;

    /// <summary>As much as is ever seen between the bars.</summary>
    private static readonly Box whole = new(-30, -30, 1260, Screen + 60);

    public HubShelf()
    {
        AddWhole("town/square", TownSquare.Draw);
        Box[] clouds = [(480, 476, 640, 96), (810, 370, 500, 70), (-200, 560, 700, 100), (190, 290, 460, 60)];
        // The number in the address is the position in the array, so a new cloud belongs at the
        // end if the others are to keep their addresses.
        foreach (var (i, cloud) in clouds.Index())
            Add($"town/cloud/{i}", cloud, (s, box) => TownSquare.Cloud(s, box, 3 + 2 * i)).Bleeds(30).Dense(.5f).Heavy();

        AddStanding("Hub_Alchemy", 368, 1325, 232, 466 + SmokeHeight, TownHouses.Alchemy);
        AddStanding("Hub_Inventory", 832, 1325, 250, 262, TownHouses.Cellar);
        AddLockable("Hub_Warriors", 156, 1033, 226, 336 + SmokeHeight, TownHouses.FittingRoom);
        AddLockable("Hub_Achievement", 1044, 1033, 236, 268, TownHouses.WallOfNames);
        AddLockable("Hub_Shop", 147, 1546, 242, 350, TownHouses.Shop);
        AddStanding("Hub_Guild", 1053, 1546, 246, 350 + SmokeHeight, TownHouses.Guild);
        // The hanging point is the drawing's own point, (600, 1406), measured from the lower left:
        // 310 of 620 across is .5, and 220 of 880 up from 1626 is .25. Change box or point and the
        // fractions must follow.
        Add("Hub_Start", (290, 746, 620, 880), (s, _) => TownHouses.Hatch(s, new(600, 1406))).HungAt(() => (.5f, .25f)).Heavy();

        AddStanding("Hub_Table", 124, CounterFoot, 204, 300, (s, p) => TownCounter.Table(s, p.X, p.Y), bleed: 60);
        AddStanding("Hub_Window", 1064, CounterFoot, 224, 278, (s, p) => TownCounter.LitWindow(s, p.X, p.Y));
        AddLockable("Hub_Nest", 834, CounterFoot, 210, 296, (s, p) => TownCounter.Nest(s, p.X, p.Y), bleed: 60);
        AddStanding("Hub_Censer", 330, CounterFoot, 200, 242 + SmokeHeight,
            (s, p) => TownCounter.Censer(s, p.X, p.Y, isLit: true));
        // The locked censer is not just a greyed copy, as AddLockable would make it: it is drawn
        // unlit. Without smoke and glow it needs less height and a smaller margin.
        AddStanding("Hub_Censer_Locked", 330, CounterFoot, 200, 242, Grey((s, p) => TownCounter.Censer(s, p.X, p.Y, isLit: false)), 60);

        AddPattern("town/tag/", Tag, "炼金工房");
        AddPattern("town/brass-tag/", BrassTag, "出发");
        foreach (var spirit in Entry.Of("town/spirits.json").List("spirits"))
            Add(Icons.Piece($"town/spirit/{spirit.Id}", spirit.Motif, 150));

        AddWhole("hatch/still", HatchArt.Still);
        // Ring numbers start at 0, and HatchArt gives both their count and their boxes, so a
        // further ring needs no change here.
        foreach (var land in Enumerable.Range(0, HatchArt.RingCount))
            Add($"hatch/ring/{land}", HatchArt.RingBox(land), (s, _) => HatchArt.Ring(s, land)).Heavy();
        Add("hatch/plank", (424, 1130, 352, 304), (s, _) => HatchArt.Plank(s)).Bleeds(100).Heavy();
        Add("hatch/plate", (365, 1345, 470, 118), HatchArt.NamePlate).Bleeds(50).Heavy();
    }

    /// <summary>
    /// The width follows the text, 40 for each character and 72 for the ends: four characters give
    /// 232. The text must not be empty, because its first character is passed to the parchment.
    /// </summary>
    private static Picture Tag(string address, string text)
    {
        var type = new Style(Face.SansBold, 40, 50).In(Palette.Prose);
        return new Picture(address, (0, 0, 40 * text.Length + 72, 62), (s, box) =>
        {
            s.Parchment(box, text[0], .7f, 3);
            s.Text(text, box.Move(0, -1), type);
        }).Bleeds(64);
    }

    /// <summary>
    /// Unlike the parchment tag it keeps its width of 264 whatever the text, so it suits short
    /// words.
    /// </summary>
    private static Picture BrassTag(string address, string text) => new Picture(address, (0, 0, 264, 104), (s, box) =>
    {
        ControlArt.Button(s, box, Look.Brass, State.Normal);
        s.Text(text, box, new Style(Face.SansBold, 56, 68).In(Palette.Prose) with { Engraved = true });
    }).Bleeds(64);

    // Red counts against it, so that warm windows go dark while walls keep their shape.
    private static Action<Stage, SKPoint> Grey(Action<Stage, SKPoint> draw) => (s, foot) => s.Layer(1, () => draw(s, foot),
        filter: Recoloured((-.16f, .16f, .34f, .13f), (-.16f, .16f, .35f, .14f), (-.16f, .16f, .37f, .17f)));

    private void AddLockable(
        string address, float x, float foot, float width, float height, Action<Stage, SKPoint> draw, float bleed = GlowReach)
    {
        AddStanding(address, x, foot, width, height, draw, bleed);
        // The twin has the same box, foot and margin as the open house, so unlocking swaps one
        // picture for the other without a jump.
        AddStanding($"{address}_Locked", x, foot, width, height, Grey(draw), bleed);
    }

    /// <summary>
    /// The x is the middle and foot the lower edge: 368, 1325, 232 and 586 give a box from 252,
    /// 739. Hanging at (.5, 0) puts the anchor on that same foot point.
    /// </summary>
    private void AddStanding(
        string address, float x, float foot, float width, float height, Action<Stage, SKPoint> draw, float bleed = GlowReach) =>
        Add(address, (x - width / 2, foot - height, width, height), (s, _) => draw(s, new(x, foot)))
            .Bleeds(bleed).HungAt(() => (.5f, 0)).Heavy();

    // Only the top and the foot are mirrored outwards: at the sides that would bend the round cork and the hatch back.
    private void AddWhole(string address, Action<Stage> draw) => Add(address, whole, (s, box) =>
    {
        using var screen = new Stage((int)whole.W, Screen);
        // The ground is filled first, so that no gap in the scene stays transparent.
        screen.Fill(Shape.Rect(screen.All), Palette.Ink950);
        // The stage begins at -30, so the scene is moved 30 to the right. It can then draw in
        // screen coordinates and still fill the strip at either side.
        screen.Moved(-whole.X, 0, () => draw(screen));
        using var image = screen.Snapshot();
        // The shift by whole.X puts the image back at -30. Above and below the screen the mirror
        // takes over: y -10 shows what is at y 10. The image is as wide as the box, so the sides
        // need no repeating.
        s.Fill(Shape.Rect(box), image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Mirror, SKMatrix.CreateTranslation(whole.X, 0)));
    }).Heavy();
}
