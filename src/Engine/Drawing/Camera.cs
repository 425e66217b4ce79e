namespace Engine;

/// <summary>Looks at the world from its object's place and draws what it sees into its part of the screen.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";
    private const float SmallestSize = 0.01f;

    /// <summary>Cameras draw from the lowest depth to the highest.</summary>
    public float Depth
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (!IsRunning)
                return;
            App.Current.Drawing.Remove(this);
            App.Current.Drawing.Add(this);
        }
    }

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float OrthographicSize { get; set; } = 13.35f;

    /// <summary>Its part of the screen in fractions, from the lower left.</summary>
    public Rect Viewport { get; set; } = Rect.Whole;

    /// <summary>One bit for each layer of objects that it sees.</summary>
    public int CullingMask { get; set; } = ~0;

    /// <summary>Fills its viewport first; nothing when absent.</summary>
    public Color? Background { get; set; }

    /// <summary>Laid over its object's place and its size, so that a shake never has to be taken out of them again.</summary>
    public CameraOffset Offset { get; set; }

    /// <summary>The point of the world in the middle of its view.</summary>
    public Vector2 ViewCenter => Object.Position2 + Offset.Shift;

    public float ViewRotation => Object.Rotation + Offset.Roll;

    /// <summary>The first active camera tagged <see cref="MainTag"/>, or null.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (Camera camera in App.Current.Drawing.Cameras)
            {
                if (camera.Object.Tag == MainTag)
                    return camera;
            }
            return null;
        }
    }

    /// <summary>Its viewport in pixels of the screen, from the lower left.</summary>
    public Rect PixelRect
    {
        get
        {
            Screen screen = App.Current.Screen;
            return new Rect(
                Viewport.X * screen.Width, Viewport.Y * screen.Height, Viewport.Width * screen.Width, Viewport.Height * screen.Height);
        }
    }

    /// <summary>Pixels of the screen for one world unit.</summary>
    public float PixelsPerUnit => PixelRect.Height / (2 * MathF.Max(SmallestSize, OrthographicSize - Offset.Zoom));

    /// <summary>From the world to pixels of the screen, from the lower left.</summary>
    public Matrix3x2 WorldToScreenMatrix
    {
        get
        {
            Rect pixels = PixelRect;
            Matrix3x2 matrix = Matrix3x2.CreateTranslation(-ViewCenter) * Matrix3x2.CreateRotation(-ViewRotation * (MathF.PI / 180));
            return matrix * Matrix3x2.CreateScale(PixelsPerUnit) * Matrix3x2.CreateTranslation(pixels.Center);
        }
    }

    public Vector2 WorldToScreen(Vector2 world) => Vector2.Transform(world, WorldToScreenMatrix);

    public Vector2 ScreenToWorld(Vector2 screen) =>
        Matrix3x2.Invert(WorldToScreenMatrix, out Matrix3x2 inverse) ? Vector2.Transform(screen, inverse) : Vector2.Zero;

    public Vector2 ViewportToWorld(Vector2 fraction) => ScreenToWorld(PixelRect.At(fraction));

    public Vector2 WorldToViewport(Vector2 world)
    {
        Rect pixels = PixelRect;
        return (WorldToScreen(world) - pixels.Min) / pixels.Size;
    }

    /// <summary>Whether the object's layer is one that it shows.</summary>
    public bool Sees(SceneObject target) => (CullingMask & 1 << target.Layer) != 0;

    protected internal override void OnEnabled() => App.Current.Drawing.Add(this);

    protected internal override void OnDisabled() => App.Current.Drawing.Remove(this);
}
