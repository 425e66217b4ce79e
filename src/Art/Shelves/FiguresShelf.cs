namespace Art;

/// <summary>
/// Enemies and summoned units in their size on the screen, hung by their feet. The key is an enemy's id, its id and the glyph of
/// another of its looks ("810003/bear-head"), or the address of a summoned unit. "figure/KEY" wears its own colour,
/// "figure/KEY/Red" that one;
/// "figure-ground/KEY" lies behind it, "figure-cracks/KEY/1" (to 3) on it, "figure-mirror/KEY/Red" in the water before it.
/// </summary>
internal sealed class FiguresShelf : Shelf
{
    private const float PixelsPerUnit = 100;

    private readonly Dictionary<string, Body> bodies = [];

    public FiguresShelf()
    {
        foreach (var enemy in Enemy.All) AddLooks(enemy);
        foreach (var child in Entry.Of("enemies/shared/children.json").List())
            AddBody(child.Id, new Unit(child.Motif, child.As<MarkColor>("color")), WidthOf(child));
        AddBody("enemy1", new Unit("goblin-head #8BA36A #3A4A2A"), 440);
        Add(bodies["enemy1"].Lit("enemy1", MarkColor.None));
        foreach (var sign in Entry.Of("enemies/shared/signs.json").List()) AddSign(sign);

        AddPattern("figure/", (address, rest) => Split(rest, (body, colour) => body.Lit(address, ColourOf(colour))), "830001/Red");
        AddPattern(
            "figure-mirror/", (address, rest) => Split(rest, (body, colour) => body.Mirrored(address, ColourOf(colour))), "810031/Blue");
        AddPattern(
            "figure-cracks/", (address, rest) => Split(rest, (body, number) => body.Cracked(address, Number(number))), "830001/1");
        AddPattern("figure-ground/", (address, key) => BodyOf(key).Ground(address), "830001");
        // Behind a boss, tinted in its colour.
        Add("figure-rays", 1066, 1066, (s, box) => s.Rays(box.Cx, box.Cy, 211, 533, 24, Palette.White, .22f)).Dense(.4f).Added();
    }

    // It hangs on the brass of a slot, where a yellow glyph alone would be lost.
    private void AddSign(Entry sign) => Add($"sign/{sign.Id}", WidthOf(sign) + 16, WidthOf(sign) + 16, (s, box) =>
    {
        var disc = Shape.Circle(box.Cx, box.Cy, box.W / 2 - 4);
        s.Fill(disc, Palette.Ink950);
        s.Line(disc, sign.Motif.A, 8);
        s.Piece(box.Cx, box.Cy, box.W * .66f, sign.Motif);
    });

    private void AddLooks(Enemy enemy)
    {
        Unit With(string glyph) => enemy.Unit with { Motif = enemy.Unit.Motif with { Glyph = glyph } };
        AddBody(enemy.Id, enemy.Unit, enemy.Width);
        var look = enemy.Entry.Part("look");
        if (look?.Part("sprites") is { } sprites)
            foreach (var glyph in sprites.Fields.Select(field => sprites[field]))
                AddBody($"{enemy.Id}/{glyph}", With(glyph), enemy.Width);
        if (look?.Part("props") is { } props)
            foreach (var prop in props.Fields.Select(field => props.Part(field)!))
                AddBody($"{enemy.Id}/{prop["glyph"]}", With(prop["glyph"]) with { Rank = Rank.Minion }, WidthOf(prop));
    }

    private void AddBody(string key, Unit unit, float width)
    {
        var body = bodies[key] = new Body(key, unit, width);
        Add(body.Sheets).Kind = "Figure sheets";
        Add(body.Lit($"figure/{key}", unit.Colour));
    }

    private Body BodyOf(string key) => bodies.GetValueOrDefault(key) ?? throw new FormatException($"there is no figure {key}");

    private Picture Split(string keyAndLast, Func<Body, string, Picture> make)
    {
        var slash = Math.Max(0, keyAndLast.LastIndexOf('/'));
        return make(BodyOf(keyAndLast[..slash]), keyAndLast[(slash + 1)..]);
    }

    private static MarkColor ColourOf(string name) =>
        Enum.TryParse(name, out MarkColor colour) ? colour : throw new FormatException($"{name} is no colour");

    private static float WidthOf(Entry entry) => MathF.Round(entry.Number<float>("width") * PixelsPerUnit);
}
