namespace Engine;

/// <summary>White pictures that effects are made of. Those with a direction point to the right.</summary>
public enum Shape
{
    /// <summary>Light that fades from the middle.</summary>
    Glow,

    /// <summary>A bright point with a little light around it.</summary>
    Dot,
    Disc,
    Ring,
    Smoke,

    /// <summary>A star with four thin points.</summary>
    Glint,
    Shard,
    Drop,
    Plus,
    Hexagon,
    Crescent,
    Rays,

    /// <summary>A level band of light with soft edges and ends.</summary>
    Beam,

    /// <summary>A level band, solid but for a smooth edge.</summary>
    Stripe,

    /// <summary>A level band that fades from its middle line.</summary>
    Ribbon,
    Crack,
    Splat,

    /// <summary>Six rays between two rings.</summary>
    Sigil,
    Rune,
}
