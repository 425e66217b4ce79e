namespace Engine;

/// <summary>
/// A picture with its size in the world. Its name equals its address. One that is given as a drawing is drawn when it
/// is first seen.
/// </summary>
public sealed class Sprite
{
    private const int BackdropPixels = 2_000_000;

    private static readonly GameLocal<Sprite> white = new(() => new Sprite("White", 4, 4, canvas => canvas.Clear(SKColors.White), 4));

    private static readonly GameLocal<Sprite> nothing = new(() => new Sprite("Nothing", 1, 1, _ => { }));

    private static readonly GameLocal<Sprite> noise = new(() => new Sprite("Noise", MakeNoise()));

    private readonly Action<SKCanvas>? draw;
    private readonly Func<SKImage>? borrow;
    private SKImage? image;
    private SKShader? shader;
    private SKShader? tiles;

    public Sprite(string name, SKImage image, float pixelsPerUnit = 100)
    {
        Name = name;
        this.image = image;
        Width = image.Width;
        Height = image.Height;
        PixelsPerUnit = pixelsPerUnit;
    }

    /// <summary>Draws into a surface of so many pixels, y downwards.</summary>
    public Sprite(string name, int width, int height, Action<SKCanvas> draw, float pixelsPerUnit = 100)
    {
        Name = name;
        this.draw = draw;
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        PixelsPerUnit = pixelsPerUnit;
    }

    /// <summary>Shows an image that somebody else owns; it is asked for when it is first seen.</summary>
    public Sprite(string name, int width, int height, Func<SKImage> borrow, float pixelsPerUnit = 100)
    {
        Name = name;
        this.borrow = borrow;
        Width = width;
        Height = height;
        PixelsPerUnit = pixelsPerUnit;
    }

    /// <summary>One white unit square.</summary>
    public static Sprite White => white.Value;

    /// <summary>Shows nothing and costs nothing, where an image without a sprite would be a plain rectangle.</summary>
    public static Sprite Nothing => nothing.Value;

    /// <summary>Soft clouds from black to white, for shaders that eat or bend a picture.</summary>
    public static Sprite Noise => noise.Value;

    public string Name { get; }

    /// <summary>In pixels of the picture.</summary>
    public int Width { get; }

    public int Height { get; }

    public float PixelsPerUnit { get; }

    /// <summary>The point that lies on the object's place, as a fraction from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>What keeps its size when the picture is sliced, in pixels of the picture.</summary>
    public Edges Border { get; init; }

    /// <summary>
    /// Pixels on every side that do not count towards its size: a shadow or glow that reaches beyond the place it is given.
    /// </summary>
    public int Bleed { get; init; }

    /// <summary>How it is put on the screen where no material says otherwise: a picture of light is added.</summary>
    public Blend Blend { get; init; }

    /// <summary>In world units.</summary>
    public Vector2 Size => new Vector2(Width - 2 * Bleed, Height - 2 * Bleed) / PixelsPerUnit;

    /// <summary>Its extent in world units around its pivot.</summary>
    public Rect Bounds
    {
        get
        {
            Vector2 size = Size;
            return new Rect(-size.X * Pivot.X, -size.Y * Pivot.Y, size.X, size.Y);
        }
    }

    public SKImage Image => image ??= borrow?.Invoke() ?? DrawImage();

    /// <summary>Null before it is first seen, and after <see cref="Release"/>.</summary>
    public SKImage? HeldImage => image;

    /// <summary>The picture over a unit square with y upwards, as materials read it.</summary>
    internal SKShader Shader => shader ??= Image.ToShader(
        SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, MaterialSampling, new SKMatrix(1f / Width, 0, 0, 0, -1f / Height, 1, 0, 0, 1));

    /// <summary>The picture in its own pixels, repeated in all directions.</summary>
    internal SKShader Tiles => tiles ??= Image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, Painter.Smooth);

    // Smaller copies of a backdrop take several frames to make, and are not read while it is shown at over 70 % of its size.
    private SKSamplingOptions MaterialSampling => Width * Height > BackdropPixels && App.Current.Screen.Height > Height * 0.7f
        ? new SKSamplingOptions(SKFilterMode.Linear)
        : Painter.Smooth;

    /// <summary>Hands it to the graphics side before it is first seen, at so many pixels of the screen for one of its own.</summary>
    public void SendAhead(float scale)
    {
        using var recorder = new SKPictureRecorder();
        SKCanvas canvas = recorder.BeginRecording(SKRect.Create(1, 1));
        canvas.ClipRect(SKRect.Create(1, 1));
        canvas.DrawImage(Image, SKRect.Create(Width * scale, Height * scale), Painter.SamplingAt(scale));
        using SKPicture corner = recorder.EndRecording();
        App.Current.Screen.Practise(corner);
    }

    /// <summary>Gives its memory back. A drawn picture is drawn again when it is seen; any other one stays empty.</summary>
    public void Release()
    {
        shader?.Dispose();
        tiles?.Dispose();
        if (borrow is null)
            image?.Dispose();
        shader = null;
        tiles = null;
        image = null;
    }

    /// <summary>What it covers, bleed included, when it is given an area.</summary>
    internal Rect Covered(Rect area, in SpriteShape shape)
    {
        if (Bleed == 0)
            return area;
        Vector2 more = Bleed
            * (shape.Mode is SpriteMode.Sliced or SpriteMode.Tiled ? new Vector2(shape.PixelSize) : area.Size / (Size * PixelsPerUnit));
        return new Rect(area.X - more.X, area.Y - more.Y, area.Width + 2 * more.X, area.Height + 2 * more.Y);
    }

    private SKImage DrawImage()
    {
        if (draw is null)
            return SKImage.Create(new SKImageInfo(1, 1));
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    private static SKImage MakeNoise()
    {
        const int size = 128;
        const float clouds = 6;
        using var pixels = new SKBitmap(size, size, SKColorType.Gray8, SKAlphaType.Opaque);
        Span<byte> rows = pixels.GetPixelSpan();
        for (int i = 0; i < rows.Length; i++)
        {
            Vector2 at = new Vector2(i % size, i / size) * (clouds / size);
            float value = 0.65f * Engine.Noise.Perlin(at.X, at.Y) + 0.35f * Engine.Noise.Perlin(at.X * 3.7f + 9, at.Y * 3.7f + 5);
            rows[i] = (byte)(255 * Math.Clamp((value - 0.2f) / 0.6f, 0, 1));
        }
        return SKImage.FromBitmap(pixels);
    }
}
