namespace Art;

/// <summary>
/// How the surface of a figure runs: fur stands off the edge, carving follows it, stone is broken, glazed things are nearly
/// smooth.
/// </summary>
internal enum Grain { Carved, Fur, Glazed, Stone }

/// <summary>An oval on a figure: its middle and half its size, in shares of the figure's box from the upper left.</summary>
internal readonly record struct Spot(float X, float Y, float W, float H);

/// <summary>What a silhouette does not tell about the body that is made of it.</summary>
internal sealed record Anatomy(Grain Grain = Grain.Carved)
{
    /// <summary>Gaps up to twice this share of the width are closed in the lower sheet; a silhouette's usual seam is 3.5 % wide.</summary>
    public float Skin { get; init; } = .021f;

    /// <summary>One can look through the figure: large holes stay open.</summary>
    public bool Airy { get; init; }

    /// <summary>Its silhouette ends at the left in a straight cut, so that its body comes out of the dark over this share of the width.</summary>
    public float Emerges { get; init; }

    /// <summary>Slanting eyes of a figure whose silhouette has no holes for them.</summary>
    public (float X, float Y)[] Eyes { get; init; } = [];

    /// <summary>Eyes seen from the front.</summary>
    public Spot[] FrontEyes { get; init; } = [];

    /// <summary>Eye sockets that the silhouette leaves open at the side.</summary>
    public Spot[] Sockets { get; init; } = [];

    /// <summary>Lights that the figure carries inside: place and radius.</summary>
    public (float X, float Y, float R)[] Lamps { get; init; } = [];

    /// <summary>Pieces near this place are teeth, pale as bone.</summary>
    public (float X, float Y, float R)? Teeth { get; init; }

    /// <summary>Lava shows between the pieces.</summary>
    public bool Molten { get; init; }

    public static Anatomy Of(string glyph) => known.GetValueOrDefault(glyph, carved);

    private static readonly Anatomy carved = new();
    private static readonly Dictionary<string, Anatomy> known = Known();

    private static Dictionary<string, Anatomy> Known()
    {
        var all = new Dictionary<string, Anatomy>
        {
            ["werewolf"] = new(Grain.Fur)
            {
                Skin = .012f, Eyes = [(.668f, .184f)], Lamps = [(.455f, .40f, .115f), (.50f, .50f, .085f), (.40f, .505f, .06f)],
            },
            ["imp"] = new() { Skin = .012f },
            ["badger"] = new(Grain.Fur) { Skin = .06f, FrontEyes = [new(.315f, .53f, .036f, .024f), new(.685f, .53f, .036f, .024f)] },
            ["hollow-cat"] = new(Grain.Fur) { Eyes = [(.185f, .335f), (.395f, .335f)] },
            ["witch-face"] = new() { Eyes = [(.655f, .475f), (.775f, .470f)] },
            ["curly-mask"] = new(Grain.Glazed) { FrontEyes = [new(.362f, .548f, .052f, .030f), new(.664f, .548f, .052f, .030f)] },
            ["totem-head+crown"] = new(Grain.Stone)
            {
                FrontEyes = [new(.362f, .482f, .050f, .034f), new(.638f, .482f, .050f, .034f)],
                Sockets = [new(.368f, .484f, .100f, .068f), new(.632f, .484f, .100f, .068f)],
            },
            ["ninja-heroic-stance"] = new() { FrontEyes = [new(.264f, .312f, .030f, .013f)] },
            ["spider-alt"] = new()
            {
                FrontEyes = [new(.395f, .725f, .019f, .019f), new(.459f, .760f, .032f, .032f), new(.541f, .760f, .032f, .032f),
                    new(.605f, .725f, .019f, .019f)],
            },
            ["worm-mouth"] = new(Grain.Stone)
            {
                Skin = .055f, Molten = true, Teeth = (.522f, .505f, .30f),
                Lamps = [(.522f, .505f, .15f), (.522f, .505f, .07f)]
            },
            ["carillon"] = new(Grain.Glazed) { Airy = true },
        };
        void Add(Anatomy anatomy, string glyphs)
        {
            foreach (var glyph in glyphs.Split(' ')) all.Add(glyph, anatomy);
        }
        Add(new(Grain.Fur) { Emerges = .3f }, "bear-head");
        Add(new(Grain.Fur), "bear-face beaver raven barn-owl wolf-head griffin-symbol monkey charging-bull capybara gorilla "
            + "fox-head heron bat ram-profile tiger-head lynx-head horse-head pegasus owl wolf-howl mole camel yarn wool");
        Add(new(Grain.Stone), "moai rock-golem stone-tablet stone-bust brick-wall dam old-king leeching-worm");
        Add(new(Grain.Glazed),
            "drama-masks cracked-mask devil-mask skull-mask oyster-pearl barbute closed-barbute visored-helm magic-lamp");
        // Drawn in lines that stand wide apart: without a skin the land would shine through them.
        Add(new(Grain.Fur) { Skin = .06f }, "raccoon-head");
        Add(new() { Skin = .2f }, "warlock-hood mad-scientist");
        Add(new() { Skin = .04f }, "cloth-jar wizard-face wolf-trap spider-face");
        Add(new() { Skin = .04f, Emerges = .22f }, "axolotl");
        Add(new() { Emerges = .25f }, "hydra");
        Add(new() { Airy = true }, "archer asian-lantern swordman fruit-tree door-ring-handle hiking");
        return all;
    }
}
