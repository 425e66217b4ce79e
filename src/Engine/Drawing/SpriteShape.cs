namespace Engine;

public enum SpriteMode
{
    /// <summary>Stretched over the rectangle.</summary>
    Simple,

    /// <summary>The border keeps its thickness, the rest is stretched.</summary>
    Sliced,

    /// <summary>Repeated in its own size, from the lower left.</summary>
    Tiled,

    /// <summary>Only a part is shown, as for bars and countdowns.</summary>
    Filled,
}

public enum FillMethod
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Around the middle, beginning at the top.</summary>
    Clockwise,
    CounterClockwise,
}

/// <summary>How a sprite fits into a rectangle.</summary>
public readonly record struct SpriteShape
{
    public SpriteMode Mode { get; init; }

    public FillMethod Fill { get; init; }

    /// <summary>The part that is shown when filled, 0 to 1.</summary>
    public float FillAmount { get; init; }

    public bool FlipX { get; init; }

    public bool FlipY { get; init; }

    /// <summary>Size of one picture pixel in units of the rectangle, for borders and tiles.</summary>
    public float PixelSize { get; init; }
}
