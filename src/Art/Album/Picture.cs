namespace Art;

/// <summary>One picture of the game: its address, its measures in design pixels, and how it is drawn. Knowing it draws nothing.</summary>
public sealed record Picture
{
    /// <summary>An image with more pixels is kept only while somebody holds it.</summary>
    public const int LargePixels = 150_000;

    internal Picture(string address, Box box, Action<Stage, Box> draw) => (Address, Box, Draw) = (address, box, draw);

    public string Address { get; internal init; }

    /// <summary>The family it belongs to: the name of its shelf.</summary>
    public string Kind { get; internal set; } = "";

    /// <summary>Where its upper left corner lies, for a piece that is cut from a whole screen.</summary>
    public float X => Box.X;

    public float Y => Box.Y;

    public float Width => Box.W * Scale;

    public float Height => Box.H * Scale;

    /// <summary>Pixels of the image for one pixel of the design.</summary>
    public float Density { get; internal set; } = 1;

    /// <summary>The point by which it hangs in the world, in shares of its size from the lower left.</summary>
    public (float X, float Y) Pivot => HangsAt?.Invoke() ?? (.5f, .5f);

    /// <summary>Too slow to draw while the game runs: the build bakes it into a file.</summary>
    public bool IsHeavy { get; internal set; }

    /// <summary>It is nothing but light, which is added to what lies behind it.</summary>
    public bool IsAdded { get; private set; }

    /// <summary>Pixels of the image on every side that lie outside the picture's box: room for its shadow and glow.</summary>
    public int BleedPixels => (int)MathF.Ceiling(Bleed * Zoom);

    /// <summary>Pixels of the image at its sides, and above and below, that keep their size when it is stretched.</summary>
    public (int X, int Y) BorderPixels => IsSliced ? (Border(Slice.X, Box.W), Border(Slice.Y, Box.H)) : (0, 0);

    /// <summary>
    /// It shows one of the hundreds of enemies, blessings and items, of which each run meets others. Like a large picture,
    /// it is kept only while somebody holds it.
    /// </summary>
    public bool IsPassing => Kind is "Things" or "Portraits" or "Figures";

    public int PixelWidth => (int)MathF.Round(Box.W * Zoom) + 2 * BleedPixels;

    public int PixelHeight => (int)MathF.Round(Box.H * Zoom) + 2 * BleedPixels;

    internal Box Box { get; init; }

    internal Action<Stage, Box> Draw { get; private init; }

    internal float Bleed { get; set; }

    internal (float X, float Y) Slice { get; set; }

    /// <summary>What the content files say about it; a baked file is stale when this has changed.</summary>
    internal object Recipe { get; set; } = "";

    /// <summary>The glyphs that the content files name for it.</summary>
    internal IReadOnlyList<string> Glyphs { get; set; } = [];

    private Func<(float X, float Y)>? HangsAt { get; set; }

    private float Scale { get; init; } = 1;

    private float Zoom => Scale * Density;

    internal bool IsSliced => Slice != default;

    /// <summary>Its pixels, shared by all games of the process: never dispose them.</summary>
    public SKImage Image() => Darkroom.Develop(this);

    /// <summary>Keeps so much room round its box for shadow and glow.</summary>
    internal Picture Bleeds(float pixels) => Changed(() => Bleed = pixels);

    /// <summary>It can be stretched; so much of its box keeps its size at each side.</summary>
    internal Picture Sliced(float x, float? y = null) => Changed(() => Slice = (x, y ?? x));

    internal Picture Heavy() => Changed(() => IsHeavy = true);

    internal Picture Added() => Changed(() => IsAdded = true);

    internal Picture Dense(float density) => Changed(() => Density = density);

    internal Picture HungAt(Func<(float X, float Y)> pivot) => Changed(() => HangsAt = pivot);

    /// <summary>Tells the build what it is made of.</summary>
    internal Picture MadeOf(object recipe, params string[] glyphs) => Changed(() => (Recipe, Glyphs) = (recipe, glyphs));

    /// <summary>
    /// What can be stretched is drawn anew in that box, with corners and grain as they are. Anything else keeps its shape:
    /// a light picture is drawn larger or smaller, a baked one only scaled.
    /// </summary>
    internal Picture Sized(string address, float width, float height)
    {
        var sized = this with { Address = address, IsHeavy = false };
        if (IsSliced) return sized with { Box = (0, 0, width, height) };
        return sized with
        {
            Scale = MathF.Min(width / Box.W, height / Box.H),
            Draw = IsHeavy ? (s, box) => s.Image(Image(), box.Inset(-BleedPixels / Zoom)) : Draw,
        };
    }

    internal SKImage Render()
    {
        using var stage = new Stage(PixelWidth / Zoom, PixelHeight / Zoom, Zoom);
        stage.C.Translate(BleedPixels / Zoom - Box.X, BleedPixels / Zoom - Box.Y);
        Draw(stage, Box);
        return stage.Snapshot();
    }

    private int Border(float slice, float length) => BleedPixels + (int)(MathF.Min(slice, length / 2 - 1) * Zoom);

    private Picture Changed(Action change)
    {
        change();
        return this;
    }
}
