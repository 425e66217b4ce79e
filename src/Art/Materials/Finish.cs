namespace Art;

/// <summary>How a solid thing takes the lamp's light: colours from shade to shine and the shape of its edge.</summary>
internal sealed record Finish(params Tint[] Ramp)
{
    /// <summary>Width of the slanting edge in design pixels.</summary>
    public float Bevel { get; init; } = 7;
    /// <summary>Place on the ramp at the upper and lower end of the flat face.</summary>
    public float Top { get; init; } = .72f;
    public float Foot { get; init; } = .42f;
    /// <summary>How strongly the edge catches light, and how much of it shines white.</summary>
    public float Relief { get; init; } = .42f;
    public float Gloss { get; init; } = .35f;
    /// <summary>Fine scratches, and one broad band of light across polished faces.</summary>
    public float Streak { get; init; } = .03f;
    public float Sheen { get; init; }
    /// <summary>Roundness of the whole body, 0 flat to 1 pillow.</summary>
    public float Round { get; init; }
    /// <summary>A hollow: the light falls on the lower edge.</summary>
    public bool Sunken { get; init; }

    public static readonly Finish
        Brass = new("#1A0D04", "#4A2A0B", "#8F5A1A", "#C98A2E", "#E7B252", "#F9DE9C", "#FFF9E6") { Top = .74f, Foot = .44f, Sheen = .13f },
        OldBrass =
            new("#0E0703", "#2E1B0A", "#5C3B14", "#8F6424", "#BF8C3C", "#EBC77C", "#FFF2CF") { Top = .58f, Foot = .32f, Sheen = .08f },
        Iron = new("#07090C", "#121920", "#212D37", "#384956", "#5C7180", "#9DB1BC", "#E6F0F2") { Top = .48f, Foot = .24f, Sheen = .07f },
        GreyBrass = new("#16130F", "#3B3630", "#5C564B", "#7A7366", "#968F80", "#B9B2A4", "#DCD6CA") { Gloss = .1f, Relief = .25f },
        Wax = new("#3A0C10", "#6B1A1E", "#9E2B2B", "#B8392F", "#CF4A3F", "#E9796A", "#FFC9BC")
        {
            Bevel = 16, Round = .5f, Top = .56f,
            Foot = .40f, Streak = 0, Gloss = .5f
        };

    /// <summary>A finish in the manner of glazed enamel of any colour.</summary>
    public static Finish Enamel(Tint colour) => new(colour.Mix(Palette.Ink950, .88f), colour.Mix(Palette.Ink950, .70f),
        colour.Mix(Palette.Ink950, .42f),
        colour.Mix(Palette.Ink950, .16f), colour, colour.Lighten(.45f), colour.Lighten(.88f))
    { Streak = .02f, Top = .66f, Foot = .46f };

    public Rgba At(float t)
    {
        t = Math.Clamp(t, 0, 1) * (Ramp.Length - 1);
        var i = Math.Min((int)t, Ramp.Length - 2);
        return Ramp[i].Mix(Ramp[i + 1], t - i);
    }
}
