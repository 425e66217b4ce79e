namespace Engine;

public enum CanvasMode
{
    /// <summary>Lies over everything; world positions in it are pixels of the screen.</summary>
    Overlay,

    /// <summary>Fills a camera's view and has a true place and scale in the world.</summary>
    Camera,

    /// <summary>Stands in the world like any object.</summary>
    World,
}

/// <summary>The root of interface objects.</summary>
public sealed class Canvas : Component
{
    public CanvasMode Mode { get; set; }

    /// <summary>The camera that a <see cref="CanvasMode.Camera"/> canvas fills; the main one when absent.</summary>
    public Camera? Camera { get; set; }

    public string SortingLayer
    {
        get;
        set => SortingLayers.Change(ref field, value);
    } = SortingLayers.Default;

    public int Order
    {
        get;
        set => SortingLayers.Change(ref field, value);
    }

    /// <summary>A nested canvas that sorts by its own layer and order.</summary>
    public bool OverrideSorting
    {
        get;
        set => SortingLayers.Change(ref field, value);
    }

    /// <summary>The size for which its contents are designed, in canvas pixels.</summary>
    public Vector2 ReferenceSize { get; set; } = new(Screen.DesignWidth, Screen.DesignHeight);

    /// <summary>0 keeps the reference width, 1 the reference height.</summary>
    public float Match { get; set; } = 0.5f;

    /// <summary>Scales so that all of the reference size is seen in any shape of screen, whatever <see cref="Match"/> says.</summary>
    public bool ShowsWhole { get; set; }

    /// <summary>Pixels of the screen for one canvas pixel.</summary>
    public float ScaleFactor { get; private set; } = 1;

    /// <summary>The layer in which it is drawn: that of the canvas above it, unless it sorts by itself.</summary>
    public string ShownLayer => OverrideSorting || IsRoot ? SortingLayer : Object.Parent!.GetInParents<Canvas>()!.ShownLayer;

    /// <summary>The camera that sees a <see cref="CanvasMode.Camera"/> canvas.</summary>
    internal Camera? ViewCamera => Camera != null ? Camera : Engine.Camera.Main;

    private bool IsRoot => Object.Parent is null || Object.Parent.GetInParents<Canvas>() is null;

    protected internal override void OnCreated()
    {
        Object.GetOrAdd<RectNode>();
        Fit();
    }

    protected internal override void OnEnabled()
    {
        App.Current.Interface.Add(this);
        App.Current.DrawOrderChanged();
    }

    protected internal override void OnDisabled()
    {
        App.Current.Interface.Remove(this);
        App.Current.DrawOrderChanged();
    }

    /// <summary>Takes the place and size that its mode gives it.</summary>
    internal void Fit()
    {
        if (Mode == CanvasMode.World || !IsRoot || Object.Rect is not { } rect)
            return;
        Camera? camera = Mode == CanvasMode.Camera ? ViewCamera : null;
        Rect pixels = camera == null ? new Rect(0, 0, App.Current.Screen.Width, App.Current.Screen.Height) : camera.PixelRect;
        ScaleFactor = FactorFor(pixels.Size);
        rect.AnchorMin = rect.AnchorMax = Vector2.Zero;
        rect.SizeDelta = pixels.Size / ScaleFactor;
        float worldPerPixel = camera == null ? 1 : 1 / camera.PixelsPerUnit;
        Object.LocalScale = new Vector2(ScaleFactor * worldPerPixel);
        rect.AnchoredPosition = camera == null ? pixels.Center : camera.ViewCenter;
        Object.LocalRotation = camera == null ? 0 : camera.ViewRotation;
    }

    private float FactorFor(Vector2 pixels)
    {
        Vector2 ratio = Vector2.Max(pixels / ReferenceSize, new Vector2(0.0001f));
        return ShowsWhole ? MathF.Min(ratio.X, ratio.Y) : MathF.Pow(2, float.Lerp(MathF.Log2(ratio.X), MathF.Log2(ratio.Y), Match));
    }
}
